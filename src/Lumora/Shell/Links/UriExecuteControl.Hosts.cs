using System.Globalization;

namespace Lumora;

// What the host words of the game's own links do.
public static partial class UriExecuteControl
{
    private const int NotAvailablePopup = 105;

    private static void Run(string host, string query, Action<URI_RESULT>? callback, Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE>? networkError)
    {
        switch (host)
        {
            case "popup1":
                OpenPopup(query, callback);
                break;
            case "fullpopup1":
                OpenFullPopup(query, callback, networkError);
                break;
            case "selectmusic" or "leaguetip":
                OpenSelectMusicScene(query, callback);
                break;
            case "bgm":
                OpenBgm(query);
                break;
            // The features behind these words are still to come.
            case "store" or "popupstore" or "signup" or "lumora" or "inventory" or "cardbook" or "livethemebook" or "mylobby" or "postbox" or "messagelist"
                or "offerwall" or "relogin" or "userinfo" or "event" or "specialevent" or "popupbanner" or "lobbybgstore" or "starpass" or "reward" or "attendance":
                ViewControl.OpenLocalePopup(NotAvailablePopup, _ => callback?.Invoke(URI_RESULT.Cancel));
                break;
            default:
                callback?.Invoke(URI_RESULT.Cancel);
                break;
        }
    }

    /// <summary>A notice whose texts the link names by their codes.</summary>
    public static void OpenPopup(string query, Action<URI_RESULT>? callback)
    {
        Dictionary<string, string> keys = KeysOf(query);
        if (!keys.TryGetValue("icon", out string? icon) || !keys.TryGetValue("title", out string? title)
            || !keys.TryGetValue("msg", out string? message) || !keys.TryGetValue("btnok", out string? ok))
            return;
        Popup.Params texts = new()
        {
            icon = icon,
            title = LocaleControl.TryParseString(title),
            message = LocaleControl.TryParseString(message),
            btnOkText = LocaleControl.TryParseString(ok),
        };
        ViewControl.OpenPopup("System/Popup_Notice_1Btn", texts, (_, result) => callback?.Invoke(result.isOk ? URI_RESULT.Ok : URI_RESULT.Cancel));
    }

    /// <summary>A picture over the whole screen; its confirm button may follow a further link.</summary>
    public static void OpenFullPopup(string query, Action<URI_RESULT>? callback, Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE>? networkError)
    {
        Dictionary<string, string> keys = KeysOf(query);
        if (!keys.TryGetValue("imageurl", out string? address) || !IsPlainFileName(keys.GetValueOrDefault("file")))
            return;
        LoadingIndicator.Active();
        if (!keys.ContainsKey("file") && !NetworkStatusCheck.CheckStatus())
        {
            LoadingIndicator.Complete();
            TellOfMissingNetwork(callback, networkError);
            return;
        }
        CoroutineTaskManager.AddTask(ShowPicture(address, keys.GetValueOrDefault("link"), callback, networkError));
    }

    private static System.Collections.IEnumerator ShowPicture(string address, string? link, Action<URI_RESULT>? callback, Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE>? networkError)
    {
        using HttpRequest request = new(address);
        yield return request.Send();
        LoadingIndicator.Complete();
        Popup.Params picture = new()
        {
            btnOkIsImage = true,
            imageTexture = request.IsSucceeded ? Pictures.Decode(request.Answer, address) : null,
            imageTextureNativeSize = true,
        };
        ViewControl.OpenPopup("System/Popup_Full_Image", picture, (_, result) =>
        {
            if (!result.isOk)
                callback?.Invoke(URI_RESULT.Cancel);
            else if (Uri.TryCreate(link, UriKind.Absolute, out Uri? next))
                OpenUri(next, false, callback, networkError);
            else
                callback?.Invoke(URI_RESULT.Ok);
        });
    }

    /// <summary>The choice of a song, with one song, group or difficulty chosen already.</summary>
    public static void OpenSelectMusicScene(string query, Action<URI_RESULT>? callback)
    {
        Dictionary<string, string> keys = KeysOf(query);
        GameControl.UriMusicType = GameControl.URI_MUSIC_TYPE.None;
        if (keys.TryGetValue("music", out string? music))
            Preselect(GameControl.URI_MUSIC_TYPE.Music, music);
        else if (keys.TryGetValue("group", out string? group))
            Preselect(GameControl.URI_MUSIC_TYPE.Group, group);
        // It is kept for good: a number without a difficulty must not get in.
        if (short.TryParse(keys.GetValueOrDefault("difficult"), CultureInfo.InvariantCulture, out short difficult) && Enum.IsDefined((Difficult)difficult))
            GameControl.SelectedDifficult = (Difficult)difficult;

        LoadingIndicator.Active();
        if (GameControl.LeagueMode == GameControl.LEAGUE_TYPE.Lumora)
            GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Weekly;
        BroadcastTunnel<string, object[]>.Notify("com.vexmoor.account.user.league", []);
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.SelectMusic, LoadingIndicator.Complete, () => callback?.Invoke(URI_RESULT.Ok));
    }

    private static void Preselect(GameControl.URI_MUSIC_TYPE type, string text)
    {
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out int code))
            return;
        GameControl.UriMusicType = type;
        GameControl.UriCode = code;
    }

    /// <summary>Lets the music go on or pause.</summary>
    public static void OpenBgm(string query)
    {
        if (!bool.TryParse(KeysOf(query).GetValueOrDefault("play"), out bool play))
            return;
        if (play)
            BgmPlayer.ResumeAll(false);
        else
            BgmPlayer.PauseAll();
    }

    private static Dictionary<string, string> KeysOf(string query) => UriQuery.ExtractKeyValues(query) ?? [];

    /// <summary>The name comes from outside and becomes part of a path in the cache.</summary>
    private static bool IsPlainFileName(string? name) => name is null || (name.Length > 0 && name == Path.GetFileName(name) && !name.Contains('\\') && name != "..");
}
