using System.Collections;
using System.Globalization;

namespace Lumora;

// The files that the contents need, which are fetched in one go after the tables: listed while the contents open,
// without those that are here already, and the smallest first.
public static partial class AssetControl
{
    /// <summary>Of more than this share of a mebibyte the player is asked.</summary>
    private const float FreeSize = 0.1f;

    private const int ConsentPopup = 53;

    /// <summary>So long a frame may work on the list.</summary>
    private const double SliceSeconds = 0.034;

    private const float LookSeconds = 0.1f;

    private static FrameTask? bulkDownload;

    /// <summary>What the contents asked for while they opened, then what has to be fetched of it.</summary>
    public static List<WWWFile.DownloadPath>? DownloadPathList { get; private set; }

    /// <summary>Bytes of all that has to be fetched, as far as their sizes are known.</summary>
    public static long DownloadedSize { get; private set; }

    /// <summary>Everything that was listed is on this machine.</summary>
    public static bool IsResourceDownloadComplete { get; set; }

    private static bool IsConfirmedDownload { get; set; }

    public static void AddDownloadPath(WWWFile.DownloadPath? path)
    {
        if (path is null)
            return;
        URLsControl.Resolve(path);
        (DownloadPathList ??= []).Add(path);
    }

    public static void ClearDownloadPaths() => DownloadPathList = null;

    /// <summary>Only files from the web are fetched.</summary>
    public static bool DownloadUrlChecker(string? url)
    {
        string scheme = url?.IndexOf(':') is { } end and >= 0 ? url[..end] : "";
        return scheme.StartsWith("http", StringComparison.OrdinalIgnoreCase) || scheme.StartsWith("ftp", StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Fetches all that was listed, once the player agrees; <see cref="State"/> tells how it goes.</summary>
    public static void StartResourceDownload(CancellableSignal? signal = null)
    {
        StopResourceDownload();
        bulkDownload = CoroutineTaskManager.AddTask(ResourceDownload(signal));
    }

    public static void StopResourceDownload() => CoroutineTaskManager.RemoveTask(bulkDownload);

    /// <summary>Asks the player; a no leads to <see cref="STATE.RejectDownload"/>, from where he can be asked again.</summary>
    public static void OnDownloadConfirm()
    {
        IsConfirmedDownload = false;
        LoadingIndicator.Complete();
        ViewControl.OpenLocalePopup(ConsentPopup, TellSize(LocaleControl.GetString(ConsentPopup, LocaleType.Message, 0), DownloadedSize), isOk =>
        {
            IsConfirmedDownload = isOk;
            if (!isOk)
                State = STATE.RejectDownload;
        });
    }

    private static void CloseDownloads()
    {
        StopResourceDownload();
        ClearDownloadPaths();
        (bulkDownload, DownloadedSize, IsConfirmedDownload, IsResourceDownloadComplete) = (null, 0, false, false);
    }

    /// <summary>Puts a size, in mebibytes, into a text with a "{0}".</summary>
    internal static string TellSize(string text, long bytes) => string.Format(CultureInfo.InvariantCulture, text.Replace("{0}", "{0:F1}"), ToMebibytes(bytes));

    private static float ToMebibytes(long bytes) => bytes / 1024f / 1024f;

    private static IEnumerator FilterDownloadPathList(CancellableSignal signal)
    {
        SetProgressRange(1);
        List<WWWFile.DownloadPath> all = DownloadPathList ?? [];
        List<(WWWFile.DownloadPath Path, long Size)> missing = [];
        HashSet<string> seen = [];
        double sliceEnd = Clock.Now + SliceSeconds;
        for (int i = 0; i < all.Count; i++)
        {
            WWWFile.DownloadPath path = all[i];
            if (!path.IsBuiltIn && path.CheckStatus(path.Url.RemoveInPlaceCharArray(), DownloadUrlChecker, seen) == WWWFile.DownloadPath.STATUS.NotInstalled)
                missing.Add((path, URLsControl.GetFileSize(path)));
            if (Clock.Now < sliceEnd)
                continue;
            SetSubProgress((float)i / all.Count);
            yield return Until.NextFrame;
            sliceEnd = Clock.Now + SliceSeconds;
        }
        DownloadedSize = missing.Sum(static it => it.Size);
        DownloadPathList = [.. missing.OrderBy(static it => it.Size).Select(static it => it.Path)];
        SetSubProgress(1);
        yield return Until.NextFrame;
    }

    private static IEnumerator ResourceDownload(CancellableSignal? signal)
    {
        IsConfirmedDownload = true;
        if (ToMebibytes(DownloadedSize) > FreeSize)
            OnDownloadConfirm();
        while (!IsConfirmedDownload)
        {
            yield return Until.RealSeconds(LookSeconds);
            if (CancellableSignal.IsCanceled(signal))
                yield break;
        }
        while (DownloadedSize > 0 && !NetworkStatusCheck.CheckStatus())
            yield return new PopupAnswer(ViewControl.OpenNetworkNotConnectedPopup_OneBtn_Retry);

        ClearProgress();
        SetProgressRange(1);
        State = STATE.Download;
        WWWFileWaiting batch = new();
        foreach (object? wait in QueueDownloads(batch))
        {
            yield return wait;
            if (!CancellableSignal.IsCanceled(signal))
                continue;
            batch.Cancel(isValueCancel: false);
            yield break;
        }
        if (batch.HasFailed)
        {
            // What is under way may end: the next time there is less to fetch.
            batch.Cancel(isValueCancel: false);
            State = STATE.Except;
            yield break;
        }
        ClearDownloadPaths();

        // The bar glides to its end.
        for (int frames = 30 - (int)(15 * Progress), i = 0; i <= frames; i++)
        {
            SetSubProgress((float)i / frames);
            yield return Until.NextFrame;
            if (CancellableSignal.IsCanceled(signal))
                yield break;
        }
        IsResourceDownloadComplete = true;
        InstalledAssetVersion = Client.assetVersion;
        State = STATE.Done;
        VideoControl.Instance?.SetDefaultURI();
    }

    /// <summary>Starts all downloads and watches them until they have ended, or one has failed.</summary>
    private static IEnumerable QueueDownloads(WWWFileWaiting batch)
    {
        double sliceEnd = Clock.Now + SliceSeconds;
        foreach (WWWFile.DownloadPath path in DownloadPathList ?? [])
        {
            IsDownloading = true;
            while (IsRequireTryDownload)
                yield return Until.NextFrame;
            if (path.Version is null)
                DebugX.LogWarning($"{path.Url} has no version and is fetched at each login");
            WWWFile.TYPE type = path.Type is WWWFile.TYPE.ReverseVideo or WWWFile.TYPE.ReverseTexture ? path.Type : WWWFile.TYPE.Bytes;
            batch.Add(URLsControl.LoadFrom_File_or_Location(type, path.FilePath, path.Version,
                WWWFile.Location.CreateNet(path.Url, noSave: path.Version is null),
                DownloadOptions, WWWFile.ORDER.Default, LogFailure));
            if (Clock.Now < sliceEnd)
                continue;
            yield return Until.NextFrame;
            sliceEnd = Clock.Now + SliceSeconds;
        }
        for (batch.Start(); !batch.IsDone && !batch.HasFailed;)
        {
            SetSubProgress(batch.Progress);
            yield return Until.RealSeconds(LookSeconds);
        }
    }
}
