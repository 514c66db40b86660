using System.Text;
using System.Text.Json;

namespace Lumora.Server;

/// <summary>What the server remembers of the worlds that it has made. A file that is damaged counts as empty.</summary>
internal static class KeptFile
{
    public static T Read<T>(string path) where T : new()
    {
        try
        {
            return File.Exists(path) ? Json.Read<T>(File.ReadAllText(path)) ?? new() : new();
        }
        catch (JsonException fault)
        {
            SafeFile.SetAside(path, fault);
            return new();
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
