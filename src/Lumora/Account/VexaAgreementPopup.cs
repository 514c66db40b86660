namespace Lumora;

/// <summary>What whoever makes an account agrees to.</summary>
public sealed class VexaAgreementPopup : Popup
{
    private const float PageDelay = 0.3f;

    public new class Result : Popup.Result
    {
        public bool isOver14, isMailing;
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
        privacy.SetQuietly(false);
        isOver14.SetQuietly(true);
        mailing.SetQuietly(true);
        BtnOkEnable = false;
    }

    protected override void OnAnswer()
    {
        Result answer = (Result)Answer;
        (answer.isOver14, answer.isMailing) = (isOver14.IsOn, mailing.IsOn);
    }
}
