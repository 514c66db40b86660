namespace Lumora;

/// <summary>A card of a live theme.</summary>
public sealed class LiveThemeCardData : IAsset;
