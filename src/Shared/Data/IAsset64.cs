using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A row with a key of 64 bits.</summary>
public abstract class IAsset64
{
    [JsonPropertyName("code")] public long code64;
}
