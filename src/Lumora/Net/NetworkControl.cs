using System.Collections;

namespace Lumora;

/// <summary>
/// Brings the game to its server: finds out where it stands, whether it lets this program in, and what time it is there.
/// What comes of it is told by <see cref="State"/> and <see cref="ServerState"/>; the first scenes act on it.
/// </summary>
public static partial class NetworkControl
{
    public enum STATE
    {
        None,
        CheckServerUrl,
        CheckServerUrlFailed,
        CheckServerUrlExcept,
        CheckServerStatus,
        CheckServerStatusFailed,
        CheckClientIP,
        MaintenanceWebview,
        NeedsAppUpdate,
        Complete,
    }

    public enum SERVER_STATE
    {
        Unknwon,
        Online,
        Maintenance,
        TimeOut,
        Updated,
        Error,
        Failed,
    }

    private const float OPEN_WAIT_TIME = 30, CallSeconds = 15;

    private static FrameTask? opening;

    public static bool IsOpened { get; private set; }

    public static STATE State { get; private set; }

    /// <summary>The server has been asked, whatever it said.</summary>
    public static bool IsDone { get; private set; }

    public static bool IsValid => State == STATE.Complete;

    /// <summary>The opening is over, also when a maintenance or an old program ended it.</summary>
    public static bool IsMaintenanceChecked { get; private set; }

    public static SERVER_STATE ServerState { get; private set; }

    public static int ServerStateErrCode { get; private set; }

    public static string ServerStateErrHttpStatus { get; private set; } = "";

    public static void Open()
    {
        Close();
        IsOpened = true;
        if (Enum.TryParse(AppSettings.Text("network"), out NetworkKind pretended))
            Reachability.Pretended = pretended;
        ApiExceptControl.Open();
        LoginControl.Open();
        opening = CoroutineTaskManager.AddTask(Watch());
    }

    /// <summary>The clock and the player go with the connection.</summary>
    public static void Close()
    {
        IsOpened = IsDone = IsMaintenanceChecked = NeedUpdateTimeControl = CheckDownloadable = false;
        CoroutineTaskManager.RemoveTask(opening);
        opening = null;
        TimeControl.Close();
        UserControl.Close();
        LoginControl.Close();
        ApiExceptControl.Close();
        Client.Close();
        State = STATE.None;
        ServerState = SERVER_STATE.Unknwon;
        ServerStateErrCode = 0;
        ServerStateErrHttpStatus = MaintenanceUrl = "";
        Manifest = new();
    }

    /// <summary>Nobody waits for ever: after half a minute the game offers to start anew.</summary>
    private static IEnumerator Watch()
    {
        double end = Clock.Now + OPEN_WAIT_TIME;
        FrameTask steps = FrameTasks.Start(OnOpen());
        try
        {
            yield return Until.True(() => IsMaintenanceChecked || Clock.Now >= end);
            if (!IsMaintenanceChecked)
                ViewControl.OpenNetworkNotConnectedPopup_OneBtn_Retry(static (_, _) => SystemControl.Reset());
        }
        finally
        {
            steps.Stop();
        }
    }

    private static IEnumerator OnOpen()
    {
        State = STATE.CheckServerUrl;
        if (VersionControl.IsSelectableServer)
        {
            if (ServerSetManager.serverValue < 0)
                ViewControl.OpenSeverPopup(ServerSetManager.Init);
            yield return Until.True(static () => ServerSetManager.serverValue >= 0);
            VersionControl.Redirect((VersionControl.SERVER_TYPE)ServerSetManager.serverValue);
        }
        // The game's own server may still be starting, for which no frame waits.
        yield return Background.Run(static () => LocalServer.Url);
        using (HttpRequest request = new(ManifestAddress))
        {
            yield return request.Send();
            TakeManifest(request);
        }

        bool needsUpdate = State == STATE.NeedsAppUpdate;
        if (Manifest.TesterIp.Length > 0)
            yield return Platform.getClientIP(static (handle, address) =>
            {
                if (handle.isSucceed && Manifest.TesterIp.Contains(address))
                    MaintenanceUrl = "";
            }).setTimer(CallSeconds, -1).setExternalOption(ApiExceptControl.FLAG_IGNORE);
        State = MaintenanceUrl.Length > 0 ? STATE.MaintenanceWebview : needsUpdate ? STATE.NeedsAppUpdate : STATE.CheckClientIP;

        if (State == STATE.CheckClientIP)
        {
            State = STATE.CheckServerStatus;
            if (Client.endpoint.Length == 0)
                (ServerState, ServerStateErrHttpStatus) = (SERVER_STATE.Failed, "vc not found");
            else
                TimeControl.Open(Judge);
            yield return Until.True(static () => ServerState != SERVER_STATE.Unknwon);
            IsDone = true;
        }
        IsMaintenanceChecked = true;
    }

    private static void TakeManifest(HttpRequest request)
    {
        Client.endpoint = "";
        if (!request.IsSucceeded)
        {
            State = STATE.CheckServerUrlFailed;
            DebugX.LogWarning($"The server manifest {request.Url} cannot be had: {request.Error}");
            return;
        }
        try
        {
            Manifest = ServerManifest.Parse(request.AnswerText);
            if (VersionControl.IsSelectableServer)
                ServerSetManager.Redirect(Manifest);
            ApplyManifest();
            if (VersionControl.IsLessVersion(Manifest.ActiveVersion_Android))
                State = STATE.NeedsAppUpdate;
        }
        catch (FormatException fault)
        {
            State = STATE.CheckServerUrlExcept;
            // No address: the first call fails, and that is the verdict.
            Client.endpoint = "except";
            DebugX.LogError($"The server manifest {request.Url} is unreadable: {fault.Message}");
        }
    }

    /// <summary>The question for the time shows how the server is.</summary>
    private static void Judge(NetworkHandler handle)
    {
        State = handle.isSucceed ? STATE.Complete : STATE.CheckServerStatusFailed;
        ServerStateErrCode = handle.isSucceed ? 0 : handle.code;
        ServerStateErrHttpStatus = handle.httpErrorStatus;
        ServerState = handle switch
        {
            { isSucceed: true } => SERVER_STATE.Online,
            { status: NetworkHandler.STATUS.FailedTimeout } => SERVER_STATE.TimeOut,
            { status: NetworkHandler.STATUS.FailedHttp } => SERVER_STATE.Failed,
            { code: ResponseCode.NEED_CLIENT_UPDATE } => SERVER_STATE.Updated,
            { code: ResponseCode.MAINTENANCE } => SERVER_STATE.Maintenance,
            _ => SERVER_STATE.Error,
        };
    }
}
