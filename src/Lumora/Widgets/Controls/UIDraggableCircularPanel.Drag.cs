/*
 * Turns finger drags into movement of the row and lets it glide out, spring back or follow a
 * scroll bar. Press(true) resets the drag state, Drag converts finger travel into row units,
 * builds up momentum and scrolls, and Press(false) makes a glide of that momentum. LateUpdate then
 * spends it frame by frame, after any spring step, and fades the bar. Movement goes through
 * SetScroll, which applies the bounds, reads momentum to work out where the list will rest and
 * writes the bar back, so momentum must be up to date before that call.
 */
namespace Lumora;

// Fingers, glides, springs and the scroll bar.
public partial class UIDraggableCircularPanel
{
    public enum DRAG_ALGORITHM
    {
        /// <summary>Glides on freely.</summary>
        Momentum,

        /// <summary>Comes to rest on whole controls.</summary>
        Page,
    }

    /// <summary>When the scroll bar is seen.</summary>
    public enum ShowCondition
    {
        Always,
        OnlyIfNeeded,
        WhenDragging,
    }

    private const int NoTouch = -10;

    public DRAG_ALGORITHM DragAlgorithm;

    /// <summary>Pixels that the finger goes before the list follows.</summary>
    public float DragHoldDistance = 1;
    public float DragFixedScale = 1;

    /// <summary>What a drag adds to the glide; each further step of the drag adds less.</summary>
    public float DragMomentumAmount = 35;
    public float DragMomentumTimeScale = 0.67f;

    /// <summary>How fast a glide goes.</summary>
    public float DragMomentumUpdateStrength = 9;

    /// <summary>The share of the whole drag that is added on release.</summary>
    public float DragMomentumAccumulateScale;
    public float DragMomentumAccumulateAcceleration = 1;
    public float DragMomentumUpdateSpeedMinimum = 0.55f;
    public float DragMomentumStopDistance = 0.5f;

    /// <summary>Drags begin only within what the panel shows.</summary>
    public bool UseDragBounds;

    /// <summary>The most controls that one release moves on.</summary>
    public float PageMoveLimit = 1;

    [LayoutField(Optional = true)] public UIPanel? ExternalPanel;
    [LayoutField(Optional = true)] public UIScrollBar? ScrollBar;
    public ShowCondition ShowScrollBars = ShowCondition.OnlyIfNeeded;

    public Action<UIDraggableCircularPanel>? OnEventDragStart;
    public Action<UIDraggableCircularPanel>? OnEventDragging;
    public Action<UIDraggableCircularPanel>? OnEventDragEnd;

    /// <summary>The finger has really dragged before it left.</summary>
    public Action<UIDraggableCircularPanel>? OnEventDragSucceed;

    /// <summary>The player takes hold of the scroll bar (false) or lets it go (true).</summary>
    public Action<bool>? OnScrollStartAndStop;

    /// <summary>
    /// Set by the first Drag and cleared when that touch lifts; it only decides whether a
    /// WhenDragging bar is seen.
    /// </summary>
    private int dragId = NoTouch;

    /// <summary>The way that is left to glide.</summary>
    private float momentum;
    private float glideStart;
    /// <summary>
    /// Upper limit for the share of momentum that one frame may use up.
    /// </summary>
    private float glideSpeed;
    private float weight;
    private float dragged;
    private Vector2 fingerAt;
    private bool isMovingBar;

    public UIPanel? Panel => ExternalPanel ?? Object.Get<UIPanel>();

    /// <summary>Fingers are not heard.</summary>
    public bool IsLock { get; set; }

    public bool IsPressed { get; private set; }

    /// <summary>The finger has not gone far enough yet.</summary>
    public bool IsDragHold { get; private set; }

    public bool IsScrollBarPress { get; private set; }

    /// <summary>
    /// True during a drag as well, once momentum has built up; springing back alone does not count.
    /// </summary>
    public bool IsMoving => momentum != 0;

    private static Vector2 Finger => UICamera.currentCamera!.cachedCamera.ScreenToWorld(new(UICamera.lastTouchPosition, 0)).xy();

    public void OnPress(bool pressed)
    {
        if (IsRunning)
            Press(pressed);
    }

    public void OnDrag(Vector2 delta)
    {
        // The panel is asked at each step of a drag, not just the first; with UseDragBounds and no
        // panel, drags are ignored.
        if (IsRunning && (!UseDragBounds || Panel is { isHit: true }))
            Drag(delta);
    }

    public void Press(bool pressed)
    {
        if (IsLock)
            return;
        // Comes before the early return below, so the touch is given up even if the press state
        // does not change.
        if (!pressed && dragId == UICamera.currentTouchID)
            dragId = NoTouch;
        if (pressed == IsPressed)
            return;
        IsPressed = pressed;
        if (!IsRunning)
            return;
        if (pressed)
        {
            IsDragHold = DragHoldDistance > 0;
            // In Page mode the way to a whole control is kept, so a tap that stops a glide between
            // two controls still settles on one after release.
            momentum = DragAlgorithm == DRAG_ALGORITHM.Page ? WayToPage(momentum / ItemSize) : 0;
            weight = 1;
            dragged = 0;
            fingerAt = Finger;
            OnEventDragStart?.Invoke(this);
            return;
        }
        Glide(CalcGlide());
        OnEventDragEnd?.Invoke(this);
        if (!IsDragHold)
            OnEventDragSucceed?.Invoke(this);
    }

    /// <summary>Follows the finger; how far it went is measured here.</summary>
    public void Drag(Vector2 delta)
    {
        if (IsLock || !IsRunning || UICamera.currentTouch is not { } touch)
            return;
        if (dragId == NoTouch)
            dragId = UICamera.currentTouchID;
        touch.clickNotification = UICamera.ClickNotification.BasedOnDelta;
        // Old minus new: a finger going left gives a positive way, which raises the scroll
        // position.
        Vector2 way = fingerAt - Finger;
        if (IsDragHold)
        {
            // The view is taken as 2 world units high, so at a height of 1000 one pixel is 0.002.
            // While held, fingerAt stays at the press point and short moves add up.
            float pixel = 2f / ScreenInfo.Height;
            if (way.Length() < DragHoldDistance * pixel)
                return;
            IsDragHold = false;
            // Takes the hold distance off so that the list does not jump when it starts to follow.
            // The clamp keeps the sign: with a hold of 0.002, 0.005 becomes 0.003 and 0.001
            // becomes 0.
            way.X -= Math.Clamp(way.X, -DragHoldDistance * pixel, DragHoldDistance * pixel);
        }
        fingerAt = Finger;
        if (way == Vector2.Zero)
            return;
        float step = Vector3.TransformNormal(new(way, 0), BasePositionTransfrom.WorldToLocal).X;
        // The weight shrinks the sum, not just the new part. With the defaults, three steps of 1
        // give 35, then (35 + 35) * 0.67 = 46.9, then about 36.8.
        momentum = (momentum + step * DragMomentumAmount) * weight;
        weight *= DragMomentumTimeScale;
        dragged += step;
        SetScroll(CurrentScrollPosition + step * DragFixedScale, force: false);
        OnEventDragging?.Invoke(this);
    }

    /// <summary>How far the list would go on if it were let go now.</summary>
    private float CalcGlide()
    {
        float added = dragged * DragMomentumAccumulateScale;
        // Below 1 an exponent above 1 would shrink the value, so it stays as it is. The sign is
        // put back afterwards because a power of a negative number may be NaN.
        if (Math.Abs(added) >= 1)
            added = Math.Sign(added) * MathF.Pow(Math.Abs(added), DragMomentumAccumulateAcceleration);
        return DragAlgorithm == DRAG_ALGORITHM.Page ? WayToPage((added + momentum) / ItemSize) : added + momentum;
    }

    private float WayToPage(float moveCount) => CalcNextPagePos(moveCount) - CurrentScrollPosition;

    /// <summary>The whole control at which a movement by so many ends.</summary>
    public float CalcNextPagePos(float moveCount)
    {
        float most = Math.Max(PageMoveLimit, 1) - 0.4f, moved = Math.Clamp(moveCount, -most, most);
        // Half a control is added to round to the nearest. With ItemSize 100, position 300 and the
        // default limit, a moveCount of 5 is cut to 0.6 and gives 4.1, page 4; 0.3 gives 3.8, page
        // 3.
        int page = FloatToInt((ItemSizeHalf + CurrentScrollPosition + moved * ItemSize) / ItemSize);
        return CalcScrollBounds(page * ItemSize);
    }

    private void Glide(float way) => (momentum, glideStart, glideSpeed) = (way, way, 1);

    private void StopGlide() => momentum = glideStart = glideSpeed = 0;

    protected override void LateUpdate()
    {
        float seconds = UpdateRealTimeDelta();
        if (SpringTargetPosition is { } aim && !IsPressed)
        {
            float step = (aim - CurrentScrollPosition) * Math.Clamp(SpringSpeed * seconds, 0, 1);
            // Landing exactly on the aim lets CalcScrollBounds clear SpringTargetPosition; shares
            // of the rest alone would only creep closer.
            bool isThere = Math.Abs(aim - CurrentScrollPosition) <= 0.05f;
            SetScroll(isThere ? aim : CurrentScrollPosition + step, force: false);
        }
        if (momentum != 0 && !IsPressed)
            GlideOn(seconds);
        FadeScrollBar(seconds);
    }

    private void GlideOn(float seconds)
    {
        // Uses up a share of what is left: 0.18 for 0.02 seconds at strength 9. With the defaults,
        // glideSpeed cannot limit this until a frame lasts about 0.06 seconds.
        float step = momentum * Math.Clamp(DragMomentumUpdateStrength * seconds, 0, Math.Min(glideSpeed, 1));
        momentum -= step;
        glideSpeed = glideStart == 0 ? 1 : float.Lerp(DragMomentumUpdateSpeedMinimum, 1, Math.Clamp(momentum / glideStart, 0, 1));
        float next = CurrentScrollPosition + step;
        // The lower limit ends the glide even when DragMomentumStopDistance is 0.
        if (Math.Abs(momentum) <= Math.Max(DragMomentumStopDistance, 0.0001f))
        {
            // Jumps the remaining way and drops the fraction, except from about 0.95 up: 299.97
            // becomes 300, 299.5 becomes 299.
            next = FloatToInt(next + momentum);
            StopGlide();
        }
        SetScroll(next, force: false);
    }

    private void LinkScrollBar()
    {
        if (!ScrollBar.IsAlive())
            return;
        // Call this once per bar, as Start does; a second call would have each change handled
        // twice.
        ScrollBar.onChange += OnScrollBar;
        ScrollBar.onEnd += OnScrollBarPressEnd;
        ScrollBar.alpha = ShowScrollBars == ShowCondition.Always || IsScrollEnabled ? 1 : 0;
    }

    private void FadeScrollBar(float seconds)
    {
        if (!ScrollBar.IsAlive() || ShowScrollBars == ShowCondition.Always)
            return;
        bool isSeen = IsScrollEnabled && (ShowScrollBars == ShowCondition.OnlyIfNeeded || dragId != NoTouch);
        // Fades in within a sixth of a second and out within a third.
        ScrollBar.alpha = Math.Clamp(ScrollBar.alpha + (isSeen ? 6 : -3) * seconds, 0, 1);
    }

    public void UpdateScrollbars()
    {
        if (!ScrollBar.IsAlive())
            return;
        // Marks the change as the list's own, so that an onChange raised by the assignment is not
        // taken for the player's hand.
        isMovingBar = true;
        ScrollBar.scrollValue = IsScrollEnabled ? CurrentScrollPosition / MaximumScrollBounds : 0;
        isMovingBar = false;
    }

    private void OnScrollBar(UIScrollBar bar)
    {
        if (isMovingBar)
            return;
        // The first change counts as taking hold; the glide ends there so that it does not pull
        // against the bar.
        if (!IsScrollBarPress)
        {
            IsScrollBarPress = true;
            StopGlide();
            OnScrollStartAndStop?.Invoke(false);
        }
        NormalizedPos = bar.scrollValue;
    }

    private void OnScrollBarPressEnd(UIScrollBar bar)
    {
        IsScrollBarPress = false;
        OnScrollStartAndStop?.Invoke(true);
        // Moving the bar has cleared the momentum, so Page mode settles on the nearest control and
        // Momentum mode stays put.
        Glide(DragAlgorithm == DRAG_ALGORITHM.Page ? WayToPage(momentum / ItemSize) : momentum);
    }
}
