namespace Lumora;

/// <summary>The world's best at the selected song on the screen. It says that there is nothing yet.</summary>
public static class NewWorldRecordAssist
{
    /// <param name="callback">Hears whether who opened it is to close too.</param>
    public static void Open(Action<bool>? callback) => ViewControl.OpenLocalePopup(PopupCodes.NOT_OPEN_YET, _ => callback?.Invoke(false));
}
