using System.Security.Cryptography;
using System.Text.Json;

namespace Kiln;

/// <summary>Writes files so that whoever reads them finds the old content or the new one, never a half.</summary>
public static class SafeFile
{
    private const int PatienceMs = 200;

    /// <param name="path">The file; missing folders are made.</param>
    /// <param name="content">All of its new content.</param>
    /// <param name="isPrivate">Nobody but the user may read it.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool isPrivate = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string temporary = path + ".tmp";
        // An older one might have been made with other rights.
        File.Delete(temporary);
        FileStreamOptions options = new() { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (isPrivate && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (FileStream stream = new(temporary, options))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }
        File.Move(temporary, path, overwrite: true);
    }

    /// <summary>Null for a file that is missing or damaged.</summary>
    /// <param name="path">A damaged one is set aside.</param>
    /// <param name="parse">What its content means; throws where that is damaged.</param>
    /// <param name="fault">Why a file that may be sound cannot be opened just now: whoever goes on without it must not write over it.</param>
    /// <param name="isReplaceable">The player gets anew what it holds, so one that belongs to somebody else is set aside, too.</param>
    internal static T? Read<T>(string path, Func<byte[], T?> parse, ref Exception? fault, bool isReplaceable = false) where T : class
    {
        try
        {
            return File.Exists(path) ? ReadPatiently(path, parse) : null;
        }
        catch (UnauthorizedAccessException denial) when (isReplaceable)
        {
            SetAside(path, denial);
            if (File.Exists(path))
                fault ??= denial;
            return null;
        }
        catch (Exception second) when (second is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} cannot be opened: {second.Message}");
            fault ??= second;
            return null;
        }
        catch (Exception damage) when (damage is JsonException or InvalidOperationException or CryptographicException)
        {
            SetAside(path, damage);
            return null;
        }
    }

    /// <summary>Access may be denied for a moment only, such as while another program looks at the file.</summary>
    private static T? ReadPatiently<T>(string path, Func<byte[], T?> parse)
    {
        try
        {
            return parse(File.ReadAllBytes(path));
        }
        catch (UnauthorizedAccessException)
        {
            Thread.Sleep(PatienceMs);
            return parse(File.ReadAllBytes(path));
        }
    }

    /// <summary>Takes a damaged file out of the way without losing it, with one line in the log.</summary>
    public static void SetAside(string path, Exception fault)
    {
        string aside = path + ".damaged";
        try
        {
            File.Move(path, aside, overwrite: true);
            Log.Error($"{path} cannot be read and lies now at {aside}: {fault.Message}");
        }
        catch (Exception second) when (second is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} cannot be read: {fault.Message}");
        }
    }
}
