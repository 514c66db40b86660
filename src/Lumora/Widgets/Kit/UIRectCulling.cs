namespace Lumora;

/// <summary>Switches objects off while they lie outside of what a panel shows. Stands on the panel's object.</summary>
public class UIRectCulling : Component
{
    /// <summary>An object and the widgets that say how much room it takes.</summary>
    public sealed class CullingInfo(SceneObject parent, UIWidget[] widgets)
    {
        public readonly SceneObject parent = parent;
        public readonly UIWidget[] widgets = widgets;

        /// <summary>The object itself counts also while it is switched off, or it could never come back.</summary>
        private readonly Func<UIWidget, bool> counts = it => it.Object.ActiveSelf || it.Object == parent;

        /// <summary>In the space of the panel.</summary>
        public Rect rect;

        public void UpdateRectangle(UIPanel panel)
        {
            (Vector3 min, Vector3 max) = TESSELMath.Around(widgets, panel.Node.WorldToLocal, Vector3.Zero, counts);
            rect = Rect.FromEdges(min.X, min.Y, max.X, max.Y);
        }

        public bool IsActivate => parent.ActiveSelf;

        public void Update(in Rect area) => parent.SetActive(rect.Overlaps(area));
    }

    /// <summary>Added to the size of what a clipping panel shows.</summary>
    public Vector2 Padding;

    /// <summary>The objects move or change their size: they are measured in every frame.</summary>
    public bool IsDynamicLayout;

    public List<CullingInfo> List { get; } = [];

    public UIPanel Panel => Object.GetOrAdd<UIPanel>();

    public void Add(SceneObject go, bool includeInactive) => Add(go, [.. go.GetAllInChildren<UIWidget>(includeInactive)]);

    /// <summary>The same, measured by the widgets above the object.</summary>
    public void AddParents(SceneObject go, bool includeInactive)
    {
        List<UIWidget> widgets = [];
        for (Node? at = go.Node; at is not null; at = at.Parent)
            if (at.Object.Get<UIWidget>() is { } widget && (includeInactive || at.Object.ActiveInHierarchy))
                widgets.Add(widget);
        Add(go, [.. widgets]);
    }

    private void Add(SceneObject go, UIWidget[] widgets)
    {
        CullingInfo added = new(go, widgets);
        added.UpdateRectangle(Panel);
        List.Add(added);
    }

    public void Clear() => List.Clear();

    public void UpdateRectangles()
    {
        foreach (CullingInfo info in List)
            info.UpdateRectangle(Panel);
    }

    public static void AutoActivation(UIPanel? panel, List<CullingInfo> list, Vector2 padding)
    {
        if (!panel.IsAlive())
            return;
        Vector2 size = ScreenInfo.Size, middle = Vector2.Zero;
        if (panel.clipping != UIDrawCall.Clipping.None)
        {
            Vector4 range = panel.clipRange;
            size = panel.clipArea.Size + padding;
            middle = new(range.Z == 0 ? 0 : range.X, range.W == 0 ? 0 : range.Y);
        }
        Rect area = new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);
        for (int i = list.Count - 1; i >= 0; i--)
            if (list[i].parent.IsAlive())
                list[i].Update(area);
            else
                list.RemoveAt(i);
    }

    protected override void LateUpdate()
    {
        if (IsDynamicLayout)
            UpdateRectangles();
        AutoActivation(Panel, List, Padding);
    }
}
