using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Ext;

/// <summary>
/// The one way in which the game reads and writes JSON: records are classes with public fields, each read from the
/// member of its own name unless an attribute names another.
/// </summary>
public static class Json
{
    private static readonly JsonSerializerOptions Compact = new()
    {
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private static readonly JsonSerializerOptions Indented = new(Compact) { WriteIndented = true };

    /// <summary>Fails with <see cref="JsonException"/> on a text that is no such record.</summary>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Compact);

    public static string Write<T>(T value, bool isIndented = false) => JsonSerializer.Serialize(value, isIndented ? Indented : Compact);
}
