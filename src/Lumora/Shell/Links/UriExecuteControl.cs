namespace Lumora;

/// <summary>
/// Follows every link of the game. "zr://host?key=value" opens a screen or a popup of the game, a web address a page
/// after a look whether there is a network.
/// </summary>
public static partial class UriExecuteControl
{
    public enum URI_RESULT
    {
        Ok,
        Cancel,
    }

    public enum URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE
    {
        OPEN,
        CLOSE,
    }

    private const string AppScheme = "zr";
    private const float PageDelay = 0.5f;

    /// <param name="uri">The link.</param>
    /// <param name="external">Open web pages in the system's browser, not within the game.</param>
    /// <param name="callback">Hears how it went; some links never report.</param>
    /// <param name="networkError">Hears when the popup of a missing network opens and closes.</param>
    public static void OpenUri(Uri uri, bool external, Action<URI_RESULT>? callback = null, Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE>? networkError = null)
    {
        if (uri.Scheme == AppScheme)
            Run(uri.Host.ToLowerInvariant(), QueryOf(uri), callback, networkError);
        else if (IsWeb(uri))
            OpenUrlSafe(uri.AbsoluteUri, external, PageDelay, callback, networkError);
    }

    private static bool IsWeb(Uri uri) => uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps;

    /// <summary>Follows a link of the game and closes the popups of the present scene if it leads to another.</summary>
    public static void OpenUri_AllPopupClose(Uri uri, bool external)
    {
        if (uri.Scheme != AppScheme)
            return;
        if (SceneOfHost.TryGetValue(uri.Host.ToLowerInvariant(), out SceneControl.SCENE_TYPE scene) && scene != SceneControl.SceneId)
            ClosePopups();
        OpenUri(uri, external);
    }

    /// <summary>Opens a web page, unless there is no network.</summary>
    public static void OpenUrlSafe(string url, bool external, float delay, Action<URI_RESULT>? resultAction = null,
        Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE>? networkError = null)
    {
        if (TellOfMissingNetwork(resultAction, networkError))
            return;
        OpenPage(url, external, delay);
        resultAction?.Invoke(URI_RESULT.Ok);
    }

    private static void OpenPage(string url, bool external, float delay) => LoadingIndicator.While(Flow.Of(done => Wait.Active(delay, true, _ => done()), () =>
    {
        string address = url.RemoveInPlaceCharArray();
        if (external)
            WebviewManager.Open(address);
        else
            WebviewManager.Show(address, static () => BgmPlayer.ResumeAll(false));
    }));

    private static bool TellOfMissingNetwork(Action<URI_RESULT>? callback, Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE>? networkError)
    {
        if (NetworkCheckUtil.CheckStatus())
            return false;
        networkError?.Invoke(URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE.OPEN);
        ViewControl.OpenNetworkNotConnectedPopup_OneBtn_OK((_, _) =>
        {
            networkError?.Invoke(URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE.CLOSE);
            callback?.Invoke(URI_RESULT.Cancel);
        });
        return true;
    }

    /// <summary>Blanks and line breaks of the link go before it is parsed: the parser would turn them into escapes.</summary>
    private static string QueryOf(Uri uri) => new Uri(uri.OriginalString.RemoveInPlaceCharArray()).Query;

    private static void ClosePopups()
    {
        if (PopupRoot.Instance is { } popups && popups.IsPopup())
            popups.ClosePopupForce();
    }
}
