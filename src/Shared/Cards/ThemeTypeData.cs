namespace Lumora;

/// <summary>A kind of theme.</summary>
public sealed class ThemeTypeData : IAsset;
