/*
 * Sends the live theme commands to the server: each method passes its arguments, in the order
 * given here, and a command name to Call, and returns the handler. The names differ in places:
 * equip sends equipCard, and applyBackground sends equipBackground.
 */
namespace Lumora;

/// <summary>What the player does with live themes. The server calls them a book.</summary>
public sealed class LiveTheme : ICommand<LiveTheme>
{
    public static NetworkHandler getList(Action<NetworkHandler, LiveThemeGetListResponse?>? callback) => Call(callback, name: "LiveThemeBook.getList");

    public static NetworkHandler setLeader(Action<NetworkHandler>? callback, long themeCode, bool isSet) =>
        Call(callback, [themeCode, isSet], "LiveThemeBook.setLeader");

    public static NetworkHandler equip(Action<NetworkHandler>? callback, long objectID, bool equip) =>
        Call(callback, [objectID, equip], "LiveThemeBook.equipCard");

    public static NetworkHandler applyBackground(Action<NetworkHandler>? callback, long objectID, bool apply) =>
        Call(callback, [objectID, apply], "LiveThemeBook.equipBackground");
}
