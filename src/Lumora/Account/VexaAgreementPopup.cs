namespace Lumora;

/// <summary>What whoever makes an account agrees to.</summary>
public sealed class VexaAgreementPopup : Popup
{
    private const float PageDelay = 0.3f;

    public new class Result : Popup.Result
    {
        public bool isMailing;
    }

    public Toggle privacy = null!, isOver14 = null!, mailing = null!;

    /// <summary>Called by the layout for each tick.</summary>
    public void OnCheck()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        BtnOkEnable = privacy.IsOn;
    }

    public void OnPrivacyPolicy()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        ViewControl.OpenWebBrowser(ProjectInfo.ETCInfo.GetPrivacyPolicyUrl(), PageDelay, useIndicator: true);
    }

    protected override Popup.Result AllocResultType() => new Result();

    protected override void OnBuild()
    {
        base.OnBuild();
        // It may be open for the second time.
        foreach (Toggle consent in new[] { privacy, isOver14, mailing })
            consent.SetQuietly(false);
        BtnOkEnable = false;
    }

    /// <summary>Whoever is too young can read what to do, and finds the ticks as they were.</summary>
    protected override bool OnClickOverride(object? pressed)
    {
        if (!IsOK || isOver14.IsOn)
            return true;
        StepAside(ViewControl.OpenWebSignUpPopup);
        return false;
    }

    protected override void OnAnswer() => ((Result)Answer).isMailing = mailing.IsOn;
}
