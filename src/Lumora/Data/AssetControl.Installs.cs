using System.Collections;

namespace Lumora;

// Files that are fetched when the player wants them: all of one song, of one pack, of the pictures of one screen.
public static partial class AssetControl
{
    /// <param name="progress">0 to 1.</param>
    public delegate void DownloadCallback(float progress, bool isDone, bool isFailed);

    private const uint DownloadOptions = WWWFile.OPTION_SAVE_ONLY | WWWFile.OPTION_AUTO_DELETE | WWWFile.OPTION_PROGRESS;

    /// <summary>Adds a file to those that a screen gets ready, if it has one.</summary>
    public static void AddPathSafe(List<WWWFile.DownloadPath>? list, WWWFile.DownloadPath? path)
    {
        if (path is not null)
            list?.Add(path);
    }

    /// <summary>Gets pictures ready, so that they show at once. Those that cannot be loaded hold nobody up.</summary>
    public static void PreloadTexture(IEnumerable<WWWFile.DownloadPath?> paths, Action? callback)
    {
        WWWFileWaiting pictures = new() { Callback = _ => callback?.Invoke() };
        foreach (WWWFile.DownloadPath path in paths.OfType<WWWFile.DownloadPath>().Where(static path => path.HasAddress))
            pictures.Add(WWWManaged.GetCdnTexture(path, null));
        pictures.Start();
    }

    /// <summary>Picture, sound and charts of one song.</summary>
    public static CancellableSignal DownloadMusic(MusicControl.Data data, DownloadCallback? callback) => Download(data.Files, WWWFile.TYPE.Bytes, callback);

    public static CancellableSignal DownloadArtistPack(ArtistPackDataControl.Data data, DownloadCallback? callback) =>
        Download(data.Files, WWWFile.TYPE.Bytes, callback);

    public static CancellableSignal DownloadLiveTheme(List<WWWFile.DownloadPath> pathList, DownloadCallback? callback) =>
        Download(pathList, WWWFile.TYPE.ReverseVideo, callback);

    public static CancellableSignal Download3DCardResources(List<WWWFile.DownloadPath> pathList, DownloadCallback? callback) =>
        Download(pathList, WWWFile.TYPE.Bytes, callback);

    /// <summary>Sees to it that all these files are on this machine. The callback hears of it each frame; one file that fails ends it.</summary>
    /// <param name="type">What they are kept as.</param>
    /// <returns>Ends the download, of which nobody hears any more then. It ends with the static data too.</returns>
    public static CancellableSignal Download(IEnumerable<WWWFile.DownloadPath?> paths, WWWFile.TYPE type, DownloadCallback? callback)
    {
        CancellableSignal signal = new(static () => !IsOpened);
        CoroutineTaskManager.AddTask(OnDownload([.. paths.OfType<WWWFile.DownloadPath>()], type, signal, callback));
        return signal;
    }

    private static IEnumerator OnDownload(WWWFile.DownloadPath[] paths, WWWFile.TYPE type, CancellableSignal signal, DownloadCallback? callback)
    {
        WWWFileWaiting batch = new();
        foreach (WWWFile.DownloadPath path in paths)
            batch.Add(URLsControl.LoadFrom_File_or_Location(path.Type == WWWFile.TYPE.ReverseTexture ? path.Type : type, path.FilePath, path.Version,
                path.Locations, DownloadOptions, WWWFile.ORDER.Default, LogFailure));
        batch.Start();
        while (!CancellableSignal.IsCanceled(signal))
        {
            bool hasFailed = batch.HasFailed, isDone = hasFailed || batch.IsDone;
            if (hasFailed)
                batch.Cancel(isValueCancel: true);
            callback?.Invoke(batch.Progress, isDone, hasFailed);
            if (isDone)
                yield break;
            yield return Until.NextFrame;
        }
        batch.Cancel(isValueCancel: true);
    }

    private static void LogFailure(WWWFile.Result load)
    {
        if (!load.Value.IsSucceed)
            DebugX.LogWarning($"DOWNLOAD_FAILED:{load.Value.Except}, ERR:{load.Value.Error}, URL:{load.Value.Url}, FILE:{load.Value.FilePath}");
    }
}
