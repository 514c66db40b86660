namespace Lumora;

/// <summary>What saved points are exchanged for.</summary>
public sealed class PointRewardData : IAsset;
