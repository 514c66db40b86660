namespace Lumora;

/// <summary>Asks whether to leave the game.</summary>
public sealed class ExitAssist
{
    public delegate void CompleteCallback(bool isOk);

    /// <param name="callback">Never called: who leaves takes all with him, and who stays goes on where he was.</param>
    public static void Open(CompleteCallback callback) => ViewControl.OpenPopup("System/Popup_Notice_2Btn",
        new()
        {
            icon = LocaleControl.GetString(120301001),
            title = LocaleControl.GetString(120302001),
            message = LocaleControl.GetString(120303001),
            btnOkText = LocaleControl.GetString(120304001),
            btnCancelText = LocaleControl.GetString(120304002),
        },
        static (_, result) =>
        {
            if (result.isOk)
                SystemControl.Quit();
        });
}
