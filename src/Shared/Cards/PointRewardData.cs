using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>What saved points come to: buying card packs brings them.</summary>
public sealed class PointRewardData : IAsset, ITiming
{
    /// <summary>So many points bring it.</summary>
    public int pointMaximum;

    /// <summary>Text codes.</summary>
    public int rewardName, description;

    /// <summary>A <see cref="PaymentCategory.LIMITED_CARD_SELECT"/> is a card to choose.</summary>
    [Goods(Kind = "category", Quantity = "quantity")] public Goods? reward;

    /// <summary>Of a card to choose: its grade, and the sets that it may be of.</summary>
    public short grade;
    public string[]? themeList;

    /// <summary>Null for other rewards.</summary>
    [JsonIgnore]
    public EventCardSelectContext? Offer =>
        reward?.Kind == PaymentCategory.LIMITED_CARD_SELECT ? new() { grade = grade, themeList = themeList, groupLimited = true } : null;

    /// <summary>Of its gauge: red, green, blue and alpha.</summary>
    public string pointColor = "";
    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }
}
