using System.Collections;

namespace Lumora;

/// <summary>A message, beside the list in which it stands.</summary>
public sealed class MessageContentsPopup : Popup<MessageContentsPopup.Params>
{
    private const float TakenAlpha = 0.45f;

    public new sealed class Params : Popup.Params
    {
        public MessageControl.Data shown = null!;
    }

    public ScrollView body = null!;
    public SceneObject pictureBase = null!, present = null!, timeBase = null!;
    public Image picture = null!, presentIcon = null!, giftIcon = null!;
    public Text words = null!, giftName = null!;
    public CanvasGroup strip = null!;
    public Countdown time = null!;

    private MessageControl.Data Message => Given.shown;

    /// <summary>Where the picture leads; null for nowhere.</summary>
    private Uri? Link => Uri.TryCreate(Message.Link, UriKind.Absolute, out Uri? link) ? link : null;

    public void OnPicture()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        UriExecuteControl.OpenUri(Link!, external: false, _ =>
        {
            // The shop that was open below has closed the mailbox itself, and stays.
            if (IsOpened)
                CloseAll(isAbort: true);
        });
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        icon!.Value = LocaleControl.GetString(70505001 + (int)Message.Type);
        TitleString = Message.Subject;
        words.Value = Message.Text;
        present.SetActive(Message.IsReceipt);
        presentIcon.Sprite = giftIcon.Sprite = RewardLook.IconOf(Message.Item);
        DeliveredPicture.On(picture).Show(Message.Picture);
        pictureBase.SetActive(Message.IsReceipt || Message.Picture is not null);
        pictureBase.Get<Button>()!.Enabled = Link is not null;
        giftName.Value = Message.ItemName;
        strip.Object.SetActive(Message.IsReceipt);
        strip.Alpha = 1;
        timeBase.SetActive(Message.IsLimited);
        if (Message.IsLimited)
            time.Run(Message.ExpiredTime, RunOut);
        else
            time.Stop();
        BtnOkString = LocaleControl.GetString(Message.IsCardSelect ? 70504003 : 70504001);
        BtnOkVisible = Message.IsReceipt;
        // There is no later for what can only be read.
        BtnCancelString = LocaleControl.GetString(Message.IsReceipt ? 70504005 : 40103602);
        body.NormalizedPosition = new(0, 1);
    }

    protected override bool OnClickOverride(object? pressed)
    {
        if (pressed != btnOk!.gameObject)
            return true;
        StartTask(Take());
        return false;
    }

    /// <summary>Whoever still reads it hears that it is over; who is about to take it hears it from the server.</summary>
    private void RunOut()
    {
        if (!IsAside && !LoadingIndicator.IsWaiting)
            StartTask(Take());
    }

    private IEnumerator Take()
    {
        Flow<bool> take = MessageAssist.Take(Message);
        yield return take;
        if (take.Answer)
        {
            strip.Alpha = TakenAlpha;
            OnOk();
        }
        else if (Message.IsExpired)
            Close();
    }
}
