/*
 * Switches listed canvas elements on and off by testing their rectangles against a cull rectangle.
 * Each CullData caches an element's size, pivot offset and turning and scaling terms, so that
 * LateUpdate needs only its world position to place the rectangle. Awake lists the targets and
 * OnEnable refreshes the caches; after resizing, scaling or turning an element in between, call
 * UpdateTransforms. IsEnabled, not the active state, decides which elements take part, so a culled
 * element can come back.
 */
namespace Ext.Kiln3D.UI;

/// <summary>Switches the elements of a long list on while they lie within a rectangle and off outside of it.</summary>
public sealed class RectCulling : ManagedComponent
{
    public enum TYPE
    {
        Fixed,

        /// <summary>The rectangle grows to the shape of the screen: to both sides or downwards.</summary>
        Expand,
    }

    /// <summary>One element, with what of its place changes seldom.</summary>
    public sealed class CullData
    {
        /// <summary>
        /// The x and y terms of the world-to-local matrix, without its translation.
        /// </summary>
        private float m00, m01, m10, m11;
        private Vector2 offset;
        private Rect rect;

        public CullData(CanvasNode? target)
        {
            Target = target;
            // An element that is inactive when it is added stays out of the culling until it is
            // enabled.
            UpdateEnable();
            UpdateTransform();
        }

        public CanvasNode? Target { get; }

        /// <summary>
        /// Holds the node's own rectangle until Update places it; while an element takes no part,
        /// it stays as last measured.
        /// </summary>
        public Rect Rect => rect;

        /// <summary>Takes part in the culling.</summary>
        public bool IsEnabled { get; set; }

        public bool IsActivate => Target is { Object.ActiveSelf: true };

        public void SetEnableAndActivate(bool value)
        {
            IsEnabled = value;
            Target?.Object.SetActive(value);
        }

        /// <summary>
        /// A culled element is inactive too, so calling this after a culling pass takes it out of
        /// the later ones.
        /// </summary>
        public void UpdateEnable() => IsEnabled = IsActivate;

        /// <summary>Size, scale and rotation are followed only here.</summary>
        public void UpdateTransform()
        {
            if (!Target.IsAlive())
                return;
            Matrix4x4 toLocal = Target.WorldToLocal;
            (m00, m01, m10, m11) = (toLocal.M11, toLocal.M21, toLocal.M12, toLocal.M22);
            rect = Target.Rect;
            offset = MiddleFromPivot(Target.Pivot, rect.Size);
        }

        /// <summary>
        /// Needs a live target, which UpdateRectangles checks first. Unturned, at scale 1 and with
        /// offset (50, -20), the world position (200, 300) gives the middle (250, 280).
        /// </summary>
        public void Update()
        {
            Vector3 place = Target!.WorldPosition;
            Vector2 middle = new(offset.X + m00 * place.X + m01 * place.Y, offset.Y + m10 * place.X + m11 * place.Y);
            rect = Around(middle, rect.Size);
        }
    }

    private readonly List<CullData> list = [];

    [field: LayoutField(Optional = true)]
    public TYPE Type { get; set; }

    [field: LayoutField(Optional = true)]
    public CanvasNode? CullRectTrans { get; set; }

    /// <summary>Only measures and leaves the switching to the owner.</summary>
    [field: LayoutField(Optional = true)]
    public bool IsScriptable { get; set; }

    /// <summary>The elements that the layout names.</summary>
    [field: LayoutField(Optional = true)]
    public CanvasNode[] Targets { get; set; } = [];

    public List<CullData> List => list;

    public void Clear() => list.Clear();

    public void Add(CanvasNode target) => list.Add(new(target));

    /// <summary>
    /// The first match counts, since Add lets the same element in twice.
    /// </summary>
    public int IndexOf(CanvasNode target) => list.FindIndex(it => it.Target == target);

    public CullData? Find(CanvasNode target) => list.Find(it => it.Target == target);

    public bool Contains(CanvasNode target) => IndexOf(target) >= 0;

    public CullData? GetAt(int index) => index >= 0 && index < list.Count ? list[index] : null;

    /// <summary>
    /// Leaves the active state alone: an element disabled here stays as it was last switched.
    /// </summary>
    public void SetEnableAll(bool value) => list.ForEach(it => it.IsEnabled = value);

    public void SetEnableAndActivateAll(bool value) => list.ForEach(it => it.SetEnableAndActivate(value));

    /// <summary>What is hidden now stays so.</summary>
    public void UpdateEnables() => list.ForEach(static it => it.UpdateEnable());

    public void UpdateTransforms() => list.ForEach(static it => it.UpdateTransform());

    /// <summary>The rectangle that elements have to touch; empty without one.</summary>
    public Rect UpdateCullRect()
    {
        if (!CullRectTrans.IsAlive())
            return default;
        Rect area = CullRectTrans.Rect;
        if (Type == TYPE.Expand)
        {
            // The top edge and the horizontal centre are kept, so added height goes downwards:
            // with YMax 50, growing from 100 to 120 moves the bottom from -50 to -70.
            Vector2 size = KilnExtension.CalcExpandAspectSize(area.Size);
            area = new(area.Center.X - size.X / 2, area.YMax - size.Y, size.X, size.Y);
        }
        return Around(area.Center - MiddleFromPivot(CullRectTrans.Pivot, area.Size), area.Size);
    }

    public void UpdateRectangles()
    {
        for (int i = 0; i < list.Count; i++)
            if (list[i].IsEnabled && list[i].Target.IsAlive())
                list[i].Update();
    }

    public void UpdateVisibles()
    {
        Rect cull = UpdateCullRect();
        // Must come before the test, or elements would be judged by where they stood at the last
        // measuring.
        UpdateRectangles();
        for (int i = 0; i < list.Count; i++)
            if (list[i].IsEnabled && list[i].Target is { IsDestroyed: false } target)
                target.Object.SetActive(cull.Overlaps(list[i].Rect));
    }

    protected override void Awake()
    {
        foreach (CanvasNode target in Targets)
            Add(target);
    }

    protected override void OnEnable() => UpdateTransforms();

    protected override void LateUpdate()
    {
        if (IsScriptable)
            UpdateRectangles();
        else
            UpdateVisibles();
    }

    /// <summary>
    /// The way from the pivot to the middle, with the pivot held within 0 to 1. Pivot (0, 1) and
    /// size 100 by 40 give (50, -20).
    /// </summary>
    private static Vector2 MiddleFromPivot(Vector2 pivot, Vector2 size) => (new Vector2(0.5f) - Vector2.Clamp(pivot, Vector2.Zero, Vector2.One)) * size;

    private static Rect Around(Vector2 middle, Vector2 size) => new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);
}
