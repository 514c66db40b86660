using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A row with a key of 32 bits.</summary>
public abstract class IAsset32
{
    [JsonPropertyName("code")] public int code32;
}
