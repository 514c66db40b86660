using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A row of the table of artist groups.</summary>
public sealed class GroupData : IAsset32, ISorted, ITiming
{
    [JsonPropertyName("integrateCode")] public short? majorGroupCode;
    [JsonPropertyName("equipableSlot")] public short memberCount;
    public int localeName;

    /// <summary>Names on cards and on profiles.</summary>
    public int cardLocaleName, profileGroupName;
    public string emblemImage = "";

    /// <summary>The place of its emblem among all; none for a group without one.</summary>
    public short? emblemIndex;
    public string emblemBuiltInResId = "";
    public GROUP_TYPE? groupType;
    public string analyticsData = "";

    /// <summary>What lies behind its best card in the card book.</summary>
    public string bestCardbookImage = "";
    [JsonPropertyName("displayStartAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("displayEndAt")] public long? timeEndAt { get; set; }

    /// <summary>Its place by name, and by its first song.</summary>
    [JsonPropertyName("orderIndex")] public short index { get; set; }
    [JsonPropertyName("secondOrderIndex")] public short index2;

    /// <summary>The name of a group that comes with the program.</summary>
    [JsonIgnore] public string? name;
}
