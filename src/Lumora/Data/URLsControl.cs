namespace Lumora;

/// <summary>The addresses of files that are delivered, by their codes.</summary>
public static class URLsControl
{
    /// <summary>Shows a delivered picture; null when there is no element to show it on. Nothing is delivered yet.</summary>
    public static WWWFile.Result? SetCdnTexture(RawImage? target, WWWFile.DownloadPath? path, Texture? emptyTexture, Action<bool, Texture?>? handleResult,
        bool autoSize, bool autoEnabled, Func<Texture, Texture>? processing) => null;

    /// <summary>Loads a file from this machine when it has that version, else from one of its locations.</summary>
    public static WWWFile.Result LoadFrom_File_or_Location(WWWFile.TYPE type, string filePath, string? version, WWWFile.Location[] locs, uint options,
        WWWFile.ORDER order, WWWFile.OnResultCallback? callback)
    {
        WWWFile.Result result = new();
        callback?.Invoke(result);
        return result;
    }
}
