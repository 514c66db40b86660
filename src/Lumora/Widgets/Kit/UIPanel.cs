namespace Lumora;

/// <summary>
/// Draws the widgets below it, all of one material at once, and collects anew only what has changed. It works last in
/// the frame, so that every change shows at once.
/// </summary>
[RunOrder(1000)]
public partial class UIPanel : Component
{
    public enum UPDATE_STATE
    {
        Ready,
        Finished,
    }

    /// <summary>In the kit's world space, where the screen is 2 high: objects are hidden by moving them far beyond.</summary>
    private const float OutOfSight = 1000;

    /// <summary>Keeps all widgets below it, hidden ones too, with room for all their corners.</summary>
    public bool fixedRendering;

    private readonly List<RenderSet> renderSets = [];
    private bool isSetUp;
    private bool isVisibilityUnknown = true;
    private int layer;
    private Matrix4x4 lastMatrix;
    private Matrix4x4 worldToLocal = Matrix4x4.Identity;
    private UIRoot? knownRoot;
    private bool isRootKnown;

    /// <summary>The root has it work once a frame; without a root it waits for <see cref="Refresh"/>.</summary>
    public UPDATE_STATE updateState { get; set; }

    /// <summary>The last touch lies within what the panel shows.</summary>
    public bool isHit { get; internal set; }

    public BetterList<UIWidget> widgets { get; } = new(16);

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
    public Vector4 clipRange
    {
        get;
        set
        {
            if (Vector4.DistanceSquared(field, value) < 1e-10f)
                return;
            field = value;
            isVisibilityUnknown = true;
        }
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

    public UIRoot? root
    {
        get
        {
            if (!isRootKnown)
                ResetRoot();
            return knownRoot;
        }
    }

    /// <summary>Looks for the root again, after the panel was put elsewhere.</summary>
    public void ResetRoot()
    {
        knownRoot = TESSELTools.FindInParents<UIRoot>(Object);
        isRootKnown = true;
    }

    /// <summary>The nearest panel, on the node itself or above it.</summary>
    /// <param name="from">Where to begin.</param>
    /// <param name="createIfMissing">Makes the topmost object a panel when there is none.</param>
    public static UIPanel? Find(Node from, bool createIfMissing = true)
    {
        UIPanel? found = TESSELTools.FindInParents<UIPanel>(from.Object);
        if (found is not null || !createIfMissing || from.Parent is null)
            return found;
        found = from.Root.Object.Add<UIPanel>();
        SetChildLayer(found.Node, found.Object.Layer);
        return found;
    }

    /// <summary>Gives all below a node a layer, but for what belongs to another panel.</summary>
    public static void SetChildLayer(Node node, int layer)
    {
        foreach (Node child in node.Children)
        {
            if (child.Object.Get<UIPanel>() is not null)
                continue;
            child.Object.Layer = layer;
            SetChildLayer(child, layer);
        }
    }

    public void AddWidget(UIWidget widget)
    {
        if (!widget.IsAlive() || widget.material is not { } material)
            return;
        if (!widgets.Contains(widget))
            widgets.Add(widget);
        RegistRenderSet(widget, material);
    }

    /// <param name="widget">Who leaves.</param>
    /// <param name="index">Its place in <see cref="widgets"/>, or -1.</param>
    /// <param name="isUnregistRenderSet">Take it off the screen too.</param>
    public void RemoveWidget(UIWidget widget, int index, bool isUnregistRenderSet)
    {
        widgets.RemoveAt(index < 0 ? widgets.IndexOf(widget) : index);
        if (isUnregistRenderSet)
            UnregistRenderSet(widget, widget.material);
        widget.ClearPanel_Internal();
    }

    public void RegistRenderSet(UIWidget widget, Material material)
    {
        RenderSet? set = GetRenderSet(material) ?? renderSets.Find(static it => it.wds.size == 0);
        if (set is null)
            renderSets.Add(set = new(this, material));
        set.mat = material;
        if (set.wds.Contains(widget))
            return;
        set.wds.Add(widget);
        set.depthChanged = set.changed = true;
    }

    public void UnregistRenderSet(UIWidget widget, Material? material)
    {
        if (GetRenderSet(material) is { } set && set.wds.Remove(widget))
            set.changed = true;
    }

    public RenderSet? GetRenderSet(Material? material)
    {
        foreach (RenderSet set in renderSets)
            if (set.mat == material)
                return set;
        return null;
    }

    /// <summary>Has the widgets of a material collected again and, if asked for, sorted.</summary>
    public void MarkMaterialAsChanged(Material? material, bool sort)
    {
        if (GetRenderSet(material) is not { } set)
            return;
        set.changed = true;
        set.depthChanged |= sort;
    }

    /// <summary>Looks for all widgets below and draws everything anew, now.</summary>
    public void Refresh()
    {
        List<UIWidget> below = Object.GetAllInChildren<UIWidget>(includeInactive: fixedRendering);
        foreach (UIWidget widget in below)
        {
            widget.Refresh();
            if (fixedRendering && Find(widget.Node, createIfMissing: false) == this)
                widget.ForceSetFixedRenderPanel(this);
        }
        Reserve();
        isSetUp = isVisibilityUnknown = true;
        updateState = UPDATE_STATE.Ready;
        LateUpdate();
    }

    /// <summary>Makes room for all the corners that the widgets may need.</summary>
    private void Reserve()
    {
        foreach (RenderSet set in renderSets)
        {
            int capacity = 0;
            foreach (UIWidget widget in set.wds.Span)
                capacity += widget.vertexCapacity;
            set.Reserve(capacity);
        }
    }

    protected override void OnEnable()
    {
        UIRoot.AddPanel(this);
        isVisibilityUnknown = true;
        ShowDrawCalls(true);
    }

    protected override void OnDisable()
    {
        UIRoot.RemovePanel(this);
        ShowDrawCalls(false);
    }

    private void ShowDrawCalls(bool show)
    {
        foreach (RenderSet set in renderSets)
            set.drawCall.Object.SetActive(show);
    }

    protected override void LateUpdate()
    {
        if (updateState == UPDATE_STATE.Finished || !IsRunning)
            return;
        if (!isSetUp)
        {
            Refresh();
            return;
        }
        if (!fixedRendering)
            DropDisabled();
        UpdateTransformMatrix();
        UpdateTransforms();
        if (layer != Object.Layer)
            SetChildLayer(Node, layer = Object.Layer);
        foreach (RenderSet set in renderSets)
        {
            if (set.depthChanged)
                set.Sort();
            if (set.changed || isVisibilityUnknown)
                set.Fill();
        }
        isVisibilityUnknown = false;
        updateState = UPDATE_STATE.Finished;
    }

    /// <summary>Finds out whether a point of the kit's world space lies within what the panel shows.</summary>
    internal void CheckHit(Vector2 at)
        => isHit = clipping == UIDrawCall.Clipping.None || clipArea.Contains(Node.ToLocal(new(at, Node.WorldPosition.Z)).xy());

    private void DropDisabled()
    {
        for (int i = widgets.size - 1; i >= 0; i--)
            if (widgets.buffer[i] is { } widget && (widget.isDisabled || widget.IsDestroyed || widget.material is null))
                RemoveWidget(widget, i, isUnregistRenderSet: true);
    }

    private void UpdateTransformMatrix()
    {
        Matrix4x4 matrix = Node.LocalToWorld;
        if (matrix == lastMatrix)
            return;
        lastMatrix = matrix;
        worldToLocal = Node.WorldToLocal;
        isVisibilityUnknown = true;
    }

    private void UpdateTransforms()
    {
        for (int i = 0; i < widgets.size; i++)
        {
            UIWidget widget = widgets.buffer[i];
            int before = widget.visibleFlag;
            widget.UpdateChanged();
            if (widget.isChanged || isVisibilityUnknown)
                widget.visibleFlag = IsVisible(widget) ? 1 : 0;
            if (widget.visibleFlag == before && (before == 0 || !widget.isChanged && !isVisibilityUnknown))
                continue;
            MarkMaterialAsChanged(widget.material, sort: false);
            if (isVisibilityUnknown)
                widget.UpdateGeometryForce(worldToLocal);
            else
                widget.UpdateGeometry(worldToLocal);
        }
    }

    /// <summary>The widget is there and, in a panel that clips, not outside of what it shows.</summary>
    public bool IsVisible(UIWidget widget)
    {
        Matrix4x4 toPanel = widget.Node.LocalToWorld;
        if (!widget.visible || toPanel.M42 > OutOfSight)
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
}
