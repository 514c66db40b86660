/*
 * Keeps a scroll position from 0 to 1 in step with a thumb sprite on a bar sprite. Touches arrive
 * through UIEventListener handlers that Start attaches, and Reposition turns a screen point into
 * scrollValue. The setter goes through Change, which marks the bar dirty and tells onChange. The
 * thumb is moved afterwards by ForceUpdate, called from Update while the mark is set, so the value
 * leads and the sprite follows.
 */
namespace Lumora;

/// <summary>A thumb on a bar, to be dragged or placed by a touch of the bar.</summary>
public class UIScrollBar : Component
{
    public enum Direction
    {
        Horizontal,
        Vertical,
    }

    /// <summary>
    /// Raised by Change for scrollValue and barSize alike, before the thumb has been moved.
    /// </summary>
    public Action<UIScrollBar>? onChange;

    /// <summary>The finger has let go.</summary>
    public Action<UIScrollBar>? onEnd;

    private bool isDirty = true;

    /// <summary>Where the thumb was when it was pressed, on the screen.</summary>
    private Vector2 thumbAt;

    /// <summary>
    /// The setter uses |= so that assigning an equal value cannot clear a mark still waiting for
    /// Update.
    /// </summary>
    [field: LayoutField(Optional = true)]
    public UISprite? background { get; set { isDirty |= field != value; field = value; } }

    /// <summary>The thumb.</summary>
    [field: LayoutField(Optional = true)]
    public UISprite? foreground { get; set { isDirty |= field != value; field = value; } }

    [field: LayoutField]
    public Direction direction { get; set { isDirty |= field != value; field = value; } }

    /// <summary>0 is at the other end.</summary>
    [field: LayoutField]
    public bool inverted { get; set { isDirty |= field != value; field = value; } }

    /// <summary>From 0 to 1.</summary>
    [field: LayoutField]
    public float scrollValue { get; set => Change(ref field, Math.Clamp(value, 0, 1)); }

    /// <summary>The share of the whole that is in view.</summary>
    [field: LayoutField]
    public float barSize { get; set => Change(ref field, Math.Clamp(value, 0, 1)); } = 1;

    /// <summary>
    /// Goes to the thumb, or to the bar when there is no thumb; with neither it reads 0 and drops
    /// writes.
    /// </summary>
    public float alpha
    {
        get => (foreground ?? background)?.alpha ?? 0;
        set
        {
            if ((foreground ?? background) is { } shown)
                shown.alpha = value;
        }
    }

    private void Change(ref float field, float value)
    {
        // An equal value stops here, so a handler of onChange may set the same value again without
        // endless recursion.
        if (field == value)
            return;
        field = value;
        isDirty = true;
        onChange?.Invoke(this);
    }

    private bool IsAcross => direction == Direction.Horizontal;

    protected override void Start()
    {
        if (background?.Object.Get<TouchBox>() is not null)
        {
            UIEventListener ear = background.Object.GetOrAdd<UIEventListener>();
            ear.onPress += isPressed => Follow(isPressed, UICamera.lastTouchPosition);
            ear.onDrag += _ => Reposition(UICamera.lastTouchPosition);
        }
        if (foreground?.Object.Get<TouchBox>() is not null)
        {
            UIEventListener ear = foreground.Object.GetOrAdd<UIEventListener>();
            ear.onPress += isPressed =>
            {
                (Vector3 min, Vector3 max) = TESSELMath.CalculateAbsoluteWidgetBounds(foreground.Node);
                // The drag is measured from the thumb's middle, not from the finger. Adding
                // totalDelta to it keeps the thumb from jumping when it is gripped off centre.
                thumbAt = UICamera.currentCamera!.cachedCamera.WorldToScreen((min + max) / 2).xy();
                if (!isPressed)
                    onEnd?.Invoke(this);
            };
            ear.onDrag += _ => Reposition(thumbAt + UICamera.currentTouch!.totalDelta);
        }
        ForceUpdate();
    }

    protected override void Update()
    {
        if (isDirty)
            ForceUpdate();
    }

    /// <summary>Puts the thumb where it belongs.</summary>
    public void ForceUpdate()
    {
        // Cleared even when a sprite is missing; assigning that sprite later sets the mark again.
        isDirty = false;
        if (background is null || foreground is null)
            return;
        Vector4 bar = background.border, thumb = foreground.border;
        Vector3 size = background.Node.LocalScale, place = foreground.Node.LocalPosition;
        // With barSize 0.25, scrollValue 0.5 and a bar 200 long without borders, the thumb moves
        // 0.5 * 0.75 * 200 = 75. Vertically this is subtracted, so it goes down. A barSize of 1
        // leaves it at the start.
        float value = inverted ? 1 - scrollValue : scrollValue, free = 1 - barSize;
        if (IsAcross)
            place.X = background.Node.LocalPosition.X + bar.X - thumb.X + value * free * Math.Max(0, size.X - bar.X - bar.Z);
        else
            place.Y = thumb.Y - bar.Y - value * free * Math.Max(0, size.Y - bar.Y - bar.W);
        foreground.Node.LocalPosition = place;
    }

    private void Follow(bool isPressed, Vector2 screen)
    {
        // Runs on press and release alike, so the value is final before onEnd is told.
        Reposition(screen);
        if (!isPressed)
            onEnd?.Invoke(this);
    }

    /// <summary>Brings the thumb's middle to a point of the screen.</summary>
    private void Reposition(Vector2 screen)
    {
        if (UICamera.currentCamera is not { } camera || background is null || foreground is null)
            return;
        Vector3 at = Node.ToLocal(camera.cachedCamera.ScreenToWorld(new(screen, 0)));
        (Vector3 min, Vector3 max) = TESSELMath.CalculateRelativeWidgetBounds(Node, background.Node);
        (Vector3 thumbMin, Vector3 thumbMax) = TESSELMath.CalculateRelativeWidgetBounds(Node, foreground.Node);
        // Here free is the way open to the thumb's middle. A bar from 0 to 200 and a thumb of 50
        // give 150: a finger at 100 yields (100 - 100 + 75) / 150 = 0.5, one at 25 yields 0.
        Vector3 free = max - min - (thumbMax - thumbMin), from = (at - (min + max) / 2 + free / 2) / free;
        // A thumb as large as the bar has no way to go, so the quotient is dropped for 0. The
        // vertical value grows downwards, against Y, hence 1 - from.Y. The scrollValue setter
        // clamps what lies beyond the ends.
        float value = IsAcross ? free.X > 0 ? from.X : 0 : free.Y > 0 ? 1 - from.Y : 0;
        scrollValue = inverted ? 1 - value : value;
    }
}
