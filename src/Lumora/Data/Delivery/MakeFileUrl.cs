namespace Lumora;

/// <summary>As <see cref="MakeFileUri"/>, for players: a file address gets the slash of a root too where that is missing.</summary>
public static class MakeFileUrl
{
    private const int FILE_URI_START = 7;

    /// <param name="text">A path or an address.</param>
    /// <param name="isRootSlash">Let the path begin with a slash in any case.</param>
    public static string Rebuild(string? text, bool isRootSlash)
    {
        if (string.IsNullOrEmpty(text) || !MakeFileUri.IsUrl(text))
            return MakeFileUri.Rebuild(text, isRootSlash);
        bool lacksSlash = MakeFileUri.IsFileUri(text) && text.ElementAtOrDefault(FILE_URI_START) != '/';
        return isRootSlash && lacksSlash ? text.Insert(FILE_URI_START, "/") : text;
    }
}
