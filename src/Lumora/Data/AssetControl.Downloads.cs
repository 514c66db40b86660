using System.Collections;

namespace Lumora;

// The files that the contents need, which are fetched in one go after the tables. They are only listed yet.
public static partial class AssetControl
{
    /// <summary>What the contents asked for while they opened.</summary>
    public static List<WWWFile.DownloadPath>? DownloadPathList { get; private set; }

    /// <summary>Everything that was listed is on this machine.</summary>
    public static bool IsResourceDownloadComplete { get; set; }

    public static void AddDownloadPath(WWWFile.DownloadPath? path)
    {
        if (path is not null)
            (DownloadPathList ??= []).Add(path);
    }

    public static void ClearDownloadPaths() => DownloadPathList = null;

    private static IEnumerator FilterDownloads(CancellableSignal signal)
    {
        SetProgressRange(1);
        SetSubProgress(1);
        yield return Until.NextFrame;
    }
}
