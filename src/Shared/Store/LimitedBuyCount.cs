using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>How often the player can still buy a product, as the server sends it.</summary>
public sealed class LimitedBuyCount
{
    [JsonPropertyName("storeCode")] public short code;
    public long remainCount;
}
