using System.Collections;
using System.Text;
using System.Text.Json;

namespace Lumora;

/// <summary>
/// The static data of a login: the tables that describe songs, cards, shops and texts, the controls that read them, and
/// the files that belong to them. Its opening is a road of four phases, which the title watches.
/// </summary>
public static partial class AssetControl
{
    /// <summary>How far the opening has come.</summary>
    public enum STATE
    {
        None,
        Network,
        OpenStorage,
        OpenContents,
        RejectDownload,
        Download,
        Done,
        Except,
        UpdatedClientVersion,
    }

    private const string InstalledVersionKey = "ver_asset_i";

    private static CancellableSignal? opening;
    private static FrameTask? road;
    private static float progressBegin, progressEnd;

    public static bool IsOpened { get; private set; }

    /// <summary>Whoever acts on <see cref="STATE.Done"/> takes it back to <see cref="STATE.None"/>.</summary>
    public static STATE State { get; set; }

    /// <summary>0 to 1; it never runs back within an opening.</summary>
    public static float Progress { get; private set; }

    /// <summary>Downloads wait until <see cref="TryDownload"/> allows them.</summary>
    public static bool IsRequireTryDownload { get; private set; }

    /// <summary>Something has to come over the network.</summary>
    public static bool IsDownloading { get; private set; }

    /// <summary>The player was sent back to the title and finds everything open.</summary>
    public static bool IsReturnTitle { get; set; }

    /// <summary>The data manifest of this login.</summary>
    public static AssetContext? Bundle { get; set; }

    /// <summary>The version of the data whose files are all on this machine.</summary>
    public static int InstalledAssetVersion
    {
        get => Prefs.GetInt(InstalledVersionKey);
        set => Prefs.SetInt(InstalledVersionKey, value);
    }

    /// <summary>The server has other data than those whose files are here.</summary>
    public static bool IsUpdating => Client.assetVersion != InstalledAssetVersion;

    private static string BundlePath => PATH_FOLDER_DATA + "a.json";

    /// <summary>Opens everything anew; <see cref="State"/> tells how it goes.</summary>
    /// <param name="requireTryDownload">Nothing is downloaded before the player allows it.</param>
    public static void Open(bool requireTryDownload)
    {
        Close();
        IsOpened = true;
        IsRequireTryDownload = requireTryDownload;
        IsResourceDownloadComplete = IsReturnTitle = false;
        CleanUpFiles();
        opening = new();
        road = CoroutineTaskManager.AddTask(Open(opening));
    }

    public static void Close()
    {
        State = STATE.None;
        CloseDownloads();
        IsOpened = IsRequireTryDownload = IsDownloading = false;
        CancellableSignal.Cancel(opening);
        CoroutineTaskManager.RemoveTask(road);
        (opening, road) = (null, null);
        CloseAssetContents();
        CloseAssetStorages();
        ClearProgress();
        Bundle = null;
        IsUpdateNoticeLoaded = false;
        CdnAddress = AssetPathControl.Nowhere;
        WWWFile.DownloadPath.ClearShared();
    }

    /// <summary>The player agrees: whatever waits for it is downloaded.</summary>
    public static void TryDownload() => IsRequireTryDownload = false;

    private static IEnumerator Open(CancellableSignal signal)
    {
        foreach (Func<CancellableSignal, IEnumerator> phase in new[] { OpenBundle, OnOpenStorage, OnOpenContents, FilterDownloadPathList })
        {
            IEnumerator steps = phase(signal);
            while (Advance(steps, signal))
                yield return steps.Current;
            if (CancellableSignal.IsCanceled(signal))
                yield break;
        }
        State = STATE.Done;
    }

    private static bool Advance(IEnumerator steps, CancellableSignal signal)
    {
        try
        {
            return !CancellableSignal.IsCanceled(signal) && steps.MoveNext();
        }
        catch (Exception fault)
        {
            DebugX.LogError($"The static data cannot be opened: {fault}");
            Fail(signal);
            return false;
        }
    }

    private static void Fail(CancellableSignal signal)
    {
        CancellableSignal.Cancel(signal);
        State = STATE.Except;
    }

    /// <summary>Fetches the data manifest. A server that sends none means the one that it sent before.</summary>
    private static IEnumerator OpenBundle(CancellableSignal signal)
    {
        SetProgressRange(0.01f);
        State = STATE.Network;
        bool isAnswered = false;
        Platform.checkAssetBundle((handler, bundle) =>
        {
            // An opening that was given up may still get its answer.
            if (CancellableSignal.IsCanceled(signal))
                return false;
            isAnswered = handler.isSucceed && (bundle is null || (bundle.context is not null && TryKeep(bundle)));
            if (!isAnswered)
                Fail(signal);
            Bundle = bundle;
            return isAnswered;
        });
        while (!isAnswered)
            yield return Until.NextFrame;
        if ((Bundle ??= ReadKept()) is not null)
            yield break;
        // Asked with this version, the server sends it whatever happens.
        Client.assetVersion = 0;
        Fail(signal);
    }

    private static bool TryKeep(AssetContext bundle)
    {
        try
        {
            SafeFile.Write(BundlePath, Encoding.UTF8.GetBytes(Json.Write(bundle)));
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            DebugX.LogError($"The data manifest cannot be kept: {fault.Message}");
            return false;
        }
    }

    private static AssetContext? ReadKept()
    {
        try
        {
            return Json.Read<AssetContext>(File.ReadAllText(BundlePath)) is { context: not null } kept ? kept : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or JsonException)
        {
            DebugX.LogError($"The data manifest of the last time is unreadable: {fault.Message}");
            return null;
        }
    }

    /// <summary>Begins the next phase, which takes the bar to this point.</summary>
    private static void SetProgressRange(float end)
    {
        Progress = progressBegin = progressEnd;
        progressEnd = end;
    }

    /// <summary>How much of the phase is done, 0 to 1.</summary>
    private static void SetSubProgress(float t) =>
        Progress = Math.Max(Progress, progressBegin + (progressEnd - progressBegin) * Math.Clamp(t, 0, 1));

    private static void ClearProgress() => Progress = progressBegin = progressEnd = 0;
}
