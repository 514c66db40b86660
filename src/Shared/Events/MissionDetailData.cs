using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>What a mission asks for.</summary>
public sealed class MissionDetailData : IAsset
{
    public MissionType type;

    /// <summary>A JSON object with "group", "music" or "difficult"; empty for none.</summary>
    public string conditionScript = "";

    [JsonIgnore] public Dictionary<string, int> Conditions => conditionScript.Length == 0 ? [] : Json.Read<Dictionary<string, int>>(conditionScript)!;
}
