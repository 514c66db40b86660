using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Kiln;

/// <summary>
/// Small values that the program remembers, by key. Changes go to the disk at the end of the frame, into a file and a copy
/// of it: a damaged file must not lock its player out.
/// </summary>
public static class Prefs
{
    private static readonly JsonWriterOptions Readable = new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private static readonly Lock Loading = new();

    private static SortedDictionary<string, string>? values;
    private static Exception? fault;
    private static bool isChanged;
    private static FrameTask? saving;
    private static Task writing = Task.CompletedTask;

    private static string FilePath => Path.Combine(AppFolders.Persistent, "preferences.json");

    private static string CopyPath => Path.Combine(AppFolders.Persistent, "preferences.copy.json");

    private static SortedDictionary<string, string> Values
    {
        get
        {
            // The window asks while the game reads its first texts.
            lock (Loading)
                return values ?? Load();
        }
    }

    /// <summary>Sees to it that all is known that was kept; until then there are only first values, which are not saved.</summary>
    /// <exception cref="IOException">It cannot be opened just now.</exception>
    /// <exception cref="UnauthorizedAccessException">The same.</exception>
    public static void Open()
    {
        lock (Loading)
        {
            if (values is null || fault is not null)
                Load();
            if (fault is not null)
                throw fault;
        }
    }

    private static SortedDictionary<string, string> Load()
    {
        Exception? found = null;
        values = SafeFile.Read(FilePath, Parse, ref found) ?? SafeFile.Read(CopyPath, Parse, ref found);
        fault = values is null ? found : null;
        return values ??= new(StringComparer.Ordinal);
    }

    /// <summary>The names of all that is kept.</summary>
    public static string[] Keys => [.. Values.Keys];

    public static bool Has(string key) => Values.ContainsKey(key);

    public static int GetInt(string key, int otherwise = 0) =>
        Values.TryGetValue(key, out string? text) && int.TryParse(text, CultureInfo.InvariantCulture, out int value) ? value : otherwise;

    /// <summary>Null where there is none, or one that only another version of the program knows.</summary>
    public static T? GetChoice<T>(string key) where T : struct, Enum =>
        Unsafe.BitCast<int, T>(GetInt(key, int.MinValue)) is var choice && Enum.IsDefined(choice) ? choice : null;

    public static float GetFloat(string key, float otherwise = 0) =>
        Values.TryGetValue(key, out string? text) && float.TryParse(text, CultureInfo.InvariantCulture, out float value) ? value : otherwise;

    public static string GetText(string key, string otherwise = "") => Values.GetValueOrDefault(key, otherwise);

    public static void SetInt(string key, int value) => SetText(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetFloat(string key, float value) => SetText(key, value.ToString(CultureInfo.InvariantCulture));

    public static void SetText(string key, string value)
    {
        if (Values.TryGetValue(key, out string? present) && present == value)
            return;
        Values[key] = value;
        SaveSoon();
    }

    public static void Delete(string key)
    {
        if (Values.Remove(key))
            SaveSoon();
    }

    /// <summary>Returns when all changes are on the disk.</summary>
    public static void Save()
    {
        WriteChanges();
        writing.Wait();
    }

    private static void SaveSoon()
    {
        isChanged = true;
        if (saving is null or { IsDone: true })
            saving = FrameTasks.Start(SaveAtFrameEnd());

        static System.Collections.IEnumerator SaveAtFrameEnd()
        {
            yield return Until.EndOfFrame;
            WriteChanges();
        }
    }

    /// <summary>A disk may take longer than a frame, so it writes beside the game, one state after the other.</summary>
    private static void WriteChanges()
    {
        if (!isChanged || fault is not null)
            return;
        isChanged = false;
        (string path, string copy) = (FilePath, CopyPath);
        using MemoryStream content = new();
        using (Utf8JsonWriter writer = new(content, Readable))
        {
            writer.WriteStartObject();
            foreach ((string key, string value) in Values)
                writer.WriteString(key, value);
            writer.WriteEndObject();
        }
        byte[] bytes = content.ToArray();
        writing = writing.ContinueWith(_ => Write(path, copy, bytes), TaskScheduler.Default);
    }

    private static void Write(string path, string copy, byte[] content)
    {
        try
        {
            SafeFile.Write(path, content);
            SafeFile.Write(copy, content);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences cannot be saved: {fault.Message}");
        }
    }

    /// <summary>Null for an empty file.</summary>
    private static SortedDictionary<string, string>? Parse(byte[] content)
    {
        using JsonDocument file = JsonDocument.Parse(content);
        SortedDictionary<string, string> read = new(StringComparer.Ordinal);
        foreach (JsonProperty entry in file.RootElement.EnumerateObject())
            read[entry.Name] = entry.Value.GetString() ?? throw new JsonException($"{entry.Name} is no text");
        return read.Count > 0 ? read : null;
    }

    /// <summary>Forgets what was read, so that the file is read again.</summary>
    internal static void Reset()
    {
        writing.Wait();
        values = null;
        fault = null;
        saving = null;
        isChanged = false;
    }
}
