namespace Lumora;

/// <summary>Shows the publisher's logo. Whoever has seen it often enough touches it away.</summary>
public sealed class EntryView : SceneView
{
    public enum EVENT
    {
        /// <summary>The logo has gone.</summary>
        Done,
    }

    /// <summary>Seconds in which the logo fades at the end of its clip.</summary>
    private const float FadeSeconds = 0.25f;

    private static readonly Key[] SkipKeys = [Key.Return, Key.Space, Key.Escape];

    public UICache publishers = null!;
    public Graphic background = null!;

    /// <summary>The night before the stage.</summary>
    public Graphic Background => background;

    /// <summary>Plays the logo from its start, or hides it; true while it shows.</summary>
    public bool Play
    {
        get => publishers.gameObject is { ActiveSelf: true };
        set
        {
            publishers.gameObject?.SetActive(false);
            if (value)
                publishers.AnimationPlayAndShow(true, isRewind: true);
        }
    }

    protected override void Awake()
    {
        base.Awake();
        publishers.Rebuild(visible: false);
    }

    protected override void Update()
    {
        if (!Play)
            return;
        if (IsSkipped() && publishers.DefaultAnimState is { } logo)
            logo.Time = Math.Max(logo.Time, logo.Length - FadeSeconds);
        if (publishers.animation is { IsPlaying: true })
            return;
        DoEvent(EVENT.Done, null);
        Play = false;
    }

    private static bool IsSkipped()
    {
        foreach (Touch touch in DeviceInput.Touches)
            if (touch.Phase == TouchPhase.Began)
                return true;
        return Array.Exists(SkipKeys, DeviceInput.WentDown);
    }
}
