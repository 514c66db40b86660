using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A banner on the shop's first page.</summary>
public sealed class StoreHomeData : IAsset, ITiming
{
    public short orderIndex;
    public short StoreMenuID;

    /// <summary>The tab to which it leads.</summary>
    public short? LinkedStore;
    public string bannerContentsKR = "", bannerContentsTW = "", bannerContentsJP = "";
    [JsonPropertyName("displayStartAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("displayEndAt")] public long? timeEndAt { get; set; }
}
