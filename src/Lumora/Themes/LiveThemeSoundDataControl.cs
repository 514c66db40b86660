namespace Lumora;

/// <summary>The sounds of live themes. Only their codes are read yet.</summary>
public abstract class LiveThemeSoundDataControl : Catalogue<short, LiveThemeSoundData, Coded<LiveThemeSoundData>>;
