using System.Numerics;

namespace Kiln;

/// <summary>
/// Offers each touch to the front-most canvas element below it. Whoever gets it keeps it until the finger leaves; what
/// no element takes goes on to the game's own touch reading.
/// </summary>
public static class CanvasInput
{
    public const float DefaultDragThreshold = 20f;

    internal const float DoubleClickSeconds = 0.6f;

    private const float DoubleClickReach = 40;

    private static readonly CanvasTouch[] Touches = [.. Enumerable.Range(0, DeviceInput.MaxTouches).Select(static _ => new CanvasTouch())];
    private static SceneObject? hovered;

    // The last click: what it pressed, and its place and time.
    private static SceneObject? clicked;
    private static Vector2 clickPlace;
    private static double clickTime = double.MinValue;

    // The touch and the wheel that the handlers below hear of: passing them here keeps the calls free of allocations.
    private static CanvasTouch current = Touches[0];
    private static Vector2 wheel;

    /// <summary>Logical pixels that a finger may move and still click.</summary>
    public static float DragThreshold { get; set; } = DefaultDragThreshold;

    internal static void Dispatch()
    {
        foreach (Touch touch in DeviceInput.Touches)
            if (touch.Phase == TouchPhase.Began)
                Begin(touch);
            else if (Touches[touch.Finger].IsDown)
                Follow(touch);
        Hover();
        CanvasFocus.ReadKeys();
    }

    /// <summary>From now on the same controls ask something else: the second half of a double click is not meant for it.</summary>
    public static void Renew()
    {
        clicked = null;
        CanvasFocus.Renew();
    }

    internal static void Reset()
    {
        foreach (CanvasTouch touch in Touches)
            Forget(touch);
        hovered = clicked = null;
        (clickPlace, clickTime) = (Vector2.Zero, double.MinValue);
        DragThreshold = DefaultDragThreshold;
        CanvasFocus.Reset();
    }

    private static void Begin(in Touch touch)
    {
        CanvasTouch it = Touches[touch.Finger];
        Forget(it);
        it.Position = it.Start = ScreenInfo.ToWorld(touch.Position);
        it.Target = CanvasHits.FrontMost(it.Position);
        if (it.Target is null)
        {
            CanvasFocus.LeaveFor(null);
            return;
        }
        DeviceInput.Take(touch.Finger);
        it.IsDown = it.IsOverPressed = true;
        SceneObject? pressed = FindPressed(it.Target);
        // It takes no focus away either: a field that the first half has opened is written in.
        if (IsStray(pressed, it.Position, MomentOf(touch)))
            return;
        CanvasFocus.LeaveFor(pressed);
        // A second finger on a button that is already held would press it twice.
        if (pressed is null || IsHeld(pressed))
            return;
        it.Pressed = pressed;
        Tell<IPressable>(pressed, it, static component => ((IPressable)component).OnPointerDown(current));
    }

    private static void Follow(in Touch touch)
    {
        CanvasTouch it = Touches[touch.Finger];
        Vector2 place = ScreenInfo.ToWorld(touch.Position);
        it.Delta = place - it.Position;
        it.Position = place;
        if (it.Pressed is not null)
        {
            if (!IsThere(it.Pressed))
                CancelPress(it);
            else
                it.IsOverPressed = CanvasHits.Contains(it.Pressed.CanvasNode!, place);
        }
        if (it.Dragged is not null && !IsThere(it.Dragged))
            EndDrag(it);

        if (!it.IsDrag && Vector2.Distance(place, it.Start) > DragThreshold)
            BeginDrag(it);
        if (it.Dragged is not null && it.Delta != Vector2.Zero)
            Tell<IDraggable>(it.Dragged, it, static component => ((IDraggable)component).OnDrag(current));
        if (touch.IsOver)
            End(it, touch);
    }

    private static void BeginDrag(CanvasTouch it)
    {
        it.IsDrag = true;
        current = it;
        SceneObject? receiver = FindDragged(it.Target);
        if (receiver is null || Array.Exists(Touches, other => other.Dragged == receiver))
            return;
        if (it.Pressed is not null && it.Pressed != receiver)
            CancelPress(it);
        it.Dragged = receiver;
        Tell<IDraggable>(receiver, it, static component => ((IDraggable)component).OnBeginDrag(current));
    }

    private static void End(CanvasTouch it, in Touch touch)
    {
        it.IsDown = false;
        EndDrag(it);
        if (touch.Phase == TouchPhase.Canceled)
            CancelPress(it);
        if (it.Pressed is not { } pressed)
            return;
        it.Pressed = null;
        SceneObject? below = it.IsOverPressed ? CanvasHits.FrontMost(it.Position) : null;
        Tell<IPressable>(pressed, it, static component => ((IPressable)component).OnPointerUp(current));
        if (below is null || !IsWithin(below, pressed) || !IsThere(pressed))
            return;
        (clicked, clickPlace, clickTime) = (pressed, it.Start, MomentOf(touch));
        Tell<IClickable>(pressed, it, static component => ((IClickable)component).OnPointerClick(current));
    }

    private static void CancelPress(CanvasTouch it)
    {
        if (it.Pressed is not { } pressed)
            return;
        it.Pressed = null;
        it.IsCanceled = true;
        Tell<IPressable>(pressed, it, static component => ((IPressable)component).OnPointerUp(current));
    }

    private static void EndDrag(CanvasTouch it)
    {
        if (it.Dragged is not { } dragged)
            return;
        it.Dragged = null;
        Tell<IDraggable>(dragged, it, static component => ((IDraggable)component).OnEndDrag(current));
    }

    private static void Forget(CanvasTouch it)
    {
        it.Target = it.Pressed = it.Dragged = null;
        it.IsDown = it.IsDrag = it.IsCanceled = it.IsOverPressed = false;
        it.Delta = Vector2.Zero;
    }

    /// <summary>The mouse and its wheel. While its button is down nothing new is hovered, and nothing at all in a drag.</summary>
    private static void Hover()
    {
        bool isDown = Touches[0].IsDown;
        SceneObject? front = !isDown && DeviceInput.Pointer is { } pointer ? CanvasHits.FrontMost(ScreenInfo.ToWorld(pointer)) : null;
        SceneObject? last = hovered, next = !isDown ? FindReceiver<IHoverable>(front) : Touches[0].IsDrag || !IsThere(last) ? null : last;
        if (next != last)
        {
            hovered = next;
            Tell<IHoverable>(last, Touches[0], static component => ((IHoverable)component).OnPointerExit());
            Tell<IHoverable>(next, Touches[0], static component => ((IHoverable)component).OnPointerEnter());
        }
        wheel = DeviceInput.Wheel;
        if (wheel != Vector2.Zero)
            Tell<IWheelable>(FindReceiver<IWheelable>(front), Touches[0], static component => ((IWheelable)component).OnWheel(wheel));
    }

    private static bool IsHeld(SceneObject it)
    {
        foreach (CanvasTouch touch in Touches)
            if (touch.Pressed == it)
                return true;
        return false;
    }

    /// <summary>
    /// The second half of a double click, whose first half has brought something else to its place. In a list that moves on
    /// under the finger it is meant.
    /// </summary>
    private static bool IsStray(SceneObject? pressed, Vector2 place, double moment)
        => (pressed is null || pressed != clicked)
            && moment - clickTime < DoubleClickSeconds && Vector2.Distance(place, clickPlace) <= DoubleClickReach
            && (!clicked.IsAlive() || FindPressed(CanvasHits.FrontMost(clickPlace)) != clicked
                && (clicked.GetInParents<ScrollView>() is not { } list || pressed?.GetInParents<ScrollView>() != list));

    /// <summary>
    /// When the finger came or left: the frame that tells of it may be late, most of all when a click has opened something.
    /// Without a window nobody has a finger, and frames pass faster than the time of day.
    /// </summary>
    private static double MomentOf(in Touch touch) => Window.Current is null ? Clock.RealTime : touch.Time;

    private static bool IsThere(SceneObject? it) => it is { IsDestroyed: false, ActiveInHierarchy: true } && !it.Node.IsHidden;

    private static bool IsWithin(SceneObject it, SceneObject whole)
    {
        for (Node? at = it.Node; at is not null; at = at.Parent)
            if (at.Object == whole)
                return true;
        return false;
    }

    /// <summary>What a finger presses that comes down on an object: that or the nearest above it.</summary>
    internal static SceneObject? FindPressed(SceneObject? touched) => FindReceiver<IPressable>(touched) ?? FindReceiver<IClickable>(touched);

    private static SceneObject? FindReceiver<T>(SceneObject? from) where T : class
    {
        for (Node? at = from?.Node; at is not null; at = at.Parent)
            foreach (Component component in at.Object.ComponentList)
                if (component is T && component.IsRunning)
                    return at.Object;
        return null;
    }

    /// <summary>The nearest that wants this direction, else the nearest at all.</summary>
    private static SceneObject? FindDragged(SceneObject? from)
    {
        for (Node? at = from?.Node; at is not null; at = at.Parent)
            foreach (Component component in at.Object.ComponentList)
                if (component is IDraggable draggable && component.IsRunning && draggable.WantsDrag(current))
                    return at.Object;
        return FindReceiver<IDraggable>(from);
    }

    /// <summary>Calls all components of that kind on an object; one that throws does not keep it from the others.</summary>
    private static void Tell<T>(SceneObject? receiver, CanvasTouch touch, Action<Component> call) where T : class
    {
        if (receiver is null)
            return;
        List<Component> components = receiver.ComponentList;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is T && components[i] is { IsDestroyed: false, IsAwake: true } component)
            {
                current = touch;
                World.Guard(component, call);
            }
    }
}
