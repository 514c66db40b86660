namespace Lumora;

/// <summary>The tiers of the season passes, and what they bring everybody.</summary>
public abstract class FreePassRewardControl : Catalogue<short, FreePassRewardData, FreePassRewardControl.Data>
{
    public sealed class Data(FreePassRewardData model) : IEntry<FreePassRewardData, Data>
    {
        public static Data Of(FreePassRewardData row) => new(row);

        public short StarPassID => model.starPassID;

        public short PassTier => model.passTier;

        public Goods? Reward => model.reward;

        /// <summary>The points that lead to the next tier.</summary>
        public int PassExperience => model.passExperience;

        /// <summary>The points at which it begins.</summary>
        public int PassCumulativeExperience => model.passCumulativeExperience;
    }
}
