using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>How often a group was played, as the server sends it.</summary>
public sealed class GroupCountInfo
{
    [JsonPropertyName("groupID")] public int code;
    public int count;
}
