namespace Lumora;

/// <summary>Covers the whole screen with a colour and uncovers it again, also while the game stands still.</summary>
public sealed class Fade : View
{
    /// <summary>Told on the bus of locks while the screen is covered, wholly or in part.</summary>
    public const int SCREEN_LOCK = 7772;

    public enum STATE
    {
        None,
        FadeIn,
        FadeOut,
    }

    public delegate void OnDoneCallback();

    public Graphic fill = null!;

    private static bool isActive;

    // Rises with every beginning and end, so that a callback's own doing is noticed.
    private static int generation;

    private int framesToHide;

    public static Fade? Instance { get; private set; }

    /// <summary>Stays true after a fade-out, until the screen is uncovered.</summary>
    public static bool IsActive
    {
        get => isActive;
        set
        {
            isActive = value;
            BroadcastTunnel<int, bool>.Notify(SCREEN_LOCK, value);
        }
    }

    public static new bool IsRunning => State != STATE.None;

    public static STATE State { get; set; }

    /// <summary>In seconds of real time.</summary>
    public static double TimeStart { get; set; }

    public static float TimeLength { get; set; }

    public static OnDoneCallback? Callback { get; set; }

    /// <summary>Uncovers the screen.</summary>
    /// <param name="color">Its alpha means nothing.</param>
    /// <param name="timeLength">In seconds.</param>
    /// <param name="callback">Runs at the end; never without the overlay, nor when another fade comes in between.</param>
    /// <param name="depth">Place of the cover in depth.</param>
    public static void In(Color color, float timeLength, OnDoneCallback? callback, float depth)
        => Instance?.Begin(STATE.FadeIn, color.WithAlpha(1), timeLength, callback, depth);

    /// <summary>Covers the screen, and leaves it covered.</summary>
    /// <param name="color">Its alpha means nothing.</param>
    /// <param name="timeLength">In seconds.</param>
    /// <param name="callback">Runs at the end; never without the overlay, nor when another fade comes in between.</param>
    /// <param name="depth">Place of the cover in depth.</param>
    public static void Out(Color color, float timeLength, OnDoneCallback? callback, float depth)
        => Instance?.Begin(STATE.FadeOut, color.WithAlpha(0), timeLength, callback, depth);

    /// <summary>Uncovers the screen at once, without calling back.</summary>
    public static void Close()
    {
        if (Instance is not { } instance)
            return;
        generation++;
        instance.framesToHide = 2;
        Stop();
        Callback = null;
        IsActive = false;
    }

    public static void Complete()
    {
        Stop();
        OnDoneCallback? callback = Callback;
        Callback = null;
        callback?.Invoke();
    }

    /// <summary>The cover stays as it is.</summary>
    public static void Stop() => State = STATE.None;

    public static void Purge() => Instance = null;

    protected override void Awake()
    {
        Instance = this;
        Object.SetActive(false);
    }

    protected override void OnDestroy()
    {
        if (Instance != this)
            return;
        Instance = null;
        Stop();
        Callback = null;
        isActive = false;
        TimeStart = TimeLength = 0;
    }

    protected override void Update()
    {
        if (!IsActive || !IsRunning)
            return;
        STATE state = State;
        float passed = Elapsed.RealTime(TimeStart, TimeLength);
        fill.SetAlpha(state == STATE.FadeIn ? 1 - passed : passed);
        if (passed < 1)
            return;
        int before = generation;
        Complete();
        if (state == STATE.FadeIn && generation == before)
            Close();
    }

    protected override void LateUpdate()
    {
        if (framesToHide > 0 && --framesToHide == 0)
            Inactive();
    }

    private void Begin(STATE state, Color color, float timeLength, OnDoneCallback? callback, float depth)
    {
        generation++;
        Active();
        framesToHide = 0;
        fill.Color = color;
        fill.Node.SetLocalPositionZ(depth);
        (State, TimeStart, TimeLength, Callback) = (state, Clock.RealTime, timeLength, callback);
        IsActive = true;
        Update();
    }
}
