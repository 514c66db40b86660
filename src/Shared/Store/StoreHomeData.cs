namespace Lumora;

/// <summary>A banner on the shop's first page.</summary>
public sealed class StoreHomeData : IAsset;
