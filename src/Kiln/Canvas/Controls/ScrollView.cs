using System.Numerics;

namespace Kiln;

/// <summary>Shows a part of a larger content and moves it by drag, wheel or code. It cuts off what lies outside.</summary>
public class ScrollView : Component, IDraggable, IWheelable
{
    internal const float WheelStep = 120;

    private const float WheelSeconds = 0.2f, Spring = 12, ShortestThumb = 48, SpeedShare = 0.4f;

    /// <summary>What is moved.</summary>
    public CanvasNode? Content;

    public bool Horizontal;

    public bool Vertical = true;

    /// <summary>The share of its speed that a let-go content keeps after a second.</summary>
    public float DecelerationRate = 0.135f;

    /// <summary>The content follows past its ends and comes back.</summary>
    public bool IsSoft = true;

    /// <summary>Shows where the content stands, as long as there is more of it than what is seen.</summary>
    public CanvasNode? Bar;

    /// <summary>The moving part within the bar.</summary>
    public CanvasNode? Thumb;

    private Vector2 pull, glideFrom, glideTo;
    private float glideSeconds, glidePassed;
    private long lastDrag;
    private bool isRolling;

    /// <summary>The content has moved, by whatever.</summary>
    public event Action? Scrolled;

    /// <summary>A movement has ended, and nobody holds the content.</summary>
    public event Action? Rested;

    /// <summary>The content's own speed in logical pixels a second, x to the right, y up.</summary>
    public Vector2 Velocity { get; set; }

    public bool IsDragging { get; private set; }

    /// <summary>How far the content has been moved from its start: x to the left, y up.</summary>
    public virtual Vector2 Offset
    {
        get
        {
            if (!Content.IsAlive())
                return Vector2.Zero;
            Rect content = PlaceOfContent(), own = CanvasNode!.Rect;
            return new(own.XMin - content.XMin, content.YMax - own.YMax);
        }
        set
        {
            if (Content.IsAlive())
                SetContentAnchoredPosition(Content.AnchoredPosition + (value - Offset) * new Vector2(-1, 1));
        }
    }

    /// <summary>0, 0 at the lower left end of the way, 1, 1 at the upper right.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            Vector2 way = Way, at = Offset;
            return new(way.X > 0 ? at.X / way.X : 0, way.Y > 0 ? 1 - at.Y / way.Y : 1);
        }
        set
        {
            Stop();
            Vector2 way = Vector2.Max(Way, Vector2.Zero);
            Offset = new(way.X * value.X, way.Y * (1 - value.Y));
            TellScrolled();
        }
    }

    /// <summary>Size of all that can be scrolled through.</summary>
    protected virtual Vector2 ContentSize => Content.IsAlive() ? PlaceOfContent().Size : Vector2.Zero;

    /// <summary>Length of the way; negative where the content is smaller than the view.</summary>
    protected Vector2 Way => ContentSize - CanvasNode!.Size;

    /// <summary>Ends every movement where it is.</summary>
    public void Stop()
    {
        Velocity = Vector2.Zero;
        glideSeconds = 0;
        isRolling = false;
    }

    /// <summary>Goes to an offset, slower and slower; 0 seconds jumps.</summary>
    public void ScrollTo(Vector2 offset, float seconds)
    {
        Stop();
        (glideFrom, glideTo, glideSeconds, glidePassed) = (Offset, offset, seconds, 0);
        if (seconds <= 0)
            Place(offset);
    }

    /// <summary>Moves the content as far as it takes to show all of an object in it.</summary>
    public void Reveal(CanvasNode inside)
    {
        Rect own = CanvasNode!.WorldRect, it = inside.WorldRect;
        Vector2 scale = new(Node.WorldScale.X, Node.WorldScale.Y);
        float right = Horizontal ? Math.Max(it.XMax - own.XMax, 0) - Math.Max(own.XMin - it.XMin, 0) : 0;
        float down = Vertical ? Math.Max(own.YMin - it.YMin, 0) - Math.Max(it.YMax - own.YMax, 0) : 0;
        if (right != 0 || down != 0)
            ScrollTo(Limit(Offset + new Vector2(right, down) / scale), WheelSeconds);
    }

    /// <summary>Moves the content until an object in it stands at the start of the view, as far as there is way.</summary>
    public void ScrollToStart(CanvasNode inside, float seconds)
    {
        Rect own = CanvasNode!.WorldRect, it = inside.WorldRect;
        Vector2 way = new(Horizontal ? it.XMin - own.XMin : 0, Vertical ? own.YMax - it.YMax : 0);
        ScrollTo(Limit(Offset + way / new Vector2(Node.WorldScale.X, Node.WorldScale.Y)), seconds);
    }

    /// <summary>More lies up, down or beside what is seen, and comes to an end there.</summary>
    internal virtual bool HasMore(Vector2 way)
    {
        Vector2 at = Offset, step = new(Horizontal ? way.X : 0, Vertical ? -way.Y : 0);
        return Vector2.Dot(Limit(at + 2 * step) - at, step) > 1;
    }

    /// <summary>Every movement of the content goes through here.</summary>
    protected virtual void SetContentAnchoredPosition(Vector2 position) => Content!.AnchoredPosition = position;

    /// <summary>The offset that the content comes to rest at when it is let go at this one.</summary>
    protected virtual Vector2 Limit(Vector2 offset)
    {
        Vector2 way = Way;
        return Vector2.Clamp(offset, Vector2.Min(way, Vector2.Zero), Vector2.Max(way, Vector2.Zero));
    }

    protected internal override void Awake() => Object.GetOrAdd<Clip>();

    protected internal override void OnDisable()
    {
        IsDragging = false;
        Stop();
    }

    public virtual bool WantsDrag(CanvasTouch touch)
    {
        Vector2 way = Vector2.Abs(touch.Position - touch.Start), room = Way;
        return way.X > way.Y ? Horizontal && room.X > 0 : Vertical && room.Y > 0;
    }

    public virtual void OnBeginDrag(CanvasTouch touch)
    {
        Stop();
        IsDragging = true;
        pull = Offset;
    }

    public virtual void OnDrag(CanvasTouch touch)
    {
        Vector3 from = Node.ToLocal(new(touch.Position - touch.Delta, 0)), to = Node.ToLocal(new(touch.Position, 0));
        Vector2 moved = new Vector2(Horizontal ? to.X - from.X : 0, Vertical ? to.Y - from.Y : 0);
        pull += moved * new Vector2(-1, 1);
        Vector2 end = Limit(pull), over = IsSoft ? pull - end : Vector2.Zero, size = CanvasNode!.Size;
        Place(end + new Vector2(Stretch(over.X, size.X), Stretch(over.Y, size.Y)));
        Velocity = Vector2.Lerp(Velocity, moved / Math.Max(Clock.RealDelta, 1e-3f), SpeedShare);
        lastDrag = Clock.Frame;
    }

    public virtual void OnEndDrag(CanvasTouch touch)
    {
        IsDragging = false;
        isRolling = true;
    }

    public virtual void OnWheel(Vector2 notches)
    {
        Vector2 step = new Vector2(Horizontal ? notches.X - (Vertical ? 0 : notches.Y) : 0, Vertical ? -notches.Y : 0) * WheelStep;
        ScrollTo(Limit((glideSeconds > 0 ? glideTo : Offset) + step), WheelSeconds);
    }

    protected internal override void LateUpdate()
    {
        if (!IsDragging)
            Roll(Clock.RealDelta);
        else if (lastDrag != Clock.Frame)
            Velocity *= 1 - SpeedShare; // A finger that rests before it leaves throws nothing.
        ShowBar();
    }

    private void Roll(float seconds)
    {
        if (glideSeconds > 0)
        {
            glidePassed += seconds;
            float left = 1 - Math.Min(glidePassed / glideSeconds, 1);
            Place(Vector2.Lerp(glideTo, glideFrom, left * left * left));
            if (left == 0)
            {
                glideSeconds = 0;
                Rested?.Invoke();
            }
            return;
        }
        Vector2 at = Offset, end = Limit(at), over = at - end;
        if (Vector2.Abs(over) is { X: > 0.5f } or { Y: > 0.5f })
        {
            // Past its end it soon forgets its speed and comes back.
            Velocity *= MathF.Exp(-2 * Spring * seconds);
            Place(IsSoft ? end + over * MathF.Exp(-Spring * seconds) + Velocity * seconds * new Vector2(-1, 1) : end);
            isRolling = true;
        }
        else if (isRolling || Velocity != Vector2.Zero)
        {
            Velocity *= MathF.Pow(DecelerationRate, seconds);
            isRolling = Velocity.LengthSquared() >= 1;
            if (!isRolling)
                Velocity = Vector2.Zero;
            Place((over == Vector2.Zero ? at : end) + Velocity * seconds * new Vector2(-1, 1));
            if (!isRolling)
                Rested?.Invoke();
        }
    }

    private void Place(Vector2 offset)
    {
        Offset = offset;
        TellScrolled();
    }

    private protected void TellScrolled() => Scrolled?.Invoke();

    /// <summary>The further it is pulled, the less it follows; never as far as the view is long.</summary>
    private static float Stretch(float over, float length) => over == 0 ? 0 : (1 - 1 / (MathF.Abs(over) * 0.55f / length + 1)) * length * MathF.Sign(over);

    private Rect PlaceOfContent()
    {
        Rect rect = Content!.Rect;
        Vector3 place = Content.LocalPosition, scale = Content.LocalScale;
        return new(place.X + rect.X * scale.X, place.Y + rect.Y * scale.Y, rect.Width * scale.X, rect.Height * scale.Y);
    }

    private void ShowBar()
    {
        if (!Bar.IsAlive())
            return;
        Vector2 offset = Offset, way = Way;
        bool isUpright = Vertical;
        float length = isUpright ? way.Y : way.X;
        CanvasGroup group = Bar.Object.GetOrAdd<CanvasGroup>();
        group.TakesTouches = false;
        group.Alpha = length >= 1 ? 1 : 0;
        if (group.Alpha <= 0 || !Thumb.IsAlive())
            return;
        Vector2 size = Bar.Size, all = ContentSize;
        float track = isUpright ? size.Y : size.X, share = Math.Clamp((isUpright ? offset.Y : offset.X) / length, 0, 1);
        float thumb = Math.Min(Math.Max(track * (track / Math.Max(isUpright ? all.Y : all.X, 1)), ShortestThumb), track), start = (track - thumb) * share;
        Thumb.AnchorMin = Thumb.AnchorMax = Thumb.Pivot = new(0, 1);
        Thumb.SizeDelta = isUpright ? new(size.X, thumb) : new(thumb, size.Y);
        Thumb.AnchoredPosition = isUpright ? new(0, -start) : new(start, 0);
    }
}
