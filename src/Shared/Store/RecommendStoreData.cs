namespace Lumora;

/// <summary>An offer that the shop recommends.</summary>
public sealed class RecommendStoreData : IOrderedStoreRealMoneyAsset
{
    /// <summary>What <see cref="sellType"/> says of an offer of which there are only so many for all players together.</summary>
    public const short Limited = 1;

    /// <summary>A text code.</summary>
    public int description;
    public short? liveThemePackageID;

    /// <summary>The <see cref="CardPackYearData"/> that names and pictures a membership; nothing else has one.</summary>
    public int? product;
    public PaymentCategory? paymentCategory;

    /// <summary>The currency as an item: 1 or 2 for diamonds, everything else for rhythm points.</summary>
    public int paymentType;
    public short sellType;

    /// <summary>How many there are for all players together.</summary>
    public short? totalBuyCount;

    /// <summary>It is shown once one of these offers was bought: a JSON array.</summary>
    public string linkData = "";

    /// <summary>The point reward to which it adds, and how much.</summary>
    public short? pointReward;
    public int? getPoint;
    public string[] descriptionImage = [];

    /// <summary>Purchases count for the day alone.</summary>
    public bool? onedaySell;
}
