using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A season of world records.</summary>
public sealed class WorldRecordData : IAsset, ITiming
{
    public short seasonCode;
    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }
}
