using System.Text;
using System.Text.Json;

namespace Lumora.Server;

/// <summary>What the server remembers of the worlds that it has made, by names or numbers. What is damaged counts as forgotten.</summary>
internal static class KeptFile
{
    public static Dictionary<K, V> Read<K, V>(string path) where K : notnull where V : class
    {
        try
        {
            Dictionary<K, V?> known = File.Exists(path) ? Json.Read<Dictionary<K, V?>>(File.ReadAllText(path)) ?? [] : [];
            return known.Where(static it => it.Value is not null).ToDictionary(static it => it.Key, static it => it.Value!);
        }
        catch (JsonException fault)
        {
            SafeFile.SetAside(path, fault);
            return [];
        }
    }

    /// <summary>Without it the world can still be played: where there is no room for it, it is only forgotten.</summary>
    public static void Write<T>(string path, T content)
    {
        try
        {
            SafeFile.Write(path, Encoding.UTF8.GetBytes(Json.Write(content)));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} cannot be written: {fault.Message}");
        }
    }
}
