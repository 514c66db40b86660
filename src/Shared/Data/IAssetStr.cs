using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A row with a text as its key.</summary>
public abstract class IAssetStr
{
    [JsonPropertyName("code")] public string codeStr = "";
}
