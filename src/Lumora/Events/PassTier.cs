namespace Lumora;

/// <summary>A tier of a season pass: what it brings, and what of that the player has taken.</summary>
/// <param name="pass">How far the player is in it.</param>
/// <param name="free">For everybody.</param>
/// <param name="premium">For those who have the premium pass.</param>
public sealed class PassTier(StarPassControl.DataInfo pass, FreePassRewardControl.Data free, PremiumPassRewardControl.Data? premium)
{
    public short Number => free.PassTier;

    public int Points => free.PassExperience;

    public int FirstPoint => free.PassCumulativeExperience;

    public bool IsReached => Number <= pass.CurrentStarPassTier();

    public bool IsCurrent => Number == pass.CurrentStarPassTier();

    /// <summary>The picture of a special reward; null for others.</summary>
    public WWWFile.DownloadPath? Preview => premium?.PreviewImagPath;

    public Goods? RewardOf(bool isPremium) => isPremium ? premium?.Reward : free.Reward;

    public StarPassTierRewardItemView.SLOT_TYPE StateOf(bool isPremium) =>
        RewardOf(isPremium) is null || Entry is not { } entry ? StarPassTierRewardItemView.SLOT_TYPE.EMPTY
        : !IsReached || isPremium && !pass.info.premium ? StarPassTierRewardItemView.SLOT_TYPE.LOCK
        : (isPremium ? entry.premiumPassReward : entry.freePassReward) ? StarPassTierRewardItemView.SLOT_TYPE.CLREAR
        : StarPassTierRewardItemView.SLOT_TYPE.NEW;

    public bool CanTake(bool isPremium) => StateOf(isPremium) == StarPassTierRewardItemView.SLOT_TYPE.NEW;

    /// <summary>The server has given it.</summary>
    public void SetTaken(bool isPremium)
    {
        if (Entry is not { } entry)
            return;
        if (isPremium)
            entry.premiumPassReward = true;
        else
            entry.freePassReward = true;
    }

    private TierRewards? Entry => pass.info.tierRewards?.Find(it => it.tier == Number);
}
