namespace Lumora;

/// <summary>A picture that is loaded, or one that came with the game.</summary>
public readonly record struct TexturePath(WWWFile.DownloadPath? downloadPath, Texture? rawTexture = null)
{
    public static implicit operator TexturePath(WWWFile.DownloadPath? path) => new(path);

    public string? Url => downloadPath?.Url;

    public string? FilePath => downloadPath?.FilePath;

    /// <summary>Shown when nothing can be loaded.</summary>
    public Texture? DefaultTexture => rawTexture;
}
