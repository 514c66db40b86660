namespace Lumora;

/// <summary>What a place in the league of the day brings.</summary>
public sealed class VexaStageRewardData : IAsset;
