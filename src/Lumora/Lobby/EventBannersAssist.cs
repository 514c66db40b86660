namespace Lumora;

/// <summary>Shows the events and notices of now.</summary>
public static class EventBannersAssist
{
    /// <param name="callback">Runs when the player has seen enough.</param>
    public static void Open(Action? callback)
        => NewsControl.GetNewsData(_ => ViewControl.OpenPopup("Custom/Popup_EventBanners", new() { useBlind = true }, (_, _) => callback?.Invoke()));
}
