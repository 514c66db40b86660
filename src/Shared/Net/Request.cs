using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A call to the game server, as it travels.</summary>
public sealed class Request
{
    /// <summary>The area of the server that the command belongs to.</summary>
    [JsonPropertyName("class")] public string clazz = "";

    public string method = "";

    [JsonPropertyName("params")] public object?[]? paramz;
}
