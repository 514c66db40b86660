namespace Lumora;

/// <summary>The shop of offers that end soon. Nothing is on offer yet.</summary>
public static class PopupListStoreAssist
{
    /// <param name="callback">Runs in every case, also when no offer was shown.</param>
    /// <param name="notice">The game opens it by itself.</param>
    /// <param name="isConnect">The purchases that are still open are asked for first.</param>
    /// <param name="isEndAttendance">It follows a calendar of presents.</param>
    /// <param name="type">For whom the offers are.</param>
    /// <param name="isStore">It was opened from the shop.</param>
    public static void Open(Action<bool>? callback, bool notice, bool isConnect, bool isEndAttendance, AttendanceType type, bool isStore)
    {
        if (notice)
            callback?.Invoke(false);
        else
            ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, _ => callback?.Invoke(false));
    }
}
