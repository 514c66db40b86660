namespace Lumora;

/// <summary>Offers an advert and what it pays for. There are no adverts.</summary>
public static class ADAssist
{
    /// <param name="type">What it pays for.</param>
    /// <param name="popupCode">The texts that offer it; 0 shows it at once.</param>
    /// <param name="callback">Told whether it was watched.</param>
    /// <param name="popup">Hidden meanwhile.</param>
    public static void Open(ADType type, int popupCode, Action<bool>? callback, Popup? popup)
        => ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, _ => callback?.Invoke(false));
}
