namespace Lumora;

/// <summary>Asks a new player to agree to the terms and to the rules of privacy.</summary>
public sealed class TitleTermsView : View
{
    private const float PageDelay = 0.3f;

    public Toggle terms = null!, policy = null!;
    public Button btnAgree = null!;

    public bool IsAgreed { get; private set; }

    public override void Show() => Object.SetActive(true);

    public override void Hide() => Object.SetActive(false);

    /// <summary>Called by the layout for each tick.</summary>
    public void OnCheck()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        btnAgree.Interactable = terms.IsOn && policy.IsOn;
    }

    /// <summary>Called by the layout to read what is agreed to.</summary>
    /// <param name="address">The code of the page's address.</param>
    public void OnLink(int address)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ViewControl.OpenWebBrowser(LocalServer.Resolve(LocaleControl.GetString(address)), PageDelay, useIndicator: true);
    }

    public void OnAgree()
    {
        SoundFx.Play(AssetControl.SOUND_DECIDE);
        IsAgreed = true;
    }

    protected override void Awake() => btnAgree.Interactable = false;
}
