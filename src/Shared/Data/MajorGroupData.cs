using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A larger unit to which groups belong.</summary>
public sealed class MajorGroupData : IAsset
{
    [JsonPropertyName("integrateLocale")] public int localeName;
    public string emblemImage = "";
    public string analyticsData = "";
}
