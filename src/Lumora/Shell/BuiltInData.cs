using System.Text.Json;

namespace Lumora;

/// <summary>The data files that come with the program, by their names: "Data/build" is the file assets/data/build.json.</summary>
public static class BuiltInData
{
    /// <summary>Null, with a line in the log, when there is no such file.</summary>
    public static string? Text(string name)
    {
        string file = Path.Combine(AppFolders.Assets, name.Replace("Data/", "data/") + ".json");
        if (File.Exists(file))
            return File.ReadAllText(file);
        DebugX.LogError($"The built-in file {name} is missing");
        return null;
    }

    /// <summary>What a JSON file holds; null, with a line in the log, when it is missing or broken.</summary>
    public static T? Record<T>(string name, Func<JsonElement, T> read) where T : class
    {
        try
        {
            return Text(name) is { } text ? read(JsonElement.Parse(text)) : null;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or FormatException)
        {
            DebugX.LogError($"The built-in file {name} is unreadable: {fault.Message}");
            return null;
        }
    }

    /// <summary>The rows of a built-in table; none, with a line in the log, when they are missing or broken.</summary>
    public static V[] Rows<V>(Func<V[]> read)
    {
        try
        {
            return read();
        }
        catch (Exception fault) when (fault is SourceException or IOException or UnauthorizedAccessException)
        {
            DebugX.LogError($"A built-in table is unreadable: {fault.Message}");
            return [];
        }
    }

    /// <summary>Opens a table with its built-in rows.</summary>
    public static void Open<K, V>(Func<V[]> read, Storage<K, V>.GetKeyCallback getKey) where K : notnull where V : class
        => Storage<K, V>.Open(Rows(read), getKey, AssetControl.DisposeTag);
}
