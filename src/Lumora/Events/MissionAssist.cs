namespace Lumora;

/// <summary>The missions on the screen. There are none yet.</summary>
public static class MissionAssist
{
    public static void Open(Action<bool>? callback, MissionPopup.TAP type) => ViewControl.OpenLocalePopup(PopupCodes.NOT_OPEN_YET, _ => callback?.Invoke(false));
}
