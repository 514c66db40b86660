using System.Text.Json;
using CsvToJsonParseInfo = com.vexmoor.project.app.util.TypeUtility.CsvToJsonParseInfo;

namespace Lumora;

/// <summary>The data files that come with the program, by their names: "Data/build" is the file assets/data/build.json.</summary>
public static class BuiltInData
{
    private const int HeadingRows = 3;

    /// <summary>Null, with a line in the log, when there is no such file.</summary>
    public static string? Text(string name)
    {
        string path = Path.Combine(AppFolders.Assets, name.Replace("Data/", "data/"));
        foreach (string file in new[] { path + ".json", path + ".csv" })
            if (File.Exists(file))
                return File.ReadAllText(file);
        DebugX.LogError($"The built-in file {name} is missing");
        return null;
    }

    /// <summary>What a JSON file holds; null, with a line in the log, when it is missing or broken.</summary>
    public static T? Record<T>(string name) where T : class
    {
        try
        {
            return Text(name) is { } text ? Json.Read<T>(text) : null;
        }
        catch (JsonException fault)
        {
            DebugX.LogError($"The built-in file {name} is unreadable: {fault.Message}");
            return null;
        }
    }

    /// <summary>A CSV table as a JSON array; null, with a line in the log, when it is missing or broken.</summary>
    public static string? Table(string name, int skipColumns, params CsvToJsonParseInfo[] columns)
    {
        try
        {
            return Text(name).CsvToJson(columns, true, HeadingRows, skipColumns);
        }
        catch (InvalidDataException fault)
        {
            DebugX.LogError($"The built-in table {name} is unreadable: {fault.Message}, row: {fault.Data["row"]}");
            return null;
        }
    }
}
