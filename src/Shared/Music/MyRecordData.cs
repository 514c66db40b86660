using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>What a month brings to whoever reaches the goal of so many songs.</summary>
public sealed class MyRecordData : IAsset, ITiming
{
    /// <summary>As <see cref="clearMusicMax"/>: there is no upper end.</summary>
    public const short Endless = 9999;

    public short clearMusicMin, clearMusicMax;

    [Goods(Picture = "icon", Quantity = "quantity", Most = 5)] public Goods[] rewards = [];
    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }

    /// <summary>It is for so many songs.</summary>
    public bool Holds(int count) => count >= clearMusicMin && (count <= clearMusicMax || clearMusicMax == Endless);
}
