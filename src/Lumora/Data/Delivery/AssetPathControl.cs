namespace Lumora;

/// <summary>Where the files of the game lie, and how an address in a table becomes a file that can be loaded.</summary>
public static partial class AssetPathControl
{
    // No bulk download takes this scheme: one row without an address must not end it.
    internal const string Nowhere = "none://nowhere/unknwon/data";

    public static WWWFile.DownloadPath ToImagePath(string? url, string folder, string filename, string? suffix = null) =>
        ToPath(WWWFile.TYPE.Texture, url, folder, filename, suffix, ".i.bytes");

    public static WWWFile.DownloadPath ToImageReversePath(string? url, string folder, string filename, string? suffix = null) =>
        ToPath(WWWFile.TYPE.ReverseTexture, url, folder, filename, suffix, ".i.bytes");

    /// <summary>Whoever downloads the movie says that it is one.</summary>
    public static WWWFile.DownloadPath ToVideoReversePath(string? url, string folder, string filename, string? suffix = null) =>
        ToImageReversePath(url, folder, filename, suffix);

    public static WWWFile.DownloadPath ToVideoPath(string? url, string folder, string filename, string? suffix = null) =>
        ToPath(WWWFile.TYPE.Bytes, url, folder, filename, suffix, "v.mp4");

    public static WWWFile.DownloadPath ToSoundPath(string? url, string folder, string filename, string? suffix = null) =>
        ToPath(WWWFile.TYPE.Bytes, url, folder, filename, suffix, ".a.bytes");

    public static WWWFile.DownloadPath ToBinaryPath(string? url, string folder, string filename, string? suffix = null) =>
        ToPath(WWWFile.TYPE.Bytes, url, folder, filename, suffix, ".b.bytes");

    public static WWWFile.DownloadPath ToSeqPath(string? url, string folder, string filename, string? suffix = null) =>
        ToPath(WWWFile.TYPE.Bytes, url, folder, filename, suffix, ".seq");

    public static WWWFile.DownloadPath ToBundlePath(string? url, string folder, string filename, string? suffix = null) =>
        ToPath(WWWFile.TYPE.Bytes, url, folder, filename, suffix, ".bytes");

    /// <summary>The file behind an address of a table. What follows the address's "?" is the version that is kept.</summary>
    /// <param name="type">What it is loaded as.</param>
    /// <param name="url">The address or its number; without one the file can never be loaded.</param>
    /// <param name="folder">Where its copy lies on this machine.</param>
    /// <param name="filename">The copy's name; without one there is no copy.</param>
    /// <param name="suffix">Ends the name.</param>
    /// <param name="ext">Comes after that.</param>
    public static WWWFile.DownloadPath ToPath(WWWFile.TYPE type, string? url, string folder, string? filename, string? suffix, string ext)
    {
        string address = URLsControl.FindUrl(url) is { Length: > 0 } found ? found : Nowhere + ext;
        // What comes with the program needs no copy.
        return string.IsNullOrEmpty(filename) || !MakeFileUri.IsUrl(address)
            ? new(type, address)
            : new(type, address, folder + filename + suffix + ext, UriQuery.ExtractQueryText(address), shared: true);
    }

    /// <summary>The address of another form of a picture: "a.png" becomes "a_s.png" for the suffix "s".</summary>
    public static string ConvertImageURL(string imageURL, string suffix)
    {
        string url = URLsControl.FindUrl(imageURL) ?? "", extension = Path.GetExtension(UriQuery.ExtractHeadText(url))!;
        if (!extension.Contains("png"))
            DebugX.LogError("ImgaeURL extension is not contain png ( {0} )", url);
        int end = UriQuery.ExtractHeadText(url)!.Length - extension.Length;
        return $"{url[..end]}_{suffix}{url[end..]}".Replace('\\', '/');
    }
}
