using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A line that runs over the menus, as the server sends it along with other answers.</summary>
public sealed class SimpleNotice : ITiming
{
    public short code;

    /// <summary>In Korean, and for everybody else.</summary>
    public string commentKR = "", commentEN = "";

    /// <summary>Minutes until it may come again.</summary>
    public short intervalTime;
    public bool isEnable;
    [JsonPropertyName("startAt")] public long? timeStartAt { get; set; }
    [JsonPropertyName("endAt")] public long? timeEndAt { get; set; }
}
