namespace Ext.String;

/// <summary>Makes file addresses of paths and leaves alone what is an address already.</summary>
public static class MakeFileUri
{
    private const string FileStart = "file://";
    private const string ApkStart = "jar:";

    /// <param name="text">A path or an address.</param>
    /// <param name="isRootSlash">Let the path begin with a slash in any case.</param>
    public static string Rebuild(string? text, bool isRootSlash)
    {
        if (string.IsNullOrEmpty(text))
            return isRootSlash ? "file:///" : FileStart;
        if (IsUrl(text))
        {
            global::Kiln.Log.Info("MAKE_FILE_URI_TO#1:" + text);
            return text;
        }
        if (!isRootSlash)
            return FileStart + text;
        if (IsExistWindowsDriver(text, out int driverNameIdx, out _))
            text = text[driverNameIdx..];
        return FileStart + (text[0] == '/' ? "" : "/") + text;
    }

    /// <summary>The way back.</summary>
    public static string ToPath(string uri)
    {
        IsExistScheme(uri, out int next);
        string path = uri[next..];
        return IsExistWindowsDriver(path, out int drive, out _) ? path[drive..] : path;
    }

    public static string RebuildForWin32_fopen(string? text) => Rebuild(text, false);

    public static bool IsFileUri(string text) => text.StartsWith(FileStart, StringComparison.OrdinalIgnoreCase);

    public static bool IsApkUri(string text) => text.StartsWith(ApkStart, StringComparison.OrdinalIgnoreCase);

    /// <param name="text">A path or an address.</param>
    /// <param name="next">Where the text goes on behind the scheme.</param>
    public static bool IsExistScheme(string text, out int next)
    {
        int separator = text.IndexOf("://", StringComparison.Ordinal);
        next = IsFileUri(text) ? FileStart.Length : IsApkUri(text) ? ApkStart.Length : separator is >= 0 and < 10 ? separator + 3 : 0;
        return next > 0;
    }

    public static bool IsUrl(string text) => IsExistScheme(text, out _);

    /// <summary>True for a path with a drive letter, as in "/C:/x" or "C:\x".</summary>
    public static bool IsExistWindowsDriver(string text, out int driverNameIdx, out int next)
    {
        text = text.Replace('\\', '/');
        int colon = text.IndexOf(":/", StringComparison.Ordinal);
        bool found = colon is >= 1 and < 10 && colon + 2 < text.Length && text[colon + 2] != '/';
        next = found ? colon + 2 : 0;
        driverNameIdx = found ? text.LastIndexOf('/', colon) + 1 : 0;
        return found;
    }
}
