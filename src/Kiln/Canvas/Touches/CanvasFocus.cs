using System.Numerics;

namespace Kiln;

/// <summary>
/// The keyboard's way over the canvas: Tab and the arrows go from control to control, Enter and Space press. Nothing is
/// focused before the first such key; till then Enter presses the button that goes on.
/// </summary>
public static class CanvasFocus
{
    /// <summary>How far the line round a control stands out from it.</summary>
    internal const float Reach = 6;

    /// <summary>Added to the way to what lies elsewhere than the arrow points.</summary>
    private const float Aside = 10_000;

    /// <summary>Off while the game itself is played with these keys: nothing is focused then, and <see cref="Press"/> does what they mean.</summary>
    public static bool IsOn
    {
        get;
        set
        {
            field = value;
            if (!value)
                Set(null);
        }
    } = true;

    public static Component? Current { get; private set; }

    /// <summary>What had the focus when something came over it: there the keys go on once that has gone.</summary>
    private static readonly List<Component> Covered = [];

    /// <summary>What a finger pressed last: without a focus the arrows begin there, also while a menu lies over it.</summary>
    private static Component? touched;

    // What a key pressed last, and when.
    private static Component? submitted;
    private static double submitTime = double.MinValue;

    /// <summary>
    /// Enter or Space came for the second time where once was meant, as a double click does: what the first press has brought is not asked.
    /// </summary>
    private static bool IsPressedTwice => Moment - submitTime < CanvasInput.DoubleClickSeconds;

    private static double Moment => Window.Current is null ? Clock.RealTime : Math.Max(DeviceInput.TimeOf(Key.Return), DeviceInput.TimeOf(Key.Space));

    /// <summary>Goes to a component that is <see cref="IFocusable"/>; null leaves the last one.</summary>
    public static void Set(Component? next)
    {
        if (next == Current)
            return;
        Component? last = Current;
        Current = next;
        if (last.IsAlive())
            World.Guard(last, static it => ((IFocusable)it).OnFocus(false));
        if (next.IsAlive())
            World.Guard(next, static it => ((IFocusable)it).OnFocus(true));
    }

    /// <summary>Presses a control for a key that a screen has read itself; only where a finger could.</summary>
    public static void Press(Component control)
    {
        if (CanReach(control))
            Submit(control);
    }

    /// <summary>
    /// Presses the button that goes on, as Enter does while nothing is focused. While it cannot, what is still to be filled in,
    /// ticked or chosen beside it has its turn.
    /// </summary>
    public static void GoOn()
    {
        if (Onward() is { } button)
        {
            Submit(button);
            return;
        }
        if (World.All<Button>().Find(static it => it is { GoesOn: true, IsUsable: false } && IsInFront(it)) is not { } waiting)
            return;
        List<Component> all = Reachable().FindAll(it => CanvasOf(it) == CanvasOf(waiting));
        if ((all.Find(IsOpen) ?? all.Find(static it => it is Toggle { IsAside: false })) is { } missing)
            Show(missing);

        static bool IsOpen(Component it) => it is InputField { Value: "" } or Toggle { IsOn: false, Group: null, IsAside: false };
    }

    /// <summary>A touch takes the focus away, except from what it touches.</summary>
    internal static void LeaveFor(SceneObject? pressed)
    {
        touched = pressed?.Get<IFocusable>() as Component;
        if (Current is not null && Current.Object != pressed)
            Set(null);
    }

    /// <summary>See <see cref="CanvasInput.Renew"/>.</summary>
    internal static void Renew() => submitted = null;

    internal static void Reset()
    {
        Current = null;
        touched = submitted = null;
        submitTime = double.MinValue;
        Covered.Clear();
        IsOn = true;
    }

    internal static void ReadKeys()
    {
        if (Current is not null && !CanReach(Current))
        {
            Covered.RemoveAll(static it => !it.IsAlive() || it == Current);
            Covered.Add(Current);
            Set(null);
        }
        if (!IsOn)
            return;
        if (DeviceInput.WasTyped(Key.Tab))
            Show(Next(DeviceInput.IsDown(Key.Shift) ? -1 : 1));
        // Whoever writes needs the other keys.
        if (DeviceInput.IsTextInputOn)
            return;
        Vector2 way = new(Step(Key.Right) - Step(Key.Left), Step(Key.Up) - Step(Key.Down));
        if (way != Vector2.Zero)
            Go(way);
        else if (DeviceInput.WentDown(Key.Return) && Current is null)
            GoOn();
        else if (DeviceInput.WentDown(Key.Return))
            Submit(Current);
        else if (DeviceInput.WentDown(Key.Space))
            Submit(Current ?? Reachable().Find(IsScreen));

        static int Step(Key key) => DeviceInput.WasTyped(key) ? 1 : 0;
    }

    private static void Submit(Component? pressed)
    {
        if (pressed is null || pressed != submitted && IsPressedTwice)
            return;
        (submitted, submitTime) = (pressed, Moment);
        (pressed as Control)?.GiveWay();
        World.Guard(pressed, static it => ((IFocusable)it).OnSubmit());
    }

    /// <summary>The one button in reach that goes on, or else the screen that waits for a touch; null where several buttons do.</summary>
    private static Component? Onward()
    {
        List<Component> all = Reachable();
        return all.FindAll(static it => it is Button { GoesOn: true }) switch
        {
            [] => all.Find(IsScreen),
            [var only] => only,
            _ => null,
        };
    }

    private static Canvas? CanvasOf(Component it) => it.Object.GetInParents<Canvas>();

    private static bool IsScreen(Component it) => it is Button { IsScreen: true };

    private static void Go(Vector2 way)
    {
        List<Component> all = Reachable();
        if (Current is null && Covered.FindLast(all.Contains) is { } last)
            Show(last);
        else if ((Current ?? touched) is { } from && from.IsAlive() && all.Exists(it => CanvasOf(it) == CanvasOf(from)))
            Go(from, way, all);
        else
            Show(all.FirstOrDefault());
    }

    private static void Go(Component from, Vector2 way, List<Component> all)
    {
        ScrollView? list = from.Object.GetInParents<ScrollView>();
        // Whatever else lies there: a list is left only where it ends.
        for (ScrollView? view = list; view is not null; view = view.Node.Parent?.Object.GetInParents<ScrollView>())
            if (Nearest(from, way, all.FindAll(it => it.Object.GetInParents<ScrollView>() == view), Aside) is { } next)
            {
                Show(next);
                return;
            }
            else if (view.HasMore(way))
            {
                Scroll(view);
                return;
            }
        if ((Nearest(from, way, all, float.PositiveInfinity) ?? (Current is not null ? null : all.Contains(from) ? from : all[0])) is { } other)
            Show(other);
        else if (list is not null)
            Scroll(list);

        void Scroll(ScrollView view) => view.OnWheel(way * Math.Max(Vector2.Dot(from.CanvasNode!.Size, Vector2.Abs(way)) / ScrollView.WheelStep, 1));
    }

    private static void Show(Component? next)
    {
        // Whoever went there means it.
        submitTime = double.MinValue;
        Set(next);
        for (Node? at = next?.Node.Parent; at is not null; at = at.Parent)
            at.Object.Get<ScrollView>()?.Reveal(next!.CanvasNode!);
    }

    /// <summary>A line round the control, following its corners.</summary>
    internal static void Draw(Painter painter, CanvasNode node, float alpha)
    {
        const float width = 3;
        (node, float corner) = (Current as Control)?.Shape ?? (node, 0);
        Rect area = node.Rect.Grow(Reach);
        float radius = Math.Min(corner + Reach, Math.Min(area.Width, area.Height) / 2), scale = ScreenInfo.PixelScale;
        BoxMesh.Draw(painter, BoxMask.Line((int)MathF.Round(radius * scale), width * scale), area, node.LocalToWorld,
            Painter.Premultiply(Color.White.WithAlpha(0.85f * alpha)), hollow: true);
    }

    private static Component? Next(int step)
    {
        List<Component> all = Reachable();
        return Current is { } at && all.IndexOf(at) is >= 0 and var index ? all[(index + step + all.Count) % all.Count]
            : Covered.FindLast(all.Contains) ?? (step > 0 ? all.FirstOrDefault() : all.LastOrDefault());
    }

    /// <summary>The closest one in that direction, if it is no further than that.</summary>
    private static Component? Nearest(Component from, Vector2 way, List<Component> all, float least)
    {
        Rect start = from.CanvasNode!.WorldRect;
        way = Vector2.Normalize(way);
        Component? best = null;
        foreach (Component it in all)
            if (it != from && Distance(start, it.CanvasNode!.WorldRect, way) is var distance && distance < least)
                (best, least) = (it, distance);
        return best;
    }

    /// <summary>A way aside counts double, but none is needed between two that stand side by side or below each other.</summary>
    private static float Distance(in Rect from, in Rect to, Vector2 way)
    {
        const float overlap = 8;
        Vector2 apart = to.Center - from.Center, side = new(MathF.Abs(way.Y), MathF.Abs(way.X));
        float along = Vector2.Dot(apart, way);
        if (along < 1)
            return float.PositiveInfinity;
        Vector2 gap = Vector2.Abs(apart) - (from.Size + to.Size) / 2;
        float aside = Vector2.Dot(Vector2.Max(gap, Vector2.Zero), side);
        bool liesThere = aside <= 2 * along && Vector2.Dot(gap, Vector2.Abs(way)) > -overlap;
        // From edge to edge: what is large is no further away.
        return Math.Max(Vector2.Dot(gap, Vector2.Abs(way)), 0) + along / 10 + 2 * aside + Vector2.Dot(Vector2.Abs(apart), side) / 10 + (liesThere ? 0 : Aside);
    }

    private static List<Component> Reachable()
        => [.. World.All<IFocusable>().OfType<Component>().Where(CanReach)];

    /// <summary>What a finger could press in its middle: nothing switched off, scrolled away or behind a popup.</summary>
    private static bool CanReach(Component it)
        => it is { IsDestroyed: false, IsRunning: true, CanvasNode: not null } and IFocusable { CanFocus: true } && IsInFront(it);

    private static bool IsInFront(Component it)
    {
        for (Node? at = CanvasHits.FrontMost(it.CanvasNode!.WorldRect.Center)?.Node; at is not null; at = at.Parent)
            if (at == it.Node)
                return true;
        return false;
    }
}
