namespace Lumora;

/// <summary>A reward for those who bought the pass.</summary>
public sealed class PremiumPassRewardData : IAsset;
