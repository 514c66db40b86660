namespace Lumora;

/// <summary>A rung of the ladders of the card book.</summary>
public sealed class CollectionAchievementData : IAsset
{
    /// <summary>0 for collected cards, 1 for the points of sets.</summary>
    public short collectionPointType;
    public short orderIndex;

    /// <summary>The number of the rung.</summary>
    public short level;

    /// <summary>What has to be reached.</summary>
    public int pointValue;

    /// <summary>The text of the task; {0} is what has to be reached.</summary>
    public int missionLocale;
    [Goods(Kind = "rewardItem", Quantity = "rewardQuantity", Picture = "rewardIcon")] public Goods? reward;
    public int? scoreQuantity;
}
