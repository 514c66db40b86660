namespace Lumora;

/// <summary>A period of the player's own shop.</summary>
public sealed class MyStoreInfoData : IAsset;
