using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>An entry of "Data/bands": who plays the songs that come with the program.</summary>
public sealed class BandInfo
{
    [JsonPropertyName("code")] public int Code;
    [JsonPropertyName("name")] public string Name = "";
    [JsonPropertyName("members")] public string[] Members = [];

    public static BandInfo[] ReadAll() => BuiltInData.Record<BandInfo[]>("Data/bands") ?? [];
}
