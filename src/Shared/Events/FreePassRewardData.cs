namespace Lumora;

/// <summary>A reward of the pass for everybody.</summary>
public sealed class FreePassRewardData : IAsset;
