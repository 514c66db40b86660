/*
 * Finds the method for a link by its host word and holds the helpers that these methods share. Run
 * looks the word up in Hosts and hands over the query and the callback; an unknown word answers
 * Cancel. Methods that need values from the query read them through KeysOf and IsNumber, and
 * TellNotAvailable answers for what cannot be opened.
 */
using System.Globalization;

namespace Lumora;

// The host words of the game's own links. What each does stands in the files beside this one.
public static partial class UriExecuteControl
{
    /// <summary>
    /// Words must match in case too, as the dictionary has the default comparer. "event" and
    /// "specialevent" share OpenEvent and differ only in the tab it opens when the query has no
    /// keys.
    /// </summary>
    private static readonly Dictionary<string, Action<string, Action<URI_RESULT>?>> Hosts = new()
    {
        ["popup1"] = OpenPopup,
        ["store"] = OpenStorePopup,
        ["popupstore"] = OpenPopupStorePopup,
        ["artistpack"] = static (_, callback) =>
            StoreAssist.Open(StorePopup.TYPE.ArtistPack, () => callback?.Invoke(URI_RESULT.Ok), null, PaymentCategory.MAX, -1),
        ["signup"] = OpenSignupPopup,
        ["selectmusic"] = OpenSelectMusicScene,
        ["leaguetip"] = OpenSelectMusicScene,
        ["lumora"] = OpenSelectMusicLumScene,
        ["inventory"] = OpenInventoryScene,
        ["cardbook"] = OpenCardBookScene,
        ["livethemebook"] = OpenLiveThemeScene,
        ["help"] = static (_, callback) => OpenScene(SceneControl.SCENE_TYPE.Help, callback),
        ["mylobby"] = OpenMylobbyScene,
        ["postbox"] = OpenPostBoxPopup,
        ["messagelist"] = static (_, _) => RefreshMessages(),
        ["offerwall"] = OpenPostBoxPopup,
        ["relogin"] = Relogin,
        ["userinfo"] = UpdateUserData,
        ["mission"] = static (_, callback) => MissionAssist.Open(_ => callback?.Invoke(URI_RESULT.Ok), MissionPopup.TAP.Daily),
        ["event"] = static (query, callback) => OpenEvent(query, callback, MissionPopup.TAP.Event),
        ["specialevent"] = static (query, callback) => OpenEvent(query, callback, MissionPopup.TAP.SpecialEvent),
        ["popupbanner"] = OpenEventBannerPopup,
        ["lobbybgstore"] = OpenLobbyBgStore,
        ["bgm"] = OpenBgm,
        ["starpass"] = OpenStarPassPopup,
        ["reward"] = OpenReward,
        ["attendance"] = OpenEventAttendancePopup,
        ["league"] = OpenLeaguePopup,
        ["calendar"] = static (_, callback) => OpenCalendar(callback),
    };

    private static void Run(string host, string query, Action<URI_RESULT>? callback, Action<URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE>? networkError)
    {
        // Stands outside the table because it also takes networkError, for which the table's
        // delegate has no place.
        if (host == "fullpopup1")
            OpenFullPopup(query, callback, networkError);
        else if (Hosts.TryGetValue(host, out Action<string, Action<URI_RESULT>?>? open))
            open(query, callback);
        else
            callback?.Invoke(URI_RESULT.Cancel);
    }

    private static void TellNotAvailable(Action<URI_RESULT>? callback)
        => ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, _ => callback?.Invoke(URI_RESULT.Cancel));

    /// <summary>Null when the query is unreadable: such a link does nothing.</summary>
    private static Dictionary<string, string>? KeysOf(string query)
    {
        // A query without keys gives an empty result, not null, and callers treat the two
        // differently: OpenEvent shows the missions for the first and stops at the second.
        try
        {
            return UriQuery.ExtractKeyValues(query);
        }
        catch (ArgumentException)
        {
            DebugX.LogWarning($"A link has a key twice: {query}");
            return null;
        }
    }

    /// <summary>
    /// T sets the range: 40000 can be read as an int but not as a short. On failure, a null text
    /// included, number is 0.
    /// </summary>
    private static bool IsNumber<T>(string? text, out T number) where T : struct, IBinaryInteger<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out number);
}
