namespace Lumora;

/// <summary>Tells what is new in the game.</summary>
public static class UpdateNoticeAssist
{
    /// <param name="isByItself">Nobody asked for it: only what the player has not been told yet is shown.</param>
    /// <param name="callback">Told whether there was something to see.</param>
    public static void Open(bool isByItself, Action<bool>? callback)
    {
        List<UpdateNoticeControl.Data> pages = UpdateNoticeControl.DisplayList;
        if (isByItself)
            pages.RemoveAll(static it => it.IsTold);
        if (pages.Count > 0)
            ViewControl.OpenPopup("Custom/Popup_Update_Notice", new UpdateNoticePopup.Params { notices = pages }, (_, _) =>
            {
                UpdateNoticeControl.SetTold();
                callback?.Invoke(true);
            });
        else if (isByItself)
            callback?.Invoke(false);
        else
            ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, _ => callback?.Invoke(false));
    }
}
