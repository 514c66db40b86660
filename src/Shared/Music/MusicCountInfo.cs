using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>How often a song was played or chosen, as the server sends it.</summary>
public sealed class MusicCountInfo
{
    [JsonPropertyName("musicID")] public short code;
    public int count;
}
