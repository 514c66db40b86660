namespace Ext.Kiln3D.Cdn;

// The copies on this machine. Beside each lies a small file with the version that it has.
public static partial class WWWFile
{
    private static readonly Lock Storing = new();

    public static string MakeVersionPath(string path) => path + ".ver";

    /// <summary>Null when the file tells no version.</summary>
    public static string? ReadVersion(string versionPath)
    {
        try
        {
            return File.Exists(versionPath) ? File.ReadAllText(versionPath) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static bool VersionExists(string versionPath, string version) => ReadVersion(versionPath) == version;

    /// <summary>The file is there, in that version if one is given.</summary>
    public static bool FileExists(string? filePath, string? version, string? versionPath = null) =>
        File.Exists(filePath) && (version is null || VersionExists(versionPath ?? MakeVersionPath(filePath), version));

    /// <summary>Nothing has to be downloaded before this file can be used.</summary>
    public static bool DownloadPathExists(DownloadPath? path, string? versionPath = null) => path is not null
        && (path.IsBuiltIn ? File.Exists(MakeFileUri.ToPath(path.Locations[0].url)) : FileExists(path.FilePath, path.Version, versionPath));

    public static void RemoveFile(string? filePath, string? versionPath = null)
    {
        if (string.IsNullOrEmpty(filePath))
            return;
        foreach (string path in (ReadOnlySpan<string>)[filePath, versionPath ?? MakeVersionPath(filePath)])
            if (File.Exists(path))
                Storage.Delete(path, null);
    }

    /// <summary>Keeps a file and then its version: one without the other is never taken for valid. Callable from any thread.</summary>
    private static void Store(string filePath, byte[] content, string? version)
    {
        // The same file may come for two loads at once.
        lock (Storing)
        {
            SafeFile.Write(filePath, content);
            if (version is not null)
                File.WriteAllText(MakeVersionPath(filePath), version);
        }
    }
}
