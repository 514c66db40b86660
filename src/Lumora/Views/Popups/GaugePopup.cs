using System.Collections;

namespace com.vexmoor.project.app.view.popup;

/// <summary>Shows how far something is, with tips to read meanwhile; at the end the confirm button takes the place of cancel.</summary>
public class GaugePopup : Popup<GaugePopup.Params>
{
    /// <summary>Answers 0 to 1; asked every frame.</summary>
    public delegate float ProgressCallback(GaugePopup pop);

    public new class Params : Popup.Params
    {
        public ProgressCallback? progressCallback;

        /// <summary>Seconds until the first tip.</summary>
        public float delayTime;

        /// <summary>Seconds that a tip stays.</summary>
        public float displayTerm;

        public TipView.OnMessageCallback? delegateTipMessage;
    }

    private const float GlideSeconds = 0.25f;

    public UICache? gaugeBase;
    public ProgressBar gauge = null!;
    public TipView? tip;

    private float progress;

    public bool GaugeVisible
    {
        get => (gaugeBase?.gameObject ?? gauge.Object).ActiveSelf;
        set => (gaugeBase?.gameObject ?? gauge.Object).SetActive(value);
    }

    /// <summary>Shows title and message as they now stand in the record: its owner writes the final ones there.</summary>
    public void Complete()
    {
        Popup.Params p = GetParam()!;
        TitleString = WordsFor(title, p.title);
        MessageString = WordsFor(GetMessageText(0), p.message);
        BtnCancelVisible = false;
        BtnOkVisible = true;
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        BtnCancelVisible = true;
        BtnOkVisible = false;
        progress = gauge.Value = 0;
        Params p = Given;
        GaugeVisible = p.progressCallback is not null;
        if (p.progressCallback is { } ask)
            CoroutineTaskManager.AddTask(Follow(p, ask));
        tip?.Setup(p.delayTime, p.displayTerm, p.delegateTipMessage);
    }

    protected override void OnClose()
    {
        base.OnClose();
        tip?.Stop();
    }

    protected override void LateUpdate() => gauge.Value += (progress - gauge.Value) * Math.Min(Clock.RealDelta * 4 / GlideSeconds, 1);

    private IEnumerator Follow(Params p, ProgressCallback ask)
    {
        while (true)
        {
            yield return Until.EndOfFrame;
            if (!this.IsAlive() || !IsOpened || GetParam() != p)
                yield break;
            progress = Math.Clamp(ask(this), 0, 1);
            if (progress < 1)
                continue;
            Complete();
            yield break;
        }
    }
}
