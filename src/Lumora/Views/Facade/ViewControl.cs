using System.Globalization;

namespace com.vexmoor.project.app.control;

/// <summary>
/// Opens the popups of the whole game. Features add theirs in files of their own; all of them go through
/// <see cref="OpenPopup"/>.
/// </summary>
public static partial class ViewControl
{
    private const string Notice1 = "System/Popup_Notice_1Btn", Notice2 = "System/Popup_Notice_2Btn";
    private const string Exception1 = "System/Popup_Exception_1Btn", Exception2 = "System/Popup_Exception_2Btn";

    /// <summary>The title has handed over to the next scene; the lobby clears it.</summary>
    public static bool IsEscapeTitle { get; set; }

    /// <summary>The result has been left; the lobby clears it.</summary>
    public static bool IsEscapeResult { get; set; }

    /// <summary>The player signs in again by a link; the lobby clears it.</summary>
    public static bool IsRelogin { get; set; }

    /// <summary>Opens the popup of a layout: "System/Popup_Notice_1Btn", "Custom/Popup_Reward".</summary>
    /// <param name="name">Path below the layouts.</param>
    /// <param name="p">What it shows.</param>
    /// <param name="resultCallback">Gets the answer once, when the popup closes.</param>
    /// <param name="loadedCallback">Runs when everything is in its place.</param>
    /// <param name="resizeUICallback">Runs when the height of a scrolling message is known.</param>
    /// <param name="setColor">Has no effect.</param>
    /// <param name="forceRemoveUnusedAndGC">Frees memory after the close.</param>
    /// <returns>Null when there is no such popup.</returns>
    public static Popup? OpenPopup(string name, Popup.Params p, Popup.OnResultCallback? resultCallback, Popup.OnLoadedCallback? loadedCallback = null,
        Popup.OnResultEndFrameCallback? resizeUICallback = null, bool setColor = false, bool forceRemoveUnusedAndGC = false)
    {
        if (Popup.Load(name, p.foremost) is { } popup)
        {
            popup.Open(p, resultCallback, loadedCallback, resizeUICallback, forceRemoveUnusedAndGC);
            return popup;
        }
        if (PopupRoot.Instance is not null && name is not (Notice1 or Notice2))
            return OpenInstead(name, p, resultCallback);
        resultCallback?.Invoke(null, new());
        return null;
    }

    /// <summary>Opens a popup whose answer a task waits for: <c>yield return answer; if (answer.IsOk) …</c>.</summary>
    /// <param name="name">Path below the layouts.</param>
    /// <param name="p">What it shows beyond the words of its layout.</param>
    public static PopupAnswer Ask(string name, Popup.Params? p = null) => new(take => OpenPopup(name, p ?? new(), take));

    /// <summary>The same with a ready set of texts, the arguments put into its message. A set that is missing answers no.</summary>
    public static PopupAnswer Ask(int popupCode, params object[] arguments) => new(take
        => OpenSet(popupCode, it => Fill(it.GetMessage(0), arguments), take));

    /// <summary>The same with a delivered picture.</summary>
    /// <param name="name">Path below the layouts.</param>
    /// <param name="resource">The number of the picture among the extra resources.</param>
    public static PopupAnswer AskWithPicture(string name, short resource) => new(take => OpenPopup(name, new(), take, popup =>
    {
        WWWFile.DownloadPath? picture = ExtraResourceControl.Find(resource)?.DownloadPath;
        popup.ImageVisible = picture is not null;
        DeliveredPicture.On(popup.image!).Show(picture);
    }));

    /// <summary>A notice with a confirm button, and a cancel button if its text is given.</summary>
    /// <param name="callback">Told whether the player confirmed.</param>
    public static Popup? OpenNoticePopup(Popup.Params? param, Action<bool>? callback)
        => param is null ? null : OpenPopup(string.IsNullOrEmpty(param.btnCancelText) ? Notice1 : Notice2, param, Then(callback));

    /// <summary>The notice for screens that the player holds upright.</summary>
    public static Popup? OpenNoticePopup_Portrait(Popup.Params? param, Action<bool>? callback)
        => param is null ? null : OpenPopup("System/Popup_Notice_1Btn_Portrait", param, Then(callback), static popup => popup.Node.LocalAngle = 180);

    /// <summary>A notice with a ready set of texts.</summary>
    public static Popup? OpenLocalePopup(int popupCode, Action<bool>? callback) => OpenSet(popupCode, static it => it.GetMessage(0), Then(callback));

    /// <summary>A notice with a ready set of texts but another message.</summary>
    public static Popup? OpenLocalePopup(int popupCode, string message, Action<bool>? callback) => OpenSet(popupCode, _ => message, Then(callback));

    /// <summary>A notice with a ready set of texts and something put into its message.</summary>
    public static Popup? OpenLocalePopupMessageFormat(int popupCode, string message, Action<bool>? callback)
        => OpenSet(popupCode, it => string.Format(CultureInfo.CurrentCulture, it.GetMessage(0), message), Then(callback));

    /// <summary>Something went wrong that has no notice of its own.</summary>
    public static void OpenUnknownPopup(string message, Action? callback)
    {
        Uncover();
        Popup.Params p = Unknown();
        p.message += "\n\n" + message;
        OpenNoticePopup(p, _ => callback?.Invoke());
    }

    public static void OpenUnknownPopup(string message) { }

    public static void OpenCustomMessagePopup(string message, Action? callback) => callback?.Invoke();

    /// <summary>A notice for the makers.</summary>
    public static Popup? OpenWarningCheckPopup(string str, Action? callback)
        => OpenPopup(Notice1, new() { title = "ERROR VALUE", message = str, btnOkText = "close" }, Then(callback));

    /// <summary>An error for the makers.</summary>
    public static Popup? OpenDebugPopup(string text1, string text2, string text3, Popup.OnResultCallback? callback)
    {
        LoadingIndicator.Complete();
        string machine = $"#{AppBuildInfo.Serial}:{System.Runtime.InteropServices.RuntimeInformation.OSDescription}";
        return OpenPopup("System/Popup_Debug_3Text",
            new() { icon = "icon_fail", title = "DEBUG ERROR", messageList = [text1, $"{machine}\n{text2}", text3], btnOkText = "EXIT" }, callback);
    }

    /// <summary>Opens a web page after a pause.</summary>
    public static void OpenWebBrowser(string url, float delay, bool useIndicator)
    {
        Flow<bool> pause = Flow.Of(done => Wait.Active(delay, true, _ => done()), () => UriExecuteControl.OpenUrlSafe(url, external: false, 0));
        if (useIndicator)
            LoadingIndicator.While(pause);
    }

    /// <summary>Whoever is too young to make an account alone can read what to do.</summary>
    public static void OpenWebSignUpPopup(Action? callback) => OpenNoticePopup(Texts(30101001, 200206015, 200110010, 200110011, 200110012), isOk =>
    {
        if (isOk)
            UriExecuteControl.OpenUrlSafe(ProjectInfo.ETCInfo.GetRegisterUrl(), true, 0.5f, null, null);
        callback?.Invoke();
    });

    public static void OpenHelpPopup(short popupHelpDataCode, Action? callback) => PopupHelpAssist.Open(popupHelpDataCode, callback);

    public static void OpenExitPopup() => ExitAssist.Open();

    /// <summary>Lets the makers choose a server.</summary>
    public static Popup? OpenSeverPopup(Action<int, string, string, bool[]>? callback)
        => OpenPopup("System/Popup_Server", new ServerPopup.Params(), (popup, result) =>
        {
            if (result.isOk && popup is ServerPopup it)
                callback?.Invoke((int)it.selectServer, it.serverUrl, it.rankingUrl, it.checkInfo);
        });

    /// <summary>Sets screen and input up; the top bar does it once.</summary>
    public static void InnerOpen()
    {
        TESSELPosition.Setup(1136, 640);
        DeviceInput.IsMultiTouch = false;
        UICamera.EnableProcessTouch = UICamera.EnableProcessOthers = true;
    }

    public static void InnerClose()
    {
        (LoadingTipIndex, LoadingTipSuffle) = (0, null);
        IsEscapeTitle = IsEscapeResult = IsRelogin = false;
    }

    /// <summary>Clears the screen behind an error that only a restart gets the player out of.</summary>
    private static void HideTopViewAndLobbyButton()
    {
        TopViewControl.Instance?.HideSceneLayout();
        if (SceneControl.SceneId == SceneControl.SCENE_TYPE.Lobby)
            SceneControl.SceneObject?.Get<LobbyView>()?.SetMenuButton(false);
        PopupRoot.Instance?.HideAllPopup();
    }

    private static Popup.OnResultCallback Then(Action? callback) => (_, _) => callback?.Invoke();

    private static Popup.OnResultCallback Then(Action<bool>? callback) => (_, result) => callback?.Invoke(result.isOk);

    /// <summary>A record with the texts of these codes; 0 for none.</summary>
    internal static Popup.Params Texts(int icon, int title, int message, int ok, int cancel = 0)
    {
        return new() { icon = Text(icon), title = Text(title), message = Text(message), btnOkText = Text(ok), btnCancelText = Text(cancel) };

        static string? Text(int code) => code == 0 ? null : LocaleControl.GetString(code);
    }

    private static Popup.Params Unknown() => Texts(123301001, 123302001, 123303001, 123304001);

    /// <summary>A record with one button and the texts of a set, the arguments put into its message.</summary>
    private static Popup.Params Set(int popupCode, params object[] arguments)
    {
        if (FindSet(popupCode) is not { } texts)
            return Unknown();
        return new() { icon = texts.Icon, title = texts.Title, message = Fill(texts.GetMessage(0), arguments), btnOkText = texts.GetButton(0) };
    }

    private static string Fill(string message, object[] arguments) =>
        arguments.Length > 0 ? string.Format(CultureInfo.CurrentCulture, message, arguments) : message;

    /// <summary>In a set with two buttons the first one cancels.</summary>
    private static Popup? OpenSet(int popupCode, Func<LocalePopupControl.Data, string> message, Popup.OnResultCallback callback)
    {
        if (FindSet(popupCode) is not { } texts)
            return OpenPopup(Notice1, Unknown(), (popup, _) => callback(popup, new()));
        bool hasTwo = texts.GetButton(1) != "";
        return OpenPopup(hasTwo ? Notice2 : Notice1, new()
        {
            icon = texts.Icon,
            title = texts.Title,
            message = message(texts),
            btnOkText = texts.GetButton(hasTwo ? 1 : 0),
            btnCancelText = hasTwo ? texts.GetButton(0) : "",
        }, callback);
    }

    private static LocalePopupControl.Data? FindSet(int popupCode)
    {
        LocalePopupControl.Data? found = LocalePopupControl.Find(popupCode);
        if (found is null)
            DebugX.LogError($"There are no texts for popup {popupCode}: a general notice takes its place");
        return found;
    }

    /// <summary>A plain notice in place of a popup that has no layout. Who expects more of it than a notice can tell gets no answer but the close.</summary>
    private static Popup? OpenInstead(string name, Popup.Params p, Popup.OnResultCallback? callback)
    {
        DebugX.LogError($"There is no popup '{name}': a plain notice takes its place");
        bool isPlain = p.GetType() == typeof(Popup.Params);
        Popup.Params notice = Unknown();
        notice.icon = p.icon;
        notice.title = string.IsNullOrEmpty(p.title) ? notice.title : p.title;
        notice.messageList = p.messageList;
        notice.message = string.IsNullOrEmpty(p.message) ? notice.message : p.message;
        notice.btnOkText = string.IsNullOrEmpty(p.btnOkText) ? notice.btnOkText : p.btnOkText;
        notice.btnCancelText = isPlain ? p.btnCancelText : null;
        notice.foremost = p.foremost;
        Popup? popup = OpenPopup(string.IsNullOrEmpty(notice.btnCancelText) ? Notice1 : Notice2, notice,
            isPlain ? callback : (_, _) => callback?.Invoke(null, new()));
        return isPlain ? popup : null;
    }
}
