using System.Globalization;

namespace com.vexmoor.project.app.control;

// Errors of network, server and login. What follows is up to whoever opens them.
public static partial class ViewControl
{
    private const int LoginRestricted = -3011;

    public static Popup? OpenNetworkNotConnectedPopup(Popup.OnResultCallback? callback)
        => Error(Texts(122001001, 122002001, 122003001, 122004001, 122004002), callback);

    public static Popup? OpenNetworkNotConnectedPopup_OneBtn_OK(Popup.OnResultCallback? callback)
        => Error(Texts(122001001, 122001002, 122001003, 122104001), callback);

    public static Popup? OpenNetworkNotConnectedPopup_OneBtn_Retry(Popup.OnResultCallback? callback)
        => Error(Texts(122001001, 122002001, 122003001, 122004001), callback);

    public static Popup? OpenNetworkNotConnectedIrreduciblePopup(Popup.OnResultCallback? callback)
        => Error(Texts(122001001, 122002001, 122003001, 122004002), callback);

    /// <summary>Confirm means: try again.</summary>
    public static Popup? OpenNetworkFailedPopup(int code, Popup.OnResultCallback? callback, string? comment)
    {
        Report("NetworkError", code);
        return Error(Texts(121801001, 121802001, 121303001, 121304001, 121304004), callback, Detail(code, comment));
    }

    public static Popup? OpenNetworkIrreducibleFailedPopup(int code, Popup.OnResultCallback? callback, string? comment)
    {
        Report("ServerError", code);
        return Error(Texts(121801001, 121802001, 121303002, 121304001), callback, Detail(code, comment));
    }

    public static Popup? OpenHttpErrorPopup(object? status, Popup.OnResultCallback? callback)
        => Error(Texts(121801001, 121802001, 121303001, 121304001, 121304004), callback, $"(HTTP STATUS:{status})");

    public static Popup? OpenHttpIrreducibleErrorPopup(object? status, Popup.OnResultCallback? callback)
        => Error(Texts(121801001, 121802001, 121303002, 121304001), callback, $"(HTTP STATUS:{status})");

    /// <param name="code">0 when no call has failed.</param>
    /// <param name="callback">Runs then.</param>
    /// <param name="comment">Goes below the code.</param>
    /// <param name="canLeave">Confirm means: try again. A second button leads to the title, should there never be room.</param>
    public static Popup? OpenClientStorageErrorPopup(int code, Popup.OnResultCallback? callback, string? comment, bool canLeave = false)
        => Error(Texts(121901001, 121902001, 121903001, 121904001, canLeave ? 121304004 : 0), callback, code == 0 ? null : Detail(code, comment));

    public static Popup? OpenGetDataFailedPopup(int code, Action? callback, string? comment)
        => Error(Texts(126101001, 126102001, 126103001, 126104001), Then(callback), Detail(code, comment));

    public static Popup? OpenLoginSessionExpiredPopup(int code, Action? callback, string? comment)
        => Error(Texts(126121001, 126122001, 126123001, 126124001), Then(callback), Detail(code, comment));

    /// <summary>The server does not let this player in, and says why in its first sentence.</summary>
    public static Popup? OpenLoginRestriction(NetworkHandler handle, Popup.OnResultCallback? callback)
    {
        Popup.Params p = Texts(120601001, 40104023, handle.code == LoginRestricted ? 40104021 : 40104022, 40104024);
        string reason = handle.response?.result?.ToString() ?? "";
        p.message = string.Format(CultureInfo.CurrentCulture, p.message!, reason.Split('.')[0]);
        return Error(p, callback);
    }

    public static Popup? OpenDuplicateLoginPopup(Popup.OnResultCallback? callback)
        => Error(Texts(120601001, 120602001, 120603001, 120604001), callback);

    public static Popup? OpenServerMainternancePopup(Popup.OnResultCallback? callback)
        => Error(Texts(122101001, 122102001, 122103001, 122104001), callback);

    public static Popup? OpenAssetDataUpdatedPopup(Popup.OnResultCallback? callback)
    {
        HideTopViewAndLobbyButton();
        return Error(Texts(121501001, 121502001, 121503001, 121504001), callback);
    }

    /// <summary>The server wants a newer program: shows where to get it and starts anew.</summary>
    public static Popup? OpenClientUpdatedPopup()
    {
        Uncover();
        return OpenPopup("System/Popup_Exception_1Btn_long", Texts(123101001, 123102001, 123103001, 123104001), static (_, _) =>
        {
            if (LocaleControl.GetString_BuiltIn(202) is { Length: > 0 } address)
                Browser.Open(address);
            SystemControl.Reset();
        });
    }

    public static Popup? OpenTryLoginTooMuchTime()
    {
        Uncover();
        return OpenLocalePopup(1001, static _ => SystemControl.Quit());
    }

    public static Popup? OpenDownloadByDataWarningPopup(Popup.OnResultCallback? callback)
        => Error(Texts(121601001, 121602001, 121603001, 121604001, 121604002), callback);

    public static Popup? OpenDownloadByDataWarningPopup_WithSetupWifi(Popup.OnResultCallback? callback)
        => Error(Texts(121601001, 114004103, 121603002, 121604001, 121604003), callback);

    /// <summary>Often it is the disk that has no room for what comes.</summary>
    public static Popup? OpenDownloadFailedPopup(Popup.OnResultCallback? callback) => AppFolders.IsFull
        ? OpenClientStorageErrorPopup(NetworkHandler.lastErrorCode, callback, null)
        : Error(Texts(121701001, 121702001, 121703001, 121704001), callback);

    /// <summary>The player's settings.json cannot be read, or another file that the game needs. Confirm means: try again.</summary>
    /// <param name="line">0 when it cannot even be opened.</param>
    /// <param name="text">What stands there.</param>
    /// <param name="callback">Runs then.</param>
    public static Popup? OpenSettingsSlipPopup(int line, string text, Action? callback)
    {
        if (line == 0 && AppFolders.IsFull)
            return OpenClientStorageErrorPopup(0, Then(callback), null);
        string?[] told = line == 0 ? [null, text.Contains(AppFolders.Persistent) ? text : $"{text}\n{AppFolders.Persistent}"]
            : [string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(200205013), line), $"{text}\n{AppSettings.OwnPath}"];
        return OpenPopup("System/Popup_SettingsSlip", new() { messageList = told }, Then(callback));
    }

    /// <param name="detail">A small line that the player can tell the support.</param>
    private static Popup? Error(Popup.Params p, Popup.OnResultCallback? callback, string? detail = null)
    {
        Uncover();
        if (detail is not null)
            p.messageList = [p.message, detail];
        return OpenPopup(p.btnCancelText is null ? Exception1 : Exception2, p, callback);
    }

    /// <summary>No error may stay hidden behind what covers the screen.</summary>
    private static void Uncover()
    {
        LoadingIndicator.Complete();
        if (Fade.IsActive && !Fade.IsRunning)
            Fade.Close();
    }

    private static string Detail(int code, string? comment)
        => string.IsNullOrEmpty(comment) ? code.ToString(CultureInfo.InvariantCulture) : string.Create(CultureInfo.InvariantCulture, $"{code}\n{comment}");

    private static void Report(string name, int code)
    {
        string number = code.ToString(CultureInfo.InvariantCulture);
        CrashReport.Log(NetworkHandler.lastInstance);
        CrashReport.SetKeyValue("ServerResponseCode", number);
        CrashReport.RecordCustomException(name, "code:" + number, Environment.StackTrace);
    }
}
