using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A picture that players can take for their profile.</summary>
public sealed class ProfileData : IAsset32, ISorted, ITiming
{
    public int groupCode;
    public int artistCode;
    public int? name;
    public string profileImage = "";

    /// <summary>0, or the yearly card pack of the event that gives it.</summary>
    public int eventType;

    /// <summary>1 for a new picture.</summary>
    public short profileType;

    /// <summary>1 for a picture that is for sale.</summary>
    public short saleItem;

    /// <summary>1 for diamonds, 3 for rhythm points.</summary>
    public short? paymentType;
    public int price;

    /// <summary>The ready popup that tells where an event's picture comes from.</summary>
    public string eventCode = "";
    public string analyticsData = "";
    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }

    /// <summary>The place among the artist's pictures.</summary>
    [JsonPropertyName("orderIndex")] public short index { get; set; }
}
