namespace Lumora;

/// <summary>Where the player finds help and the terms.</summary>
public sealed class SettingSupportView : SettingView
{
    private const int TermsAddress = 200103005;

    public override void Refresh() { }

    public void OnEventSupport()
    {
        PlaySelect();
        SupportMail.Write();
    }

    /// <summary>Pictures, letters and the settings that no screen shows.</summary>
    public void OnEventFolder()
    {
        PlaySelect();
        Browser.OpenFile(AppFolders.Persistent);
    }

    public void OnEventTermAndCondition()
    {
        PlaySelect();
        UriExecuteControl.OpenUrlSafe(LocalServer.Resolve(LocaleControl.GetString(TermsAddress)), external: false, PageDelay, networkError: Popup.StepAsideFor);
    }
}
