using System.Text.Json;

namespace Lumora;

/// <summary>The form in which pages and game hand each other lists of texts. What belongs to a player's login never goes this way.</summary>
public static class WebviewProtocol
{
    public static string StringArrayToThat(string[] texts) => Uri.EscapeDataString(CipherSimple.encrypt(Json.Write(texts)));

    /// <summary>Null for what was not made so.</summary>
    public static string[]? ThatToStringArray(string that)
    {
        try
        {
            return CipherSimple.decrypt(Uri.UnescapeDataString(that)) is { } text ? Json.Read<string[]>(text) : null;
        }
        catch (Exception fault) when (fault is JsonException or FormatException)
        {
            return null;
        }
    }
}
