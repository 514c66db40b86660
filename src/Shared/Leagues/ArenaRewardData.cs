namespace Lumora;

/// <summary>What some places in the arena bring. The rows are numbered from 0 on, the best places first.</summary>
public sealed class ArenaRewardData : IAsset
{
    /// <summary>The first place, from 0 on, and the first that comes after them; none where they have no end.</summary>
    public int gradeMin;
    public int? gradeMax;
    [Goods(Kind = "itemCategory", Item = "rewardItem", Quantity = "rewardValue")] public Goods? reward;

    /// <summary>A text code that names the places.</summary>
    public int rankingLocale;

    /// <summary>It is for this place, or for one before it that no row has.</summary>
    public bool Holds(int rank) => gradeMax is { } end ? rank < end : rank >= gradeMin;
}
