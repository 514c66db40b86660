namespace Lumora;

/// <summary>A tick that a click sets and takes away. Those with the same radio root let only one of them be checked.</summary>
public class UICheckbox : Component
{
    /// <summary>What listeners are told.</summary>
    [Flags]
    public enum FLAG
    {
        Unchecked = 0,
        Checked = 1,

        /// <summary>Not the player but the game changed it.</summary>
        Auto = 2,
    }

    [LayoutField(Optional = true)] public UISprite? checkSprite;
    [LayoutField(Optional = true)] public SceneObject[] checkVisibles = [];
    [LayoutField(Optional = true)] public SceneObject[] uncheckVisibles = [];
    [LayoutField(Optional = true)] public Component[] checkEnables = [];
    [LayoutField(Optional = true)] public Component[] uncheckEnables = [];

    /// <summary>Plays forwards when it is checked, backwards when not.</summary>
    [LayoutField(Optional = true)] public AnimationPlayer? checkAnimation;
    public bool startsChecked = true;
    [LayoutField(Optional = true)] public Node? radioButtonRoot;

    /// <summary>All of a radio group may be unchecked.</summary>
    public bool optionCanBeNone;

    /// <summary>Gets a message with the flag; the own object if nothing else is set.</summary>
    [LayoutField(Optional = true)] public SceneObject? eventReceiver;
    public string functionName = "OnActivate";
    public Action<FLAG>? onStateChange;

    /// <summary>Seconds in which the tick comes and goes.</summary>
    public float time = 0.2f;

    private bool isStarted;
    private bool isUserAction;
    private bool state = true;

    /// <summary>The one whose message is being sent.</summary>
    public static UICheckbox? current { get; private set; }

    public bool isChecked
    {
        get => isStarted ? state : startsChecked;
        set
        {
            // One of a group is left only by checking another.
            if (value || !radioButtonRoot.IsAlive() || optionCanBeNone || !isStarted)
                Set(value);
        }
    }

    public void OnClick() => OnUserToggle();

    public void OnUserToggle()
    {
        isUserAction = true;
        if (Enabled)
            isChecked = !state;
        isUserAction = false;
    }

    protected override void Awake()
    {
        if (checkSprite.IsAlive())
            checkSprite.alpha = startsChecked ? 1 : 0;
    }

    protected override void Start()
    {
        eventReceiver ??= Object;
        isStarted = true;
        // The first state is told like any other.
        state = !startsChecked;
        Set(startsChecked);
    }

    private void Set(bool next)
    {
        if (!isStarted)
        {
            state = startsChecked = next;
            ShowTick(immediate: true);
            UpdateState();
            return;
        }
        if (next == state)
            return;
        if (next && radioButtonRoot.IsAlive())
            foreach (UICheckbox other in radioButtonRoot.Object.GetAllInChildren<UICheckbox>())
                if (other != this && other.radioButtonRoot == radioButtonRoot)
                    other.Set(false);
        state = next;
        ShowTick(immediate: false);
        UpdateState();
        Announce((next ? FLAG.Checked : FLAG.Unchecked) | (isUserAction ? 0 : FLAG.Auto));
    }

    private void Announce(FLAG flag)
    {
        onStateChange?.Invoke(flag);
        if (eventReceiver.IsAlive() && functionName != "")
        {
            current = this;
            eventReceiver.SendMessage(functionName, flag);
            current = null;
        }
        if (!checkAnimation.IsAlive() || checkAnimation.State(checkAnimation.DefaultClip?.Name) is not { } clip)
            return;
        clip.Speed = state ? 1 : -1;
        checkAnimation.Play();
    }

    private void ShowTick(bool immediate)
    {
        if (!checkSprite.IsAlive())
            return;
        if (time <= 0)
        {
            checkSprite.Object.SetActive(state);
            return;
        }
        if (immediate)
            checkSprite.alpha = state ? 1 : 0;
        else
            TweenColor.Begin(checkSprite.Object, time, checkSprite.color.WithAlpha(state ? 1 : 0));
        if (checkSprite.Object.Get<TouchBox>() is { } box)
            box.Enabled = state;
    }

    private void UpdateState()
    {
        foreach (SceneObject it in checkVisibles)
            it.SetActive(state);
        foreach (SceneObject it in uncheckVisibles)
            it.SetActive(!state);
        foreach (Component it in checkEnables)
            it.Enabled = state;
        foreach (Component it in uncheckEnables)
            it.Enabled = !state;
    }
}
