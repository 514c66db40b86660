using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Ext;

/// <summary>
/// The one way in which the game reads and writes JSON: records are classes with public fields, each read from the
/// member of its own name unless an attribute names another, or several. Numbers and texts stand for each other.
/// </summary>
public static class Json
{
    private static readonly JsonSerializerOptions Compact = new()
    {
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new TextConverter(), new AnythingConverter() },
        TypeInfoResolver = JsonTypeInfoResolver.Combine(JsonRecords.Default, new DefaultJsonTypeInfoResolver()).WithAddedModifier(SpreadAttribute.Spread),
    };

    private static readonly JsonSerializerOptions Indented = new(Compact) { WriteIndented = true };

    /// <summary>Fails with <see cref="JsonException"/> on a text that is no such record.</summary>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Compact);

    /// <summary>
    /// Reads an array row by row, so that one wrong cell costs no more than its row. Fails with <see cref="JsonException"/> on a text that is no array.
    /// </summary>
    /// <param name="text">The JSON array.</param>
    /// <param name="report">Told of each row that is left out: the record, the row and the member at fault.</param>
    public static T[] ReadRows<T>(string text, Action<string> report) where T : class
    {
        using JsonDocument document = JsonDocument.Parse(text);
        if (document.RootElement.ValueKind != JsonValueKind.Array)
            throw new JsonException($"A table is an array, not {document.RootElement.ValueKind}");
        List<T> rows = new(document.RootElement.GetArrayLength());
        foreach ((int index, JsonElement element) in document.RootElement.EnumerateArray().Index())
        {
            try
            {
                rows.Add(element.Deserialize<T>(Compact) ?? throw new JsonException("The row is null"));
            }
            catch (JsonException fault)
            {
                report($"{typeof(T).Name}, row {index}, {fault.Path ?? "$"} is unreadable, and the row left out: {element.GetRawText()}");
            }
        }
        return [.. rows];
    }

    public static T? Read<T>(JsonElement value) => value.Deserialize<T>(Compact);

    /// <summary>Fails with <see cref="JsonException"/> when the element is no such value.</summary>
    public static object? Read(JsonElement element, Type type) => element.Deserialize(type, Compact);

    public static string Write<T>(T value, bool isIndented = false) => JsonSerializer.Serialize(value, isIndented ? Indented : Compact);

    private sealed class TextConverter : JsonConverter<string>
    {
        public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType is JsonTokenType.Number or JsonTokenType.True or JsonTokenType.False
                ? Encoding.UTF8.GetString(reader.ValueSpan) : reader.GetString();

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);

        public override string ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetString()!;

        public override void WriteAsPropertyName(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WritePropertyName(value);
    }
    /// <summary>For the parameters of calls. By itself the library first asks each interface of a number how it is written.</summary>
    private sealed class AnythingConverter : JsonConverter<object>
    {
        public override object Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => JsonElement.ParseValue(ref reader);

        public override void Write(Utf8JsonWriter writer, object value, JsonSerializerOptions options)
        {
            switch (value)
            {
                case string text:
                    writer.WriteStringValue(text);
                    break;
                case bool flag:
                    writer.WriteBooleanValue(flag);
                    break;
                case short or int or long:
                    writer.WriteNumberValue(((IConvertible)value).ToInt64(null));
                    break;
                default:
                    JsonSerializer.Serialize(writer, value, value.GetType(), options);
                    break;
            }
        }
    }
}
