using System.Text.Json.Serialization;

namespace Lumora;

/// <summary>A call from the server to the game. It travels with the next answer.</summary>
public sealed class Invoke
{
    public string method = "";

    [JsonPropertyName("params")] public object?[]? paramz;
}
