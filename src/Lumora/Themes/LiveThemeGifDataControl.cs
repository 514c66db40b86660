namespace Lumora;

/// <summary>The moving pictures of live themes. Only their codes are read yet.</summary>
public abstract class LiveThemeGifDataControl : Catalogue<short, LiveThemeGifData, Coded<LiveThemeGifData>>;
