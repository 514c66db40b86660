namespace Lumora;

/// <summary>Lets the player choose the group whose card a ticket becomes. There is no choice yet.</summary>
public static class SelectGroupAssist
{
    /// <param name="messageID">The message that offers a card.</param>
    /// <param name="isLimited">That message has an end.</param>
    /// <param name="selectCardCode">The ticket.</param>
    /// <param name="type">Its kind.</param>
    /// <param name="callback">Told whether there is a new card.</param>
    public static void Open_Message(long messageID, bool isLimited, int selectCardCode, PaymentCategory type, Action<bool>? callback)
        => ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, _ => callback?.Invoke(false));
}
