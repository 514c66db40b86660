namespace Lumora;

/// <summary>Shows tiers of a season pass side by side, and hears what is pressed there.</summary>
public interface ITierList
{
    /// <summary>The last tier that the line leads to.</summary>
    short LitTo { get; }

    /// <summary>When the column of a tier comes, in real time.</summary>
    double StartOf(PassTier tier);

    StarPassTierRewardItemView.SLOT_TYPE StateOf(PassTier tier, bool isPremium);

    void OnReward(PassTier tier, bool isPremium, StarPassTierRewardItemView slot);
}
