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
    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }
}
