using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Kiln;

/// <summary>Small values that the program remembers, by key. Changes reach the disk at the end of the frame.</summary>
public static class Prefs
{
    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private static SortedDictionary<string, string>? values;
    private static bool isChanged;
    private static FrameTask? saving;

    private static string FilePath => Path.Combine(AppFolders.Persistent, "preferences.json");

    private static SortedDictionary<string, string> Values => values ??= Load();

    public static bool Has(string key) => Values.ContainsKey(key);

    public static int GetInt(string key, int otherwise = 0) =>
        Values.TryGetValue(key, out string? text) && int.TryParse(text, CultureInfo.InvariantCulture, out int value) ? value : otherwise;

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

    /// <summary>Writes changes now.</summary>
    public static void Save()
    {
        if (!isChanged)
            return;
        isChanged = false;
        try
        {
            SafeFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(values, Readable));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences cannot be saved: {fault.Message}");
        }
    }

    private static void SaveSoon()
    {
        isChanged = true;
        if (saving is null or { IsDone: true })
            saving = FrameTasks.Start(SaveAtFrameEnd());

        static System.Collections.IEnumerator SaveAtFrameEnd()
        {
            yield return Until.EndOfFrame;
            Save();
        }
    }

    private static SortedDictionary<string, string> Load()
    {
        try
        {
            if (File.Exists(FilePath))
                return new(JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(FilePath)) ?? [], StringComparer.Ordinal);
        }
        catch (Exception fault) when (fault is JsonException or IOException or UnauthorizedAccessException)
        {
            SafeFile.SetAside(FilePath, fault);
        }
        return new(StringComparer.Ordinal);
    }

    /// <summary>Forgets what was read, so that the file is read again.</summary>
    internal static void Reset()
    {
        values = null;
        saving = null;
        isChanged = false;
    }
}
