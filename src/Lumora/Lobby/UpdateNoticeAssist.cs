namespace Lumora;

/// <summary>Tells what is new in the game.</summary>
public static class UpdateNoticeAssist
{
    /// <param name="isByItself">Nobody asked for it, and whoever has seen enough for today can say so.</param>
    /// <param name="callback">Told whether there was something to see.</param>
    public static void Open(bool isByItself, Action<bool>? callback)
    {
        bool isEmpty = UpdateNoticeControl.DisplayList.Count == 0;
        if (isByItself && (isEmpty || UpdateNoticeControl.SameTodayCheck()))
            callback?.Invoke(false);
        else if (isEmpty)
            ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, _ => callback?.Invoke(false));
        else
            ViewControl.OpenPopup("Custom/Popup_Update_Notice", new UpdateNoticePopup.Params { todayCheckBoxActive = isByItself },
                (_, _) => callback?.Invoke(true));
    }
}
