namespace Lumora;

/// <summary>A pass on sale.</summary>
public sealed class StarPassStoreData : IAsset;
