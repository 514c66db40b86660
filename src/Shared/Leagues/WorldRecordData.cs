using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A season of world records.</summary>
public sealed class WorldRecordData : IAsset, ITiming
{
    public short seasonCode;

    /// <summary>The reward for each song in which a player is among the best: an extra resource for its picture, and how many.</summary>
    public short? icon1;
    public int? quantity1;

    /// <summary>So many songs count at most.</summary>
    public int? rewardAchieveCount;
    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }
}
