using System.Numerics;

namespace Kiln;

/// <summary>
/// Something to press. The child "Box" (or the box on the same object) takes on the colours of the children "Over",
/// "Pressed", "Focused" and "Off", boxes that are never seen themselves. A state that a layout leaves out changes nothing;
/// only switched off it fades.
/// </summary>
public abstract class Control : Component, IPressable, IHoverable, IFocusable
{
    private const float ColorSeconds = 0.1f, DownSeconds = 0.08f, UpSeconds = 0.16f, OffAlpha = 0.45f, TextRadius = 28;

    /// <summary>Off, it takes touches but does nothing with them.</summary>
    public bool Interactable = true;

    /// <summary>Off, only fingers and the mouse press it, as an area that closes what lies before it.</summary>
    public bool TakesFocus = true;

    /// <summary>Colour of the text while switched off.</summary>
    public Color? OffText;

    /// <summary>Size while pressed.</summary>
    public float PressedScale = 0.96f;

    private readonly Box?[] looks = new Box?[5];
    private CanvasTouch? touch;
    private bool isHovered, isNew = true;
    private ControlState shown, before;
    private double changed = double.MinValue, zoomed = double.MinValue;
    private float zoomFrom = 1;

    /// <summary>The child "Text".</summary>
    public Graphic? Text { get; private set; }

    public ControlState State { get; private set; }

    /// <summary>Neither it nor a group above it is switched off.</summary>
    public bool IsUsable
    {
        get
        {
            for (Node? at = Node; at is not null && Interactable; at = at.Parent)
                if (at.Object.Get<CanvasGroup>() is { IsRunning: true, Interactable: false })
                    return false;
            return Interactable;
        }
    }

    bool IFocusable.CanFocus => TakesFocus && IsUsable;

    /// <summary>Alpha of the object with all below it.</summary>
    internal float Alpha => State == ControlState.Off && looks[(int)ControlState.Off] is null && OffText is null ? OffAlpha : 1;

    /// <summary>What can be seen of it, and the radius of its corners.</summary>
    internal (CanvasNode Node, float Radius) Shape => looks[0] is { IsDestroyed: false, CanvasNode: { } node } box ? (node, box.Radius)
        : (CanvasNode!, FindRadius(Node, CanvasNode!.Size - new Vector2(2)) ?? TextRadius);

    protected internal override void Awake()
    {
        looks[0] = Node.Find("Box")?.Object.Get<Box>() ?? Object.Get<Box>();
        Text = Node.Find("Text")?.Object.Get<Graphic>();
        for (int state = 1; state < looks.Length; state++)
        {
            looks[state] = FindLook((ControlState)state);
            looks[state]?.Object.SetActive(false);
        }
    }

    protected internal override void OnDisable()
    {
        touch = null;
        isHovered = false;
        isNew = true;
        State = shown = before = ControlState.Normal;
        if (CanvasNode is not null)
            CanvasNode.Zoom = 1;
        ShowColors(1);
    }

    public virtual void OnPointerDown(CanvasTouch touch)
    {
        if (IsUsable)
            this.touch = touch;
    }

    public virtual void OnPointerUp(CanvasTouch touch) => this.touch = null;

    public void OnPointerEnter() => isHovered = true;

    public void OnPointerExit() => isHovered = false;

    public virtual void OnFocus(bool focused) { }

    public abstract void OnSubmit();

    /// <summary>Shows that a key pressed it.</summary>
    internal void GiveWay() => (zoomFrom, zoomed) = (PressedScale, Clock.RealTime);

    /// <summary>Called when the control comes into another state, and once when it appears.</summary>
    /// <param name="instant">It appears: nothing is to be seen of the way there.</param>
    protected virtual void DoStateTransition(ControlState state, bool instant) { }

    /// <summary>Brings the look up to date, just before it is drawn.</summary>
    internal virtual void ShowState(bool usable)
    {
        ControlState next = !usable || !Interactable ? ControlState.Off
            : touch is not null ? touch.IsOverPressed ? ControlState.Pressed : ControlState.Normal
            : isHovered ? ControlState.Over : CanvasFocus.Current == this ? ControlState.Focused : ControlState.Normal;
        double now = Clock.RealTime;
        if (next == ControlState.Pressed != (State == ControlState.Pressed))
        {
            zoomFrom = CanvasNode!.Zoom;
            zoomed = now;
        }
        ShowZoom(now, next == ControlState.Pressed);
        if (next != State || isNew)
        {
            // What appears has its colours from the first frame on.
            if (isNew)
                shown = before = next;
            State = next;
            DoStateTransition(next, isNew);
            isNew = false;
        }
        if (State != shown)
        {
            // Back to where it came from: the colours turn round where they are.
            float left = State == before ? 1 - Share(now - changed, ColorSeconds) : 0;
            changed = now - left * ColorSeconds;
            (before, shown) = (shown, State);
        }
        if (shown != ControlState.Normal || changed > double.MinValue)
        {
            float share = Share(now - changed, ColorSeconds);
            ShowColors(share);
            if (share >= 1)
                changed = double.MinValue;
        }
    }

    /// <summary>The box whose colours belong to a state.</summary>
    private protected virtual Box? FindLook(ControlState state) => Node.Find(state.ToString())?.Object.Get<Box>();

    private void ShowZoom(double now, bool isDown)
    {
        if (zoomed == double.MinValue)
            return;
        float share = Share(now - zoomed, isDown ? DownSeconds : UpSeconds), target = isDown ? PressedScale : 1;
        CanvasNode!.Zoom = zoomFrom + (target - zoomFrom) * (1 - (1 - share) * (1 - share));
        if (share >= 1)
            zoomed = double.MinValue;
    }

    private void ShowColors(float share)
    {
        if (looks[0] is { IsDestroyed: false } box)
        {
            BoxLook from = (looks[(int)before] ?? box).Look, to = (looks[(int)shown] ?? box).Look;
            if (share < 1)
                box.Show(from, to, share);
            else if (shown == ControlState.Normal)
                box.ShowOwn();
            else
                box.Show(to, to, 0);
        }
        if (Text is not null && OffText is { } color)
        {
            Text.MixColor = color;
            Text.MixAmount = shown == ControlState.Off ? share : before == ControlState.Off ? 1 - share : 0;
        }
    }

    private static float? FindRadius(Node at, Vector2 least)
    {
        if (at is not CanvasNode { Object.ActiveSelf: true, Size: var size } || size.X < least.X || size.Y < least.Y)
            return null;
        foreach (Component it in at.Object.ComponentList)
            if (it switch { Box box => box.Radius, Image image => image.Radius, RawImage picture => picture.Radius, _ => 0 } is > 0 and var radius)
                return radius;
        foreach (Node child in at.ChildList)
            if (FindRadius(child, least) is { } found)
                return found;
        return null;
    }

    private protected static float Share(double passed, float whole) => whole > 0 ? (float)Math.Clamp(passed / whole, 0, 1) : 1;
}
