/*
 * Turns the query of a link into an open popup and reports the outcome through URI_RESULT.
 * Handlers that need keys read them first and return without any report when a required one is
 * missing or unusable, so a caller must not wait for the callback. The full-screen picture takes
 * the longest way: check, load, show, and perhaps back into OpenUri with a further link.
 * FullPopImageSaveResult is the state kept meanwhile, from the start of the load until the popup
 * closes.
 */
namespace Lumora;

// Links that open a popup.
public static partial class UriExecuteControl
{
    /// <summary>The picture of the open full-image popup, which would be let go otherwise.</summary>
    public static WWWFile.Result? FullPopImageSaveResult { get; private set; }

    /// <summary>A notice whose texts the link names by their codes.</summary>
    public static void OpenPopup(string query, Action<URI_RESULT>? callback)
    {
        // All four keys must be there, but their values are not checked: a title such as "abc" is
        // no code and becomes an empty text.
        if (KeysOf(query) is not { } keys || !keys.TryGetValue("icon", out string? icon) || !keys.TryGetValue("title", out string? title)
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
        if (KeysOf(query) is not { } keys || !keys.TryGetValue("imageurl", out string? address) || !IsWebAddress(address))
            return;
        string? file = keys.GetValueOrDefault("file"), link = keys.GetValueOrDefault("link"), version = UriQuery.ExtractQueryText(address);
        // Without a file name the picture needs the network, and TellOfMissingNetwork reports
        // Cancel itself once its popup closes. With one, a stored copy may do, so only the name is
        // checked; a bad name ends without a report.
        if (file is null ? TellOfMissingNetwork(callback, networkError) : !IsPlainFileName(file))
            return;
        // Nothing ends this flow but Show, so the indicator stays until the load calls back.
        Flow<bool> loading = LoadingIndicator.While(new Flow<bool>());
        if (file is null)
        {
            // An address without a query has no version, and its picture is then not saved.
            FullPopImageSaveResult = URLsControl.LoadFrom_Location(WWWFile.TYPE.Texture, WWWFile.Location.CreateNet(address, noSave: version is null),
                WWWFile.OPTION_AUTO_DELETE, WWWFile.ORDER.Foremost, Show);
            return;
        }
        string path = $"{AssetControl.PATH_FOLDER_IMAGE}fullpop/{file}.i.bytes";
        FullPopImageSaveResult = URLsControl.LoadFrom_File_or_Location(WWWFile.TYPE.Texture, path, version, WWWFile.Location.CreateAuto(path, address, version),
            WWWFile.OPTION_AUTO_DELETE, WWWFile.ORDER.Foremost, Show);

        void Show(WWWFile.Result load)
        {
            loading.End(true);
            Popup.Params picture = new() { btnOkIsImage = true, imageTexture = load.Value.Texture, imageTextureNativeSize = true };
            ViewControl.OpenPopup("System/Popup_Full_Image", picture, (_, result) =>
            {
                // Cleared before the link is followed: that link may open another full popup,
                // whose picture would be lost if this came later.
                FullPopImageSaveResult = null;
                // A further link takes over the callback and reports in its own way. A missing or
                // relative link counts as a plain confirmation and gives Ok.
                if (!result.isOk)
                    callback?.Invoke(URI_RESULT.Cancel);
                else if (Uri.TryCreate(link, UriKind.Absolute, out Uri? next))
                    OpenUri(next, false, callback, networkError);
                else
                    callback?.Invoke(URI_RESULT.Ok);
            });
        }
    }

    private static bool IsWebAddress(string address) => Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && IsWeb(uri);

    /// <summary>The name comes from outside and becomes part of a path in the cache.</summary>
    private static bool IsPlainFileName(string name) => name.Length > 0 && name == Path.GetFileName(name) && !name.Contains('\\') && name != "..";

    /// <summary>The shop, on the page of a menu or on its recommendations.</summary>
    public static void OpenStorePopup(string query, Action<URI_RESULT>? callback)
    {
        if (KeysOf(query) is not { } keys)
            return;
        StorePopup.TYPE page = RecommendStoreControl.DisplayList.Any() ? StorePopup.TYPE.Recommend : StorePopup.TYPE.Diamond;
        short menu = -1;
        if (keys.TryGetValue("menu", out string? code))
        {
            // An unknown menu opens nothing, whereas a link without one keeps the page chosen
            // above and passes -1.
            if (!IsNumber(code, out menu) || StoreMenuControl.Find(menu) is not { } row)
                return;
            page = row.StoreType;
        }
        if (page == StorePopup.TYPE.PopupStore)
            OpenOffers(callback, isEndAttendance: true);
        else
            StoreAssist.Open(page, () => callback?.Invoke(URI_RESULT.Ok), null, PaymentCategory.MAX, menu);
    }

    public static void OpenPopupStorePopup(string query, Action<URI_RESULT>? callback) => OpenOffers(callback, isEndAttendance: false);

    /// <summary>
    /// Both shop links end here and differ only in isEndAttendance; the outcome is Ok however the
    /// list was left.
    /// </summary>
    private static void OpenOffers(Action<URI_RESULT>? callback, bool isEndAttendance)
        => PopupListStoreAssist.Open(_ => callback?.Invoke(URI_RESULT.Ok), notice: false, isConnect: true, isEndAttendance, AttendanceType.NONE);

    public static void OpenSignupPopup(string query, Action<URI_RESULT>? callback)
        => SignUpAssist.Open(isDone => callback?.Invoke(isDone ? URI_RESULT.Ok : URI_RESULT.Cancel));

    public static void OpenPostBoxPopup(string query, Action<URI_RESULT>? callback)
        => MessageAssist.Open((_, result) => callback?.Invoke(result.isOk ? URI_RESULT.Ok : URI_RESULT.Cancel));

    /// <summary>The hub of the leagues, on the tab of a number.</summary>
    public static void OpenLeaguePopup(string query, Action<URI_RESULT>? callback)
    {
        if (KeysOf(query) is not { } keys)
            return;
        // Any int can be cast to the enum, so the number must also be a defined tab. A missing or
        // unknown type falls back to the weekly league instead of stopping the link.
        bool isKnown = IsNumber(keys.GetValueOrDefault("type"), out int tab) && Enum.IsDefined((LeaguePopup.TYPE)tab);
        LeagueAssist.Open(isKnown ? (LeaguePopup.TYPE)tab : LeaguePopup.TYPE.WeeklyLeague, _ => callback?.Invoke(URI_RESULT.Ok));
    }

    public static void OpenEventBannerPopup(string query, Action<URI_RESULT>? callback) => EventBannersAssist.Open(() => callback?.Invoke(URI_RESULT.Ok));
}
