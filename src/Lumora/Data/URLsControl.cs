namespace Lumora;

/// <summary>The addresses of files that are delivered, by their codes.</summary>
public static class URLsControl
{
    /// <summary>Shows a delivered picture; null when there is no element to show it on. Nothing is delivered yet.</summary>
    public static WWWFile.Result? SetCdnTexture(RawImage? target, WWWFile.DownloadPath? path, Texture? emptyTexture, Action<bool, Texture?>? handleResult,
        bool autoSize, bool autoEnabled, Func<Texture, Texture>? processing) => null;
}
