namespace Lumora;

/// <summary>A moving picture of a live theme.</summary>
public sealed class LiveThemeGifData : IAsset;
