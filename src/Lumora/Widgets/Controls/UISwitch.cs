/*
 * Joins a UICheckbox, which holds the on/off state, to a draggable knob that shows it as a
 * position of 0 or 1. A state change or a drop only sets aim; LateUpdate then slides the knob
 * there and puts aim back to rest. Start wires the events and collects the widgets that
 * UpdateColor tints, so colours reach nothing before it has run.
 */
namespace Lumora;

/// <summary>A checkbox with a knob that can be dragged or tapped.</summary>
public class UISwitch : Component
{
    /// <summary>
    /// Lies outside the 0 and 1 that CalcNormalPos returns, so it cannot be mistaken for an aim.
    /// </summary>
    private const float AtRest = -1;
    private const float Near = 0.01f;

    public UICheckbox Chk = null!;

    /// <summary>The knob.</summary>
    [LayoutField(Optional = true)] public UIDragAndDrop? Button;

    /// <summary>Seconds for the whole way.</summary>
    public float Speed = 0.2f;

    /// <summary>How far the knob has to be dragged to switch.</summary>
    public float CheckDistance = 0.5f;

    /// <summary>On is where the way begins.</summary>
    public bool Inverse;
    public Color EnableColor = Color.White;
    public Color PressedColor = new(0.8f, 0.8f, 0.8f);
    public Color DisableColor = new(0.390625f, 0.390625f, 0.390625f);
    [LayoutField(Optional = true)] public UIWidget[] IgnoreColorUpdates = [];

    /// <summary>
    /// Tells a tap from a drag: cleared when a drag starts, set by the first dragging event, read
    /// on drop.
    /// </summary>
    private bool isDragged;

    /// <summary>Where the knob is going, -1 while it stands.</summary>
    private float aim = AtRest;

    public List<UIWidget> ChkWidgets { get; private set; } = [];

    public List<UIWidget> ButtonWidgets { get; private set; } = [];

    public bool IsEnabled
    {
        get => Enabled;
        set
        {
            Enabled = Chk.Enabled = value;
            if (Button.IsAlive())
                Button.IsEnabled = value;
            UpdateColor(value ? EnableColor : DisableColor, body: true);
        }
    }

    private float Place => CalcNormalPos(Chk.isChecked, Inverse);

    /// <summary>
    /// On gives 1 and off gives 0; with inverse set, on gives 0 and off gives 1.
    /// </summary>
    public static float CalcNormalPos(bool on, bool inverse) => on != inverse ? 1 : 0;

    public void SetImmediate(bool on)
    {
        // The state comes first: if the change raises onStateChange, the aim set there is cleared
        // again by UpdateImmediate and no slide follows.
        Chk.isChecked = on;
        UpdateImmediate();
    }

    public void UpdateImmediate()
    {
        aim = AtRest;
        if (Button.IsAlive())
            Button.NormalizedPos = new(Place);
    }

    public bool CheckIfIgnoreColorUpdate(UIWidget wd) => IgnoreColorUpdates.Contains(wd);

    protected override void Start()
    {
        // Knob positions for on and off are 1 apart, so the threshold is kept well inside that
        // way.
        CheckDistance = Math.Clamp(CheckDistance, 0.1f, 0.9f);
        Chk.onStateChange += _ => aim = Place;
        Chk.time = 0;
        ChkWidgets = Chk.Object.GetAllInChildren<UIWidget>(includeInactive: true);
        if (!Button.IsAlive())
            return;
        ButtonWidgets = Button.Object.GetAllInChildren<UIWidget>(includeInactive: true);
        Button.OnEventDragStart = _ =>
        {
            isDragged = false;
            UpdateColor(PressedColor, body: false);
        };
        Button.OnEventDragging = _ => isDragged = true;
        Button.OnEventDrop = OnDragDrop;
        UpdateImmediate();
    }

    private void OnDragDrop(UIDragAndDrop knob)
    {
        UpdateColor(Enabled ? EnableColor : DisableColor, body: false);
        float at = knob.UseX ? knob.NormalizedPos.X : knob.NormalizedPos.Y;
        // A tap toggles wherever the knob is. From off at 0 with a CheckDistance of 0.5, a drop at
        // 0.6 toggles and one at 0.4 does not.
        if (!isDragged || Math.Abs(at - Place) > CheckDistance)
            Chk.OnUserToggle();
        // Needed also without a toggle, to send a knob that was dragged too short a way back to
        // its place.
        aim = Place;
    }

    protected override void LateUpdate()
    {
        if (aim == AtRest || !Button.IsAlive())
            return;
        Vector2 now = Button.NormalizedPos;
        float at = Button.UseX ? now.X : now.Y, step = Speed > 0 ? Clock.Delta / Speed : 1;
        // With Speed 0.2 and a frame of 0.05 seconds the step is 0.25, so the whole way takes four
        // frames. Within one step, or within Near, the knob lands exactly on aim, which the
        // comparison below relies on.
        at = Math.Abs(aim - at) <= Math.Max(step, Near) ? aim : at + Math.Sign(aim - at) * step;
        Button.NormalizedPos = new(at);
        if (at == aim)
            aim = AtRest;
    }

    private void UpdateColor(Color c, bool body)
    {
        foreach (UIWidget widget in ButtonWidgets)
            if (!CheckIfIgnoreColorUpdate(widget) && !IsHiddenTick(widget))
                widget.color = c;
        if (!body)
            return;
        // The tick of an unchecked box takes the new colour but keeps its present alpha, or
        // tinting would make it visible.
        foreach (UIWidget widget in ChkWidgets)
            if (!CheckIfIgnoreColorUpdate(widget))
                widget.color = IsHiddenTick(widget) ? c.WithAlpha(widget.alpha) : c;
    }

    private bool IsHiddenTick(UIWidget widget) => widget == Chk.checkSprite && !Chk.isChecked;
}
