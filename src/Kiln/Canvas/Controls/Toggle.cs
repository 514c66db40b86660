using System.Numerics;

namespace Kiln;

/// <summary>A control that is on or off: tick box, choice, switch, tab.</summary>
public class Toggle : Control, IClickable
{
    private const float TurnSeconds = 0.15f;

    [LayoutField(Optional = true)] private bool isOn;

    /// <summary>Toggles of one group: at most one is on. The group above it, unless the layout names one.</summary>
    public ToggleGroup? Group;

    /// <summary>
    /// What a change calls: a method of a component on this object or above. It takes nothing, the new state, the toggle,
    /// the toggle's object, or the value that the layout writes behind its name.
    /// </summary>
    public string Change = "";

    /// <summary>What it changes is no answer that a button waits for: Enter never leads to it.</summary>
    public bool IsAside;

    /// <summary>Seen only in that state, with all below it.</summary>
    public SceneObject? On, Off;

    /// <summary>Stands where the layout puts it while off and on the opposite side while on, where it is white.</summary>
    public Graphic? Knob;

    private LayoutCall? call;
    private double turned = double.MinValue;
    private float shownShare = -1;

    public event Action<bool>? ValueChanged;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            SetQuietly(value);
            if (value && IsRunning)
                Group?.Choose(this);
            ValueChanged?.Invoke(value);
            call?.Invoke(this, value);
            if (IsRunning)
                Group?.Tell(this);
        }
    }

    /// <summary>Changes the state without telling anyone, the group included.</summary>
    public void SetQuietly(bool on)
    {
        if (isOn == on)
            return;
        isOn = on;
        turned = Clock.RealTime;
    }

    protected internal override void Awake()
    {
        base.Awake();
        if (!Group.IsAlive())
            Group = Object.GetInParents<ToggleGroup>();
        call = LayoutCall.Find(this, Change, typeof(bool));
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        turned = double.MinValue;
        Group?.Register(this);
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        Group?.Unregister(this);
    }

    public void OnPointerClick(CanvasTouch touch)
    {
        if (IsUsable)
            OnSubmit();
    }

    public override void OnSubmit()
    {
        if (!isOn || Group is not { AllowsNone: false })
            IsOn = !isOn;
    }

    /// <summary>"Off" is what it shows when it is not on.</summary>
    private protected override Box? FindLook(ControlState state) => state == ControlState.Off ? null : base.FindLook(state);

    internal override void ShowState(bool usable)
    {
        base.ShowState(usable);
        float share = Share(Clock.RealTime - turned, TurnSeconds);
        share = 1 - (1 - share) * (1 - share);
        if (!isOn)
            share = 1 - share;
        if (share == shownShare)
            return;
        shownShare = share;
        Show(On, share);
        Show(Off, 1 - share);
        if (Knob?.CanvasNode is not { } knob)
            return;
        Vector2 middle = new Vector2(knob.LocalPosition.X, knob.LocalPosition.Y) + knob.Rect.Center - CanvasNode!.Rect.Center;
        knob.Shift = new(-2 * middle.X * share, 0);
        (Knob.MixColor, Knob.MixAmount) = (Color.White, share);
    }

    private static void Show(SceneObject? it, float alpha)
    {
        if (!it.IsAlive())
            return;
        it.SetActive(alpha > 0);
        it.GetOrAdd<CanvasGroup>().Alpha = alpha;
    }
}
