namespace Lumora;

/// <summary>A special offer.</summary>
public sealed class SpecialStoreData : IAsset;
