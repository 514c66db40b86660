namespace Lumora;

/// <summary>Asks for the address and the password of a member.</summary>
public sealed class LoginPopup : InputPopup
{
    private const short HelpPage = 1102;

    /// <summary>Leads to the page for those who have forgotten something; not there without the page.</summary>
    public SceneObject forgot = null!;

    private static string HelpAddress => URLsControl.FindUrl(ExtraResourceControl.Find(HelpPage)?.Url) ?? "";

    public string Email => GetInputString(0);

    public string Password { get => GetInputString(1); set => SetInputString(1, value); }

    /// <summary>Called by the layout.</summary>
    public void OnClickedForgotPw()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StepAside(done => UriExecuteControl.OpenUrlSafe(HelpAddress.Replace("XXXXXX", LocaleControl.LanguageData?.value), external: false, delay: 0.5f, _ => done()));
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        forgot.SetActive(HelpAddress.Length > 0);
    }
}
