using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A row of something that is sold.</summary>
public abstract class IStoreAsset : IAsset, ITiming
{
    /// <summary>What is sold, and what comes on top.</summary>
    public int quantity, bonusQuantity;
    [JsonPropertyName("sellStartAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("sellEndAt")] public long? timeEndAt { get; set; }
}
