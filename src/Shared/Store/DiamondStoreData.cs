namespace Lumora;

/// <summary>Diamonds on sale.</summary>
public sealed class DiamondStoreData : IAsset;
