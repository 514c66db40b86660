using System.Collections;

namespace Lumora;

/// <summary>Where the player finds help and the terms.</summary>
public sealed class SettingSupportView : SettingView
{
    private const string FolderLayout = "Custom/Popup_DataFolder";
    private const int TermsAddress = 200103005;

    public override void Refresh() { }

    /// <summary>Pictures, letters and the settings that no screen shows.</summary>
    public void OnEventFolder()
    {
        PlaySelect();
        Popup.StepAside(ShowFolder());
    }

    [Sample(FolderLayout)]
    private static Popup.Params Folder() => new() { messageList = [null, AppFolders.Persistent] };

    /// <summary>It may be that nothing opens it: the player reads where it is.</summary>
    private static IEnumerator ShowFolder()
    {
        PopupAnswer open = ViewControl.Ask(FolderLayout, Folder());
        yield return open;
        if (open.IsOk)
            Browser.OpenFile(AppFolders.Persistent);
    }

    public void OnEventTermAndCondition()
    {
        PlaySelect();
        UriExecuteControl.OpenUrlSafe(LocalServer.Resolve(LocaleControl.GetString(TermsAddress)), external: false, PageDelay, networkError: Popup.StepAsideFor);
    }
}
