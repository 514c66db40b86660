namespace Lumora;

/// <summary>What has been taken of a tier's rewards.</summary>
public sealed class TierRewards
{
    public short tier;
    public bool freePassReward, premiumPassReward;
}
