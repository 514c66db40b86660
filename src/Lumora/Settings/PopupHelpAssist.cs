namespace Lumora;

/// <summary>Opens help in pages.</summary>
public static class PopupHelpAssist
{
    /// <param name="helpCode">Its row.</param>
    /// <param name="callback">Runs at the end; at once when there is no such help.</param>
    public static void Open(short helpCode, Action? callback)
    {
        if (PopupHelpControl.Find(helpCode) is { MaxCount: > 0 } help)
        {
            ViewControl.OpenPopup("Custom/Popup_Help", new HelpPopup.Params { help = help }, (_, _) => callback?.Invoke());
            return;
        }
        DebugX.LogWarning($"NOT Found PopupHelpData CODE : {helpCode}");
        callback?.Invoke();
    }
}
