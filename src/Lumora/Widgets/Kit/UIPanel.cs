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

    public BetterList<UIWidget> widgets { get; } = new(16);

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

    public IEnumerable<UIDrawCall> drawCalls => renderSets.Select(static it => it.drawCall);

    public UIDrawCall? FindDrawCallByMaterial(Material? material) => GetRenderSet(material)?.drawCall;

    /// <summary>The place of a widget in <see cref="widgets"/>, or -1.</summary>
    public int FindWidgetIndex(UIWidget widget) => widgets.IndexOf(widget);

    public int FindWidgetIndexByTrans(Node trans) => Array.FindIndex(widgets.buffer, 0, widgets.size, it => it.Node == trans);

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
}
