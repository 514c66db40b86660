namespace Lumora;

/// <summary>What a mission asks for.</summary>
public sealed class MissionDetailData : IAsset
{
    public MissionType type;

    /// <summary>A JSON object with "group", "music" or "difficult"; empty for none.</summary>
    public string conditionScript = "";
}
