namespace Lumora;

/// <summary>Lets a finger move an object within bounds. Objects of the kit are as large as their scale.</summary>
public class UIDragAndDrop : Component
{
    private const int NoTouch = -11;

    /// <summary>What moves; the own object if nothing else is set.</summary>
    [LayoutField(Optional = true)] public Node? Target;

    /// <summary>The object that bounds the way; the whole screen without one.</summary>
    [LayoutField(Optional = true)] public Node? Bounds;
    public UIWidget.Pivot TargetPivot = UIWidget.Pivot.Center;
    public UIWidget.Pivot BoundsPivot = UIWidget.Pivot.Center;
    public bool UseX = true;
    public bool UseY = true;

    /// <summary>Units that the finger goes before the object follows.</summary>
    public float DragHoldDistance;

    public Action<UIDragAndDrop>? OnEventDragStart;
    public Action<UIDragAndDrop>? OnEventDragging;
    public Action<UIDragAndDrop>? OnEventDrop;

    private int dragId = NoTouch;
    private Vector2 pressedAt;

    public List<TouchBox> TargetColliders { get; private set; } = [];

    public bool IsPressed { get; private set; }

    public bool IsDragStart { get; private set; }

    /// <summary>The finger has not gone far enough yet.</summary>
    public bool IsDragHold { get; private set; }

    private Node Moved => Target ?? Node;

    private Vector2 Size => Moved.WorldScale.xy();

    public Rect BoundsRect => Bounds.IsAlive()
        ? MakeCenterRect(BoundsPivot, Bounds.WorldPosition.X, Bounds.WorldPosition.Y, Bounds.WorldScale.X, Bounds.WorldScale.Y)
        : new(-TESSELPosition.AspectRatio, -1, 2 * TESSELPosition.AspectRatio, 2);

    public Rect TargetRect => CalcTargetRect(Moved.WorldPosition.X, Moved.WorldPosition.Y);

    /// <summary>Where the object is within its bounds: 0 to 1 in each direction that it moves in.</summary>
    public Vector2 NormalizedPos
    {
        get
        {
            Rect bounds = BoundsRect, target = TargetRect;
            Vector2 free = bounds.Size - target.Size;
            return new(UseX && free.X != 0 ? (target.X - bounds.X) / free.X : 0, UseY && free.Y != 0 ? (target.Y - bounds.Y) / free.Y : 0);
        }
        set
        {
            Rect bounds = BoundsRect;
            Vector2 corner = bounds.Min + Vector2.Clamp(value, Vector2.Zero, Vector2.One) * (bounds.Size - Size);
            MoveTo(corner + Size / 2);
        }
    }

    /// <summary>The component, and the touches of what it moves.</summary>
    public bool IsEnabled
    {
        get => Enabled;
        set
        {
            Enabled = value;
            foreach (TouchBox box in TargetColliders)
                box.Enabled = value;
        }
    }

    public Rect CalcTargetRect(float x, float y) => MakeCenterRect(TargetPivot, x, y, Size.X, Size.Y);

    /// <summary>The rectangle of that size whose pivot is at a point.</summary>
    public static Rect MakeCenterRect(UIWidget.Pivot pivot, float x, float y, float w, float h)
    {
        Vector2 size = new(w, h), corner = PivotPosToCenterPos(pivot, new(x, y), size) - size / 2;
        return new(corner.X, corner.Y, w, h);
    }

    /// <summary>The middle of something of that size whose pivot is at a point.</summary>
    public static Vector2 PivotPosToCenterPos(UIWidget.Pivot pivot, Vector2 pos, Vector2 size) => pos + ToCenter(pivot, size);

    /// <summary>The way back from <see cref="PivotPosToCenterPos"/>.</summary>
    public static Vector2 CenterPosToPivotPos(UIWidget.Pivot pivot, Vector2 pos, Vector2 size) => pos - ToCenter(pivot, size);

    private static Vector2 ToCenter(UIWidget.Pivot pivot, Vector2 size) => new Vector2(1 - (int)pivot % 3, (int)pivot / 3 - 1) * size / 2;

    /// <summary>Turns a direction clockwise.</summary>
    public static Vector2 VectorRotation2D(Vector2 from, float theta) => VectorRotation2D(from, MathF.Cos(theta), -MathF.Sin(theta));

    /// <summary>Turns it the other way by an angle of that cosine and sine.</summary>
    public static Vector2 VectorRotation2D(Vector2 from, float cosT, float sinT) => new(from.X * cosT - from.Y * sinT, from.Y * cosT + from.X * sinT);

    /// <summary>Places the object at a point of the kit's world space, or as near as its bounds allow.</summary>
    public void SetWorldPosition(float x, float y)
    {
        Rect target = CalcTargetRect(x, y), bounds = BoundsRect;
        Vector2 middle = target.Center, half = target.Size / 2;
        middle.X = bounds.XMin > target.XMin ? bounds.XMin + half.X : bounds.XMax < target.XMax ? bounds.XMax - half.X : middle.X;
        middle.Y = bounds.YMin > target.YMin ? bounds.YMin + half.Y : bounds.YMax < target.YMax ? bounds.YMax - half.Y : middle.Y;
        MoveTo(middle);
    }

    /// <summary>The same for a point that counts from the lower left corner of the screen.</summary>
    public void SetPosition(float x, float y)
    {
        Vector2 world = TESSELPosition.ConvertTESSELLocalPosToWorldPos(TESSELPosition.GamePosToTESSELLocalPos(x, y));
        SetWorldPosition(world.X, world.Y);
    }

    private void MoveTo(Vector2 middle)
    {
        Vector2 place = CenterPosToPivotPos(TargetPivot, middle, Size);
        Vector3 now = Moved.WorldPosition;
        Moved.WorldPosition = new(UseX ? place.X : now.X, UseY ? place.Y : now.Y, now.Z);
    }

    protected override void Start()
    {
        TargetPivot = Object.Get<UIWidget>()?.pivot ?? TargetPivot;
        BoundsPivot = Bounds?.Object.Get<UIWidget>()?.pivot ?? BoundsPivot;
        TargetColliders = Moved.Object.GetAllInChildren<TouchBox>(includeInactive: true);
        SetWorldPosition(Moved.WorldPosition.X, Moved.WorldPosition.Y);
    }

    public void OnPress(bool pressed)
    {
        if (!pressed && dragId == UICamera.currentTouchID)
            dragId = NoTouch;
        if (pressed == IsPressed || pressed && !IsRunning)
            return;
        IsPressed = IsDragStart = pressed;
        IsDragHold = pressed && DragHoldDistance > 0;
        pressedAt = TouchPlace;
        (pressed ? OnEventDragStart : OnEventDrop)?.Invoke(this);
    }

    public void OnDrag(Vector2 delta)
    {
        if (!IsRunning || UICamera.currentTouch is not { } touch)
            return;
        if (dragId == NoTouch)
            dragId = UICamera.currentTouchID;
        touch.clickNotification = UICamera.ClickNotification.BasedOnDelta;
        Vector2 way = delta * TESSELPosition.CurrentRate;
        if (IsDragHold)
        {
            way = TouchPlace - pressedAt;
            if (way.Length() < DragHoldDistance)
                return;
            IsDragHold = false;
            way -= Vector2.Normalize(way) * DragHoldDistance;
        }
        Vector2 next = Moved.WorldPosition.xy() + TESSELPosition.ConvertTESSELLocalPosToWorldPos(way);
        SetWorldPosition(next.X, next.Y);
        OnEventDragging?.Invoke(this);
    }

    private static Vector2 TouchPlace => TESSELPosition.TouchPosToTESSELLocalPos(UICamera.lastTouchPosition);
}
