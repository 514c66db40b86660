namespace Lumora;

/// <summary>A picture or movie that features name by its number.</summary>
public sealed class ExtraResourceData : IAsset;
