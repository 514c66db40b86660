/*
 * Pairs the opening and closing calls of the lobby's tables and lists what logout closes; the news
 * has only a closing call here.
 */
namespace Lumora;

internal static partial class Features
{
    private static Feature Lobby => new()
    {
        Tables =
        [
            new(AssetControl.OpenUpdateNotices, UpdateNoticeControl.Close),
            new(LobbyBgDataControl.Open, LobbyBgDataControl.Close),
            new(LobbyBgStoreDataControl.Open, LobbyBgStoreDataControl.Close),
            new(null, NewsControl.Close),
        ],
        Logout = [MyLobbyControl.Close, ServerNoticeControl.Close, LocalNoticeControl.Close],
    };
}
