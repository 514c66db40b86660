using System.Text;
using System.Text.Json;

namespace Lumora;

/// <summary>What keeps the game from beginning, most often a slip in the player's settings.json.</summary>
/// <param name="Line">Counted from 1; 0 when a file cannot be opened or written at all.</param>
/// <param name="Text">What stands there.</param>
public sealed record SettingsSlip(int Line, string Text)
{
    /// <summary>Null for a text that can be read.</summary>
    public static SettingsSlip? Find(string text, JsonReaderOptions options)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        Utf8JsonReader reader = new(bytes, options);
        int read = 0;
        try
        {
            reader.Read();
            if (reader.TokenType != JsonTokenType.StartObject)
                return At(text, 0);
            do
                read = (int)reader.BytesConsumed;
            while (reader.Read());
            return null;
        }
        catch (JsonException fault)
        {
            int line = (int)fault.LineNumber!.Value;
            // A missing comma is only missed by the name behind it.
            bool isCommaMissing = reader.TokenType is not (JsonTokenType.None or JsonTokenType.PropertyName or JsonTokenType.StartObject)
                && Encoding.UTF8.GetBytes(text.Split('\n')[line]).AsSpan((int)fault.BytePositionInLine!.Value) is [(byte)'"', ..];
            return At(text, isCommaMissing ? bytes.AsSpan(0, read).Count((byte)'\n') : line);
        }
    }

    /// <param name="text">All of the file.</param>
    /// <param name="line">Counted from 0.</param>
    public static SettingsSlip At(string text, int line) => new(line + 1, text.Split('\n')[line].Trim());
}
