namespace Lumora;

/// <summary>A menu of the shop.</summary>
public sealed class StoreMenuData : IAsset;
