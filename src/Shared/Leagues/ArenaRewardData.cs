namespace Lumora;

/// <summary>What a place in the arena brings.</summary>
public sealed class ArenaRewardData : IAsset;
