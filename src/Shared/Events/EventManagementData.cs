using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>An event and its time. Names are text codes, and pictures stand there once for each language.</summary>
public sealed class EventManagementData : IAsset, ISorted, ITiming
{
    public EventManagementType eventType;
    public int eventNameLocale, helpDescLocale;

    /// <summary>Names it in the tables of its kind; of a season pass its number.</summary>
    public short eventCode;
    public int? groupCode;
    public string[] eventImageMain = [];

    /// <summary>Above and below its missions.</summary>
    public string[]? eventImageHead, eventImageTail, eventImageTailbg;
    [JsonPropertyName("eventStartAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("eventEndAt")] public long? timeEndAt { get; set; }

    /// <summary>Until then songs bring items of it.</summary>
    public long? eventItemEndAt;

    /// <summary>1 for all but the Taiwanese edition, 2 for that alone.</summary>
    public short region;
    [JsonPropertyName("orderIndex")] public short index { get; set; }
}
