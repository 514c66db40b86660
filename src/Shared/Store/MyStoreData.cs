namespace Lumora;

/// <summary>An offer of the player's own shop.</summary>
public sealed class MyStoreData : IAsset;
