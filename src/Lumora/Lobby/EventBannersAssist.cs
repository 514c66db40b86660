namespace Lumora;

/// <summary>Shows the news that greet the player. There are none yet.</summary>
public static class EventBannersAssist
{
    public static void Open(Action? callback) => ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, _ => callback?.Invoke());
}
