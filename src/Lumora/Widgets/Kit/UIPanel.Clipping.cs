namespace Lumora;

// What the panel shows: all that is below it, or only what lies in its range.
public partial class UIPanel
{
    /// <summary>In the kit's world space, where the screen is 2 high: objects are hidden by moving them far beyond.</summary>
    private const float OutOfSight = 1000;

    /// <summary>The last touch lies within what the panel shows.</summary>
    public bool isHit { get; internal set; }

    [field: LayoutField]
    public UIDrawCall.Clipping clipping
    {
        get;
        set
        {
            isVisibilityUnknown |= field != value;
            field = value;
        }
    }

    /// <summary>Middle and size of what is shown, in the panel's own space; a size of 0 is that of the screen.</summary>
    [field: LayoutField]
    public Vector4 clipRange { get; set => Change(ref field, value, Vector4.DistanceSquared(field, value)); }

    /// <summary>How far from its edges the panel begins to fade, if its kind of clipping is soft.</summary>
    [field: LayoutField]
    public Vector2 clipSoftness { get; set => Change(ref field, value, Vector2.DistanceSquared(field, value)); } = new(40, 40);

    /// <summary>Next to nothing is no change.</summary>
    private void Change<T>(ref T field, T value, float distanceSquared)
    {
        if (distanceSquared < 1e-10f)
            return;
        field = value;
        isVisibilityUnknown = true;
    }

    internal Rect clipArea
    {
        get
        {
            Vector2 size = new(clipRange.Z == 0 ? ScreenInfo.Width : clipRange.Z, clipRange.W == 0 ? ScreenInfo.Height : clipRange.W);
            Vector2 corner = clipRange.xy() - size / 2;
            return new(corner.X, corner.Y, size.X, size.Y);
        }
    }

    /// <summary>Finds out whether a point of the kit's world space lies within what the panel shows.</summary>
    internal void CheckHit(Vector2 at)
        => isHit = clipping == UIDrawCall.Clipping.None || clipArea.Contains(Node.ToLocal(new(at, Node.WorldPosition.Z)).xy());

    /// <summary>The widget is there and, in a panel that clips, not outside of what it shows.</summary>
    public bool IsVisible(UIWidget widget) => widget.visible && CheckVisible(widget);

    /// <summary>The same for a widget that may be switched off.</summary>
    public bool CheckVisible(UIWidget widget)
    {
        Matrix4x4 toPanel = widget.Node.LocalToWorld;
        if (toPanel.M42 > OutOfSight)
            return false;
        if (clipping == UIDrawCall.Clipping.None)
            return true;
        toPanel *= worldToLocal;
        Vector2 size = widget.relativeSize, corner = widget.pivotOffset * size;
        Vector2 a = Vector2.Transform(corner, toPanel), b = Vector2.Transform(new(corner.X + size.X, corner.Y), toPanel);
        Vector2 c = Vector2.Transform(new(corner.X, corner.Y - size.Y), toPanel), d = Vector2.Transform(new(corner.X + size.X, corner.Y - size.Y), toPanel);
        Vector2 min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        Rect shown = clipArea;
        return max.X >= shown.XMin && max.Y >= shown.YMin && min.X <= shown.XMax && min.Y <= shown.YMax;
    }

    /// <summary>The way that a rectangle has to go to lie within what the panel shows.</summary>
    public Vector3 CalculateConstrainOffset(Vector2 min, Vector2 max)
        => new(TESSELMath.ConstrainRect(min, max, clipArea.Min, clipArea.Max), 0);

    /// <summary>Brings an object back into what the panel shows, at once or by a spring.</summary>
    /// <returns>False when it is there already.</returns>
    public bool ConstrainTargetToBounds(Node target, bool immediate)
    {
        (Vector3 min, Vector3 max) = TESSELMath.CalculateRelativeWidgetBounds(Node, target);
        return ConstrainTargetToBounds(target, ref min, ref max, immediate);
    }

    public bool ConstrainTargetToBounds(Node target, ref Vector3 min, ref Vector3 max, bool immediate)
    {
        Vector3 way = CalculateConstrainOffset(min.xy(), max.xy());
        if (way == Vector3.Zero)
            return false;
        if (!immediate)
        {
            SpringPosition.Begin(target.Object, target.LocalPosition + way, 13).ignoreTimeScale = true;
            return true;
        }
        target.LocalPosition += way;
        (min, max) = (min + way, max + way);
        if (target.Object.Get<SpringPosition>() is { } spring)
            spring.Enabled = false;
        return true;
    }

    /// <summary>Switches objects off while they lie outside of what the panel shows; null until one was opened.</summary>
    public UIRectCulling? rectCulling => Object.Get<UIRectCulling>();

    public UIRectCulling OpenRectCulling() => Object.GetOrAdd<UIRectCulling>();

    public void CloseRectCulling() => World.DestroyLater(rectCulling);

    public void ResetRectCulling() => OpenRectCulling().Clear();

    public void AddCullingObject(SceneObject go, bool includeInactive) => OpenRectCulling().Add(go, includeInactive);

    public void AddCullingObjects(SceneObject[] gos, bool includeInactive)
    {
        foreach (SceneObject go in gos)
            AddCullingObject(go, includeInactive);
    }
}
