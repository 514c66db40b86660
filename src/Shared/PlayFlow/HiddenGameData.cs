using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A bonus play that may follow a song.</summary>
public sealed class HiddenGameData : IAsset, ITiming
{
    public short musicCode;
    public string loadingImage = "";
    public Difficult? forceDifficult;

    /// <summary>The chance, from 0 to 1.</summary>
    public float rate;

    /// <summary>What the song before must have been like: a line "keyword=value" for each condition.</summary>
    public string conditionScript = "";
    [JsonPropertyName("displayStartAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("displayEndAt")] public long? timeEndAt { get; set; }
}
