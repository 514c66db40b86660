namespace Lumora;

/// <summary>A card that comes face down and turns round. The best one keeps the player waiting, and stays larger than the others.</summary>
public sealed class AppearCardUnitView : View
{
    public enum STATE
    {
        Ready,
        Appear,
        Stopped,
        Loop,
        Leave,
    }

    private const float ComeSeconds = 0.15f, TurnSeconds = 0.3f, HoldSeconds = 0.4f, SettleSeconds = 0.25f, LeaveSeconds = 0.2f;
    private const float ComeFrom = 40, LeaveTo = 700, LeaveGap = 0.02f;
    private const float BestScale = 1.12f, HighestScale = 1.3f;

    /// <summary>How far the best card sinks while it is that large, as a part of its height: it would cover the heading.</summary>
    private const float Sinking = 0.18f;

    public CardLargeView card = null!;
    public Image back = null!;

    /// <summary>All that is seen of it.</summary>
    public CanvasGroup body = null!;

    /// <summary>The light round it while it turns.</summary>
    public Graphic edge = null!;

    private Turn? turn;
    private double began;
    private bool isBest;

    public STATE State { get; private set; }

    public bool IsAppearComplete => State is STATE.Stopped or STATE.Loop;

    /// <summary>Its face is seen.</summary>
    public bool IsOpen { get; private set; }

    public void ReadyToAppear(CardLargeView.Params p, Vector2 size, Vector2 place, bool isBest)
    {
        this.isBest = isBest;
        (State, IsOpen) = (STATE.Ready, false);
        CanvasNode!.Pivot = new(0.5f);
        CanvasNode.SetSize(size);
        CanvasNode.AnchoredPosition = place;
        card.CanvasNode!.Stretch();
        card.Refresh(p);
        card.IsSelected = false;
        body.Alpha = 0;
    }

    public void StartAppear()
    {
        if (State != STATE.Ready)
            return;
        if (isBest)
            SoundFx.Play(AssetControl.SOUND_RECIVEWIND);
        (State, began) = (STATE.Appear, Clock.RealTime);
    }

    /// <summary>Spares the player the rest of the way.</summary>
    public void Finish() => began = double.MinValue;

    public void StartLoop()
    {
        State = STATE.Loop;
        card.Frame.Flash();
    }

    /// <param name="order">Its place among those that leave.</param>
    public void StartLeave(int order) => (State, began) = (STATE.Leave, Clock.RealTime + order * LeaveGap);

    protected override void Update()
    {
        float time = (float)Math.Min(Clock.RealTime - began, 10);
        if (State == STATE.Appear)
            Appear(time);
        else if (State == STATE.Leave)
        {
            float share = Math.Clamp(time / LeaveSeconds, 0, 1);
            (body.Alpha, body.CanvasNode!.AnchoredPosition) = (1 - share, new(0, LeaveTo * share * share));
        }
    }

    private void Appear(float time)
    {
        float coming = Math.Clamp(time / ComeSeconds, 0, 1);
        time -= ComeSeconds;
        float holding = isBest ? Math.Clamp(time / HoldSeconds, 0, 1) : 0;
        time -= isBest ? HoldSeconds : 0;
        float turning = Math.Clamp(time / TurnSeconds, 0, 1), angle = 180 * (1 - (1 - turning) * (1 - turning));
        float settling = isBest ? Math.Clamp((time - TurnSeconds) / SettleSeconds, 0, 1) : 0;

        body.Alpha = coming;
        body.CanvasNode!.AnchoredPosition =
            new(0, -ComeFrom * (1 - coming) * (1 - coming) - Sinking * CanvasNode!.Size.Y * holding * (1 - settling));
        body.Node.LocalScale = new(new Vector2(isBest ? float.Lerp(float.Lerp(1, HighestScale, holding), BestScale, settling) : 1), 1);
        IsOpen = angle >= 90;
        (turn ??= body.Object.Get<Turn>()!).Angle = IsOpen ? angle - 180 : angle;
        card.Object.SetActive(IsOpen);
        back.Object.SetActive(!IsOpen);
        edge.Color = Color.White.WithAlpha(Math.Max(holding * (1 - turning), MathF.Sin(turning * MathF.PI)));
        if (turning < 1 || (isBest && settling < 1))
            return;
        State = STATE.Stopped;
        card.IsSelected = isBest;
    }
}
