namespace Lumora;

/// <summary>The mailbox on the screen. It is closed yet.</summary>
public static class MessageAssist
{
    public static void Open(Popup.OnResultCallback? callback) => ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, _ => callback?.Invoke(null, new()));
}
