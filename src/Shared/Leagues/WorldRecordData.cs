using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>What some places of a season of world records bring. A season has a row for each reward, the best places first.</summary>
public sealed class WorldRecordData : IAsset, ITiming
{
    public short seasonCode;

    /// <summary>There where each row is for places of its own. Without it the first row of the season is for all.</summary>
    public bool? version;

    /// <summary>The first place that the reward is for, from 1 on. It ends where the next row begins.</summary>
    public int? rank;

    /// <summary>For each song in which a player stands there.</summary>
    [Goods(Picture = "icon", Quantity = "quantity", Most = 5)] public Goods[] rewards = [];

    /// <summary>So many songs count at most.</summary>
    public int? rewardAchieveCount;
    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }
}
