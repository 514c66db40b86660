namespace Lumora;

/// <summary>The emblem of a group of artists.</summary>
public sealed class EmblemInfo
{
    public WWWFile.DownloadPath? DownloadPath { get; init; }
}
