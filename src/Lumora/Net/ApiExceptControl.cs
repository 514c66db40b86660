namespace Lumora;

/// <summary>
/// Where calls go that failed. What a feature can deal with goes back to it; for the rest the player is asked, or the
/// game starts anew. Until the question is answered no other call leaves.
/// </summary>
public static class ApiExceptControl
{
    /// <summary>For <see cref="NetworkHandler.setExternalOption"/>: the caller deals with every failure itself.</summary>
    public const int FLAG_IGNORE = 1;

    /// <summary>The same for a token that is no longer valid: a call that belongs to the renewal must not wait for it.</summary>
    public const int FLAG_KEEP_TOKEN = 2;

    /// <summary>As <see cref="IsOptional"/> for all calls.</summary>
    public const int FLAG_OPTIONAL = 4;

    private const int RenewalFailed = -1000;

    private static readonly List<NetworkHandler> waitingForToken = [];

    public static bool IsOpened { get; private set; }

    /// <summary>The game can go on without what is asked for now: a failure that nobody knows is told to the caller, not to the player.</summary>
    public static bool IsOptional { get; set; }

    /// <summary>Logs in once more and tells how it went.</summary>
    internal static Action<Action<int>> Renew { get; set; } = LoginControl.UpdateAccessToken;

    public static void Open()
    {
        Close();
        IsOpened = true;
        Client.registExceptionHandler(Except);
    }

    public static void Close()
    {
        waitingForToken.Clear();
        if (!IsOpened)
            return;
        IsOpened = IsOptional = false;
        Client.unregistExceptionHandler(Except);
    }

    public static void Except(NetworkHandler handle)
    {
        int code = handle.code;
        bool isOptional = IsOptional || (handle.externalOptionFlag & FLAG_OPTIONAL) != 0;
        if (code >= 0 || (handle.externalOptionFlag & FLAG_IGNORE) != 0)
        {
            handle.Answer();
            return;
        }
        DebugX.LogWarning("REQUSET IS NOT OK! Class : {0} / Method : {1} / Code : {2}", handle.request.clazz, handle.request.method, code);
        switch (code)
        {
            // The server can save nothing.
            case -32002 or ResponseCode.SERVER_EXCEPTION when !isOptional && AppFolders.IsFull:
                ViewControl.OpenClientStorageErrorPopup(code, RetryOrRestart(handle), null, canLeave: true);
                break;
            case -32004 or -32003 or -30002 or -1004 when !isOptional:
                ViewControl.OpenNetworkFailedPopup(code, RetryOrRestart(handle), null);
                break;
            case -32002 when !isOptional:
                ViewControl.OpenHttpErrorPopup(handle.httpErrorStatus, RetryOrRestart(handle));
                break;
            case ResponseCode.ACCESSTOKEN_EXPIRED:
                RenewToken(handle);
                break;
            case ResponseCode.DUPLICATE_LOGIN:
                ViewControl.OpenDuplicateLoginPopup(WrappedCallback(static (_, _) =>
                {
                    if (!LoginControl.IsGuest)
                        LoginControl.ClearAccount(deleteVexaAccountData: true);
                    SystemControl.Reset();
                }));
                break;
            case -3011 or -3012:
                ViewControl.OpenLoginRestriction(handle, WrappedCallback(static (_, _) => SystemControl.Quit()));
                break;
            case ResponseCode.NEED_ASSET_UPDATE:
                ViewControl.OpenAssetDataUpdatedPopup(WrappedCallback(Restart));
                break;
            case ResponseCode.NEED_CLIENT_UPDATE:
                ViewControl.OpenClientUpdatedPopup();
                break;
            case ResponseCode.MAINTENANCE when NetworkControl.MaintenanceUrl.Length > 0:
                NetworkControl.OpenMaintenanceNoticeURL();
                break;
            case ResponseCode.MAINTENANCE:
                ViewControl.OpenServerMainternancePopup(WrappedCallback(Restart));
                break;
            case var _ when isOptional || IsForCaller(code):
                handle.Answer();
                break;
            default:
                Except(code, null);
                break;
        }
    }

    /// <summary>Says that nothing can be done about a failure.</summary>
    /// <param name="code">0 for that of the last call that failed.</param>
    /// <param name="customCallback">Follows in place of a new start.</param>
    public static void Except(int code, Action? customCallback) =>
        ViewControl.OpenNetworkIrreducibleFailedPopup(code == 0 ? NetworkHandler.lastErrorCode : code,
            WrappedCallback((_, _) => (customCallback ?? SystemControl.Reset)()), null);

    /// <summary>Holds all calls back from now on, until the popup is answered and its own callback has run.</summary>
    public static Popup.OnResultCallback WrappedCallback(Popup.OnResultCallback? callback)
    {
        Client.pause(true);
        return (popup, result) =>
        {
            try
            {
                callback?.Invoke(popup, result);
            }
            finally
            {
                Client.pause(false);
            }
        };
    }

    /// <summary>What features know how to answer: too little money, a full inventory, a season that is over.</summary>
    internal static bool IsForCaller(int code) => code is
        >= -15006 and <= -15001
        or -14015 or -14008 or -14007 or -14006 or -14003
        or >= -13003 and <= -13000
        or >= -12010 and <= -12008
        or >= -11003 and <= -11001
        or -10002 or -10001
        or -9014 or -9008 or -9007 or -9005 or -9004 or -9002 or -9001 or -9000
        or -8026 or -8013 or -8011 or -8008
        or -7019 or -7013 or -7012 or -7010 or -7002
        or >= -6056 and <= -6050 or -6038 or -6032 or -6031
        or -6018 or -6011 or -6009 or -6007 or -6006 or -6004 or -6002 or -6001
        or >= -5116 and <= -5105 or -5007 or -5006 or -5002 or -5001 or -5000
        or >= -3127 and <= -3123 or >= -3120 and <= -3100
        or -3008 or -3006 or -3002 or -3001;

    /// <summary>
    /// The call may hold what the player has just done: only who asks for the title gives that up. Whatever else closes the question tries again.
    /// </summary>
    private static Popup.OnResultCallback RetryOrRestart(NetworkHandler handle) => WrappedCallback((popup, result) =>
    {
        // Without a popup nobody was asked, and it would be tried for ever.
        if (popup is null || result is { isUserAction: true, isOk: false, isX: false })
        {
            SystemControl.Reset();
            return;
        }
        // Whoever called may have switched nothing on, and would switch nothing off.
        LoadingIndicator.While(handle);
        Client.requestRetry(handle);
    });

    private static void Restart(Popup? popup, Popup.Result result) => SystemControl.Reset();

    /// <summary>Logs in again and repeats the call. Others whose token has run out meanwhile wait for the same login.</summary>
    private static void RenewToken(NetworkHandler handle)
    {
        if (!handle.HasToken || (handle.externalOptionFlag & FLAG_KEEP_TOKEN) != 0)
        {
            handle.Answer();
            return;
        }
        // It was on its way while another call brought the new token.
        if (handle.accessToken != Client.accessToken)
        {
            handle.UseNewToken();
            Client.requestRetry(handle);
            return;
        }
        waitingForToken.Add(handle);
        if (waitingForToken.Count == 1)
            Renew(OnRenewed);
    }

    private static void OnRenewed(int result)
    {
        // A server that refuses its own new tokens would be asked for ever.
        if (result == RenewalFailed || waitingForToken.Exists(static call => call.HasNewToken))
        {
            waitingForToken.Clear();
            LoadingIndicator.Complete();
            ViewControl.OpenLocalePopup(PopupCodes.LOGIN_EXPIRED, static _ => SystemControl.Reset());
            return;
        }
        waitingForToken.ForEach(static call => call.UseNewToken());
        Client.requestRetry([.. waitingForToken]);
        waitingForToken.Clear();
    }
}
