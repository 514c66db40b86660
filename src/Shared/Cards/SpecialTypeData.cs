namespace Lumora;

/// <summary>A mark that sets cards apart.</summary>
public sealed class SpecialTypeData : IAsset;
