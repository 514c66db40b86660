namespace Lumora;

/// <summary>Explains a screen to those who see it for the first time on this machine.</summary>
public static class HelpAssist
{
    /// <param name="state">What is explained.</param>
    /// <param name="callback">Whoever calls goes on then; at once when there is nothing to explain, or no longer.</param>
    public static void Open(HelpControl.STATE state, Action? callback)
    {
        string key = $"help_full_{state}";
        if (!HelpControl.IsEnableHelp || Prefs.GetText(key) == bool.TrueString || HelpControl.FindFullPages(state) is not { Count: > 0 } pages)
        {
            callback?.Invoke();
            return;
        }
        ViewControl.OpenPopup("Custom/Popup_Full_Help", new FullHelpPopup.Params { pages = pages }, (_, _) =>
        {
            Prefs.SetText(key, bool.TrueString);
            callback?.Invoke();
        });
    }
}
