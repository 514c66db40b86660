using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>What a month brings to whoever reaches the goal of so many songs.</summary>
public sealed class MyRecordData : IAsset, ITiming
{
    /// <summary>As <see cref="clearMusicMax"/>: there is no upper end.</summary>
    public const short Endless = 9999;

    public short clearMusicMin, clearMusicMax;

    /// <summary>Up to five rewards: an extra resource for the picture, and how many.</summary>
    public short? icon1, icon2, icon3, icon4, icon5;
    public int? quantity1, quantity2, quantity3, quantity4, quantity5;
    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }

    /// <summary>It is for so many songs.</summary>
    public bool Holds(int count) => count >= clearMusicMin && (count <= clearMusicMax || clearMusicMax == Endless);

    [JsonIgnore]
    public (short Icon, int Quantity)[] Rewards =>
    [
        .. new[] { (icon1, quantity1), (icon2, quantity2), (icon3, quantity3), (icon4, quantity4), (icon5, quantity5) }
            .Where(static it => it.Item1 is not null)
            .Select(static it => (it.Item1!.Value, it.Item2 ?? 1)),
    ];
}
