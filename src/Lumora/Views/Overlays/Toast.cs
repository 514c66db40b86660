namespace com.vexmoor.project.app.view;

/// <summary>One short line that goes by itself, for what needs no answer.</summary>
public sealed class Toast : View, IPressable
{
    private const float FadeSeconds = 0.2f;

    public Graphic background = null!;
    public Text label = null!;

    private bool isActive, isFade, isTouchable;
    private double timeStart;
    private float timeLength;
    private Action? completeCallback;

    public static Toast? Instance { get; private set; }

    /// <summary>Whether a touch closes a toast, unless its caller says otherwise.</summary>
    public static bool Touchable { get; set; } = true;

    /// <summary>How long a toast stays, unless its caller says otherwise.</summary>
    public static float ShowTime { get; set; } = 3f;

    public static bool IsActive => Instance is { isActive: true };

    /// <summary>Shows a text of the game for the usual time.</summary>
    public static void Show(int code) => Show(LocaleControl.GetString(code));

    public static void Show(string text) => Active(text, Touchable, ShowTime, null, false);

    /// <summary>Shows a line in place of the one that may be there.</summary>
    /// <param name="callback">Runs when the toast has gone; never without the overlay, nor when another toast takes its place.</param>
    public static void Active(string text, bool isTouchable, float timeLength, Action? callback, bool isPortrait)
    {
        if (Instance is not { } it)
            return;
        it.Object.SetActive(true);
        (it.isActive, it.isFade, it.isTouchable, it.completeCallback) = (true, false, isTouchable, callback);
        it.SetAlpha(1);
        it.label.Value = text;
        it.Begin(timeLength);
        it.Node.LocalAngle = isPortrait ? 90 : 0;
    }

    public void OnPointerDown(CanvasTouch touch) { }

    public void OnPointerUp(CanvasTouch touch)
    {
        if (isTouchable)
            Fade();
    }

    public void Fade()
    {
        isFade = true;
        Begin(FadeSeconds);
    }

    public void Complete()
    {
        Inactive();
        isActive = false;
        Action? callback = completeCallback;
        completeCallback = null;
        callback?.Invoke();
    }

    protected override void Awake()
    {
        Instance = this;
        Inactive();
    }

    protected override void OnDestroy()
    {
        if (Instance == this)
            Instance = null;
    }

    protected override void Update()
    {
        if (!isActive)
            return;
        float passed = Elapsed.RealTime(timeStart, timeLength);
        if (isFade)
            SetAlpha(1 - passed);
        if (passed < 1)
            return;
        if (isFade)
            Complete();
        else
            Fade();
    }

    private void Begin(float seconds) => (timeStart, timeLength) = (Clock.RealTime, seconds);

    private void SetAlpha(float alpha)
    {
        background.SetAlpha(alpha);
        label.SetAlpha(alpha);
    }
}
