/*
 * Moves tweenFactor between 0 and 1 over time; Sample bends it with the chosen curve and passes
 * the result to the subclass through OnUpdate. Update adds each frame's share, then ends, wraps or
 * reflects the factor according to style. Finish gives the last sample, tells the listeners and
 * disables the component unless they restarted it. Play, Toggle, Reset and Begin steer the same
 * factor and direction from outside.
 */
namespace Lumora;

/// <summary>Goes from 0 to 1 in a given time and hands each step to its subclass.</summary>
public abstract class UITweener : IgnoreTimeScale
{
    /// <summary>
    /// EaseIn starts slowly and EaseOut ends slowly. BounceIn bounces near the end of the way,
    /// BounceOut near its beginning.
    /// </summary>
    public enum Method
    {
        Linear,
        EaseIn,
        EaseOut,
        EaseInOut,
        BounceIn,
        BounceOut,
    }

    public enum Style
    {
        Once,
        Loop,
        PingPong,
    }

    public Action<UITweener>? onFinished;
    public Method method;
    public Style style;
    public bool ignoreTimeScale = true;

    /// <summary>Seconds before it begins.</summary>
    public float delay;
    public float duration = 1;
    public bool steeperCurves;
    public int tweenGroup;
    [LayoutField(Optional = true)] public SceneObject? eventReceiver;

    /// <summary>A message to the receiver.</summary>
    public string callWhenFinished = "";

    private double startTime;
    private bool isForward = true;

    /// <summary>How far it is.</summary>
    public float tweenFactor { get; private set; }

    /// <summary>1 on the way forward, -1 on the way back.</summary>
    public int direction => isForward ? 1 : -1;

    /// <summary>The share of the whole way that a second brings, negative on the way back.</summary>
    public float amountPerDelta => (duration > 0 ? 1 / duration : 1000) * direction;

    protected abstract void OnUpdate(float factor, bool isFinished);

    protected override void OnEnable()
    {
        base.OnEnable();
        // The delay is read only here, so changing it on an enabled tween has no effect until it
        // is enabled again.
        startTime = Clock.RealTime + delay;
    }

    protected override void Update()
    {
        float seconds = ignoreTimeScale ? UpdateRealTimeDelta() : Clock.Delta;
        // The wait is measured in real time, even when the steps themselves use Clock.Delta.
        if (Clock.RealTime < startTime)
            return;
        tweenFactor += amountPerDelta * seconds;
        // Exactly 0 or 1 is not yet over; a single run then ends on the next frame that passes the
        // edge.
        bool isOver = tweenFactor is < 0 or > 1;
        if (style == Style.Once && isOver)
        {
            Finish();
            return;
        }
        // Wraps both ways: 1.2 becomes 0.2, and -0.3 on the way back becomes 0.7.
        if (style == Style.Loop)
            tweenFactor -= MathF.Floor(tweenFactor);
        else if (style == Style.PingPong && isOver)
        {
            // Reflects at the edge: 1.2 turns back at 0.8, and -0.3 turns forward at 0.3. The
            // remainder keeps the factor in range after a very long frame.
            isForward = tweenFactor < 0;
            tweenFactor = tweenFactor < 0 ? -tweenFactor % 1 : 1 - tweenFactor % 1;
        }
        Sample(tweenFactor, isFinished: false);
    }

    private void Finish()
    {
        tweenFactor = Math.Clamp(tweenFactor, 0, 1);
        // Listeners are told after the subclass has received the exact end value.
        Sample(tweenFactor, isFinished: true);
        bool wasForward = isForward;
        onFinished?.Invoke(this);
        if (eventReceiver.IsAlive() && callWhenFinished != "")
            eventReceiver.SendMessage(callWhenFinished, this);
        // Whoever was told may have sent it on its way again.
        if (isForward == wasForward && tweenFactor == (isForward ? 1 : 0))
            Enabled = false;
    }

    public void Sample(float factor, bool isFinished)
    {
        // Leaves tweenFactor alone, so a caller can show any point without moving the tween.
        float v = Math.Clamp(factor, 0, 1);
        OnUpdate(method switch
        {
            Method.EaseIn => Steeper(1 - MathF.Sin((1 - v) * MathF.PI / 2)),
            Method.EaseOut => 1 - Steeper(1 - MathF.Sin(v * MathF.PI / 2)),
            Method.EaseInOut => EaseInOut(v),
            Method.BounceIn => Bounce(v),
            Method.BounceOut => 1 - Bounce(1 - v),
            _ => v,
        }, isFinished);
    }

    private float Steeper(float v) => steeperCurves ? v * v : v;

    private float EaseInOut(float v)
    {
        // At 0.25 this gives 0.25 - 0.159 = 0.091.
        v -= MathF.Sin(v * MathF.Tau) / MathF.Tau;
        if (!steeperCurves)
            return v;
        // Squares the distance to the nearer end, which flattens both ends: 0.091 becomes about
        // 0.017, while the middle stays at 0.5.
        float way = 2 * v - 1, left = 1 - Math.Abs(way);
        return Math.Sign(way) * (1 - left * left) / 2 + 0.5f;
    }

    /// <summary>
    /// Climbs to about 1, then dips to 0.75, 0.9375 and 0.984375 in ever shorter arcs and ends on
    /// 1. At 0.5 it gives about 0.766.
    /// </summary>
    internal static float Bounce(float v) => v switch
    {
        < 0.363636f => 7.5685f * v * v,
        < 0.727272f => 7.5625f * (v - 0.545454f) * (v - 0.545454f) + 0.75f,
        < 0.90909f => 7.5625f * (v - 0.818181f) * (v - 0.818181f) + 0.9375f,
        _ => 7.5625f * (v - 0.9545454f) * (v - 0.9545454f) + 0.984375f,
    };

    /// <summary>
    /// Keeps the factor, so a tween stopped halfway goes on from there. One already at its end
    /// finishes again and tells its listeners again.
    /// </summary>
    public void Play(bool forward)
    {
        isForward = forward;
        Enabled = true;
    }

    /// <summary>Turns round.</summary>
    public void Toggle() => Play(tweenFactor <= 0);

    /// <summary>Back to where it begins.</summary>
    public void Reset()
    {
        // The beginning depends on the direction: on the way back it is 1.
        tweenFactor = isForward ? 0 : 1;
        Sample(tweenFactor, isFinished: false);
    }

    /// <summary>Starts the tween of an object, which is added when there is none.</summary>
    public static T Begin<T>(SceneObject go, float duration) where T : UITweener, new()
    {
        T tween = go.GetOrAdd<T>();
        tween.duration = duration;
        // No sample is given yet; with a positive duration the subclass first hears from Update.
        // An existing tween keeps its delay, method and steeperCurves.
        tween.tweenFactor = 0;
        tween.style = Style.Once;
        tween.isForward = true;
        // Drops listeners of an earlier run, so callers must add theirs after Begin returns.
        tween.onFinished = null;
        tween.eventReceiver = null;
        tween.callWhenFinished = "";
        tween.Enabled = true;
        if (duration <= 0)
        {
            // With no time to spend, the end value is applied at once; Finish is not involved, so
            // onFinished is not raised.
            tween.Sample(1, isFinished: true);
            tween.Enabled = false;
        }
        return tween;
    }
}
