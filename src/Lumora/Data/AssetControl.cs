using System.Text.Json;

namespace Lumora;

/// <summary>The static data: the tables that describe songs, cards, shops and texts, and the files that belong to them.</summary>
public static partial class AssetControl
{
    /// <summary>The group of all data tables in <see cref="DisposeMap"/>.</summary>
    private const string DisposeTag = "Asset";

    /// <summary>Opens the table of a record type from a JSON array; without a text, or with another one, it opens empty and gives false.</summary>
    public static bool OpenStorage<K, V>(string? jsonText, Storage<K, V>.GetKeyCallback getKey, string? filePath = null) where K : notnull where V : class
    {
        V[]? records = null;
        try
        {
            records = jsonText is null ? null : Json.ReadRows<V>(jsonText, DebugX.LogError);
        }
        catch (JsonException fault)
        {
            DebugX.LogError($"The table {typeof(V).Name} is unreadable and stays empty: {fault.Message}");
        }
        Storage<K, V>.Open(records, getKey, DisposeTag);
        return records is not null;
    }
}
