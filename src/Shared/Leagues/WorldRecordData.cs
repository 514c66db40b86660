using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A season of world records.</summary>
public sealed class WorldRecordData : IAsset, ITiming
{
    public short seasonCode;

    /// <summary>For each song in which a player is among the best.</summary>
    [Goods(Picture = "icon1", Quantity = "quantity1")] public Goods? reward;

    /// <summary>So many songs count at most.</summary>
    public int? rewardAchieveCount;
    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }
}
