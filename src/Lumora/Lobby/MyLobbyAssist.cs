namespace Lumora;

/// <summary>The player's own corner of the lobby. It is empty yet.</summary>
public static class MyLobbyAssist
{
    public static void OnBgStore() => ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, null);

    /// <summary>Opens the shop for its backgrounds; outside the lobby there is nothing to furnish.</summary>
    public static void EventBannerOpenBgStore(Action? callBack) => callBack?.Invoke();
}
