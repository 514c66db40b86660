namespace Lumora;

/// <summary>A tier of a season pass, and what it brings everybody.</summary>
public sealed class FreePassRewardData : IAsset
{
    public short starPassID, passTier;

    /// <summary>The points that lead from this tier to the next one, and those at which it begins.</summary>
    public short passExperience, passCumulativeExperience;
    [Goods(Picture = "freePassitemIcon", Quantity = "freePassRewardQuantity")] public Goods? reward;
}
