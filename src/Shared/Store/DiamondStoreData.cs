namespace Lumora;

/// <summary>Diamonds for money.</summary>
public sealed class DiamondStoreData : IOrderedStoreRealMoneyAsset;
