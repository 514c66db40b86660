namespace Lumora;

/// <summary>What some places in the league of the day bring. The rows are numbered from 0 on, the best places first.</summary>
public sealed class VexaStageRewardData : IAsset
{
    /// <summary>The first place, from 0 on, and the first that comes after them; none for a row that goes by parts.</summary>
    public int? gradeMin, gradeMax;

    /// <summary>From and to which part of all players it is, in percent.</summary>
    public int? rangeMin, rangeMax;

    /// <summary>A text code.</summary>
    public int localeName;
    [Goods(Picture = "iconCode", Quantity = "itemValue", Most = 5)] public Goods[] rewards = [];

    /// <summary>It is for who stands there.</summary>
    /// <param name="rank">0 for the first place.</param>
    /// <param name="rate">The part of all players that stands as high, in percent.</param>
    public bool Holds(int rank, double rate) => gradeMax is > 0 and var end ? rank < end : rate <= rangeMax;
}
