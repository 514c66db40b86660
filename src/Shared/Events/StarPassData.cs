/*
 * Describes a season by its tiers, price and time; passStartAt and passEndAt in the JSON fill the
 * same two nullable properties that EventManagementData fills from eventStartAt and eventEndAt.
 */
using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A season of the pass.</summary>
public sealed class StarPassData : IAsset, ITiming
{
    public short passMaxTier;
    public string analyticsData = "";
    [JsonPropertyName("passStartAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("passEndAt")] public long? timeEndAt { get; set; }

    /// <summary>In diamonds.</summary>
    public short tierPrice;
}
