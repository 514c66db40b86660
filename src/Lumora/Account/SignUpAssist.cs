namespace Lumora;

/// <summary>Makes an account of the membership. There is none to be had yet.</summary>
public static class SignUpAssist
{
    /// <param name="callback">Told whether there is an account now.</param>
    public static void Open(Action<bool>? callback) => ViewControl.OpenLocalePopup(PopupCodes.NOT_OPEN_YET, _ => callback?.Invoke(false));
}
