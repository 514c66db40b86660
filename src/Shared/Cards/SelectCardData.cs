using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A ticket that becomes a card.</summary>
public sealed class SelectCardData : IAsset32, ITiming
{
    /// <summary>A JSON array of the groups that it offers; empty for all.</summary>
    public string groupData = "";

    /// <summary>"selectTicket", "artistTicket" or "groupTicket".</summary>
    public string cardData = "";

    /// <summary>Of the card that it becomes.</summary>
    public short grade, level;
    public string productImage = "";

    /// <summary>Cards of these groups; of all without any.</summary>
    [JsonIgnore]
    public int[] Groups => field ??= groupData.Length == 0 ? [] : Json.Read<int[]>(groupData)!;

    /// <summary>As players hold it.</summary>
    [JsonIgnore]
    public PaymentCategory Kind => cardData switch
    {
        "selectTicket" => PaymentCategory.SELECT_CARD,
        "artistTicket" => PaymentCategory.SELECT_ARTIST,
        _ => PaymentCategory.SELECT_GROUP,
    };

    /// <summary>Which of its kind: they are numbered from the highest grade down.</summary>
    [JsonIgnore]
    public int Number => (int)CardGrade.R - grade;

    /// <summary>Says how many are used at once; one is enough for a card to choose.</summary>
    [JsonIgnore]
    public GameConfig? CountSetting => Kind switch
    {
        PaymentCategory.SELECT_ARTIST => GameConfig.SPECIAL_STORE_ARTIST_SELECT_R + Number,
        PaymentCategory.SELECT_GROUP => GameConfig.SPECIAL_STORE_GROUP_SELECT_R + Number,
        _ => null,
    };

    public bool Offers(int group) => Groups.Length == 0 || Groups.Contains(group);

    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }
}
