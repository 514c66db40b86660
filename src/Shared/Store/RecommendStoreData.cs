namespace Lumora;

/// <summary>An offer that the shop recommends.</summary>
public sealed class RecommendStoreData : IAsset;
