namespace Lumora;

/// <summary>
/// Something that the kit draws. It writes its quads anew when it has changed or moved, and its panel draws all widgets
/// of one material at once. A widget is as large as its scale.
/// </summary>
public partial class UIWidget : Component
{
    public enum Pivot
    {
        TopLeft,
        Top,
        TopRight,
        Left,
        Center,
        Right,
        BottomLeft,
        Bottom,
        BottomRight,
    }

    public const int TAG_CAPACITY = 4;

    /// <summary>Free places for other components.</summary>
    public readonly object?[] uiTag = new object?[TAG_CAPACITY];

    private readonly UIGeometry geometry = new();
    private readonly Vector3[] corners = new Vector3[4];
    private bool wasVisible;
    private Matrix4x4 lastMatrix;
    private UIRoot? knownRoot;
    private bool isRootKnown;

    [field: LayoutField]
    public Color color { get; set => Change(ref field, value); } = Color.White;

    public float alpha
    {
        get => color.A;
        set => color = color.WithAlpha(value);
    }

    /// <summary>The point of the widget that stands at the object's place.</summary>
    [field: LayoutField]
    public Pivot pivot { get; set => Change(ref field, value); } = Pivot.Center;

    /// <summary>Of widgets that are equally far away, those of a lower depth are drawn first.</summary>
    [field: LayoutField]
    public int depth
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (linkedPanel.IsAlive())
                linkedPanel.MarkMaterialAsChanged(material, sort: true);
        }
    }

    /// <summary>World z of the object when the quads were written; the far ones are drawn first.</summary>
    public float z { get; private set; } = float.MaxValue;

    public virtual Material? material
    {
        get;
        set
        {
            if (field == value)
                return;
            if (field is not null)
                LeavePanel();
            field = value;
            isChanged = true;
            if (value is not null)
                CreatePanel();
        }
    }

    public virtual Texture? mainTexture
    {
        get => material?.MainTexture;
        set
        {
            if (material is not { } used || used.MainTexture == value)
                return;
            used.MainTexture = value;
            isChanged = true;
        }
    }

    /// <summary>The quads have to be written anew.</summary>
    public bool isChanged { get; set; } = true;

    /// <summary>What the panel found: -1 not yet known, 0 hidden, 1 visible.</summary>
    public int visibleFlag { get; set; } = -1;

    public bool visible => IsRunning;

    internal bool isDisabled { get; private set; }

    public UIRoot? root
    {
        get
        {
            if (!isRootKnown)
                knownRoot = TESSELTools.FindInParents<UIRoot>(Object);
            isRootKnown = true;
            return knownRoot;
        }
    }

    /// <summary>How far the quads of a widget of size 1 are moved for its pivot.</summary>
    public virtual Vector2 pivotOffset => new((int)pivot % 3 * -0.5f, (int)pivot / 3 * 0.5f);

    /// <summary>The size that the quads take up before the scale.</summary>
    public virtual Vector2 relativeSize => Vector2.One;

    /// <summary>Lower left, upper left, upper right and lower right in world space, in an array that is used again.</summary>
    public Vector3[] worldCorners
    {
        get
        {
            Vector2 size = Node.LocalScale.xy(), start = -pivotOffset * size;
            corners[0] = Node.ToWorld(new(start, 0));
            corners[1] = Node.ToWorld(new(start.X, start.Y + size.Y, 0));
            corners[2] = Node.ToWorld(new(start + size, 0));
            corners[3] = Node.ToWorld(new(start.X + size.X, start.Y, 0));
            return corners;
        }
    }

    /// <summary>Corners that the widget may need; its buffers hold as many afterwards.</summary>
    public int vertexCapacity
    {
        get
        {
            int capacity = Math.Max(CalcVertexCapacity(), geometry.verts.Capacity);
            geometry.Reserve(capacity);
            return capacity;
        }
    }

    protected virtual int CalcVertexCapacity() => 4;

    protected virtual void OnAwake() { }

    protected virtual void OnStart() { }

    /// <returns>True to have the quads written anew.</returns>
    protected virtual bool OnUpdate() => false;

    protected virtual void OnLateUpdate() { }

    /// <summary>Writes the quads: corners, texture coordinates and colours, four of each a quad.</summary>
    protected virtual void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols) { }

    protected virtual void OnApplyTransform(UIGeometry geometry, in Matrix4x4 worldToPanel)
    {
        geometry.ApplyOffset(new(pivotOffset * relativeSize, 0));
        geometry.ApplyTransform(Node.LocalToWorld * worldToPanel);
    }

    public virtual void MarkAsChanged() => isChanged = true;

    /// <summary>Sets what the quads depend on.</summary>
    protected void Change<T>(ref T field, T value) where T : struct
    {
        isChanged |= !EqualityComparer<T>.Default.Equals(field, value);
        field = value;
    }

    /// <summary>Rounds size and place, so that the picture's pixels fall on those of the screen.</summary>
    public virtual void MakePixelPerfect()
    {
        Vector2 size = Vector2.Round(Node.LocalScale.xy());
        Node.LocalPosition = PixelPlace(size);
        Node.LocalScale = new(size, 1);
    }

    /// <summary>The nearest place at which a widget of that size covers whole pixels: a centred one of odd size stands on a half.</summary>
    protected Vector3 PixelPlace(Vector2 size)
    {
        Vector3 at = Node.LocalPosition;
        bool halfX = IsOdd(size.X) && (int)pivot % 3 == 1, halfY = IsOdd(size.Y) && (int)pivot / 3 == 1;
        return new(halfX ? MathF.Floor(at.X) + 0.5f : MathF.Round(at.X), halfY ? MathF.Ceiling(at.Y) - 0.5f : MathF.Round(at.Y), MathF.Round(at.Z));
    }

    private static bool IsOdd(float size) => size > 0 && size % 2 == 1;

    /// <summary>One quad of size 1 that shows a part of the texture.</summary>
    protected void FillQuad(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols, in Rect uv)
    {
        Span<Vector3> places = verts.AddSlots(4);
        (places[0], places[1], places[2], places[3]) = (new(1, 0, 0), new(1, -1, 0), new(0, -1, 0), default);
        Span<Vector2> points = uvs.AddSlots(4);
        (points[0], points[1], points[2], points[3]) = (new(uv.XMax, uv.YMax), new(uv.XMax, uv.YMin), new(uv.XMin, uv.YMin), new(uv.XMin, uv.YMax));
        cols.AddSlots(4).Fill(color);
    }

    public void WriteToBuffers(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols) => geometry.WriteToBuffers(verts, uvs, cols);

    /// <summary>Writes the quads when something has changed.</summary>
    public void UpdateGeometry(in Matrix4x4 worldToPanel)
    {
        if (material is null || !OnUpdate() && !isChanged)
            return;
        isChanged = false;
        geometry.Clear();
        OnFill(geometry.verts, geometry.uvs, geometry.cols);
        if (geometry.hasVertices)
            OnApplyTransform(geometry, worldToPanel);
        SetZ(Node.WorldPosition.Z);
    }

    public void UpdateGeometryForce(in Matrix4x4 worldToPanel)
    {
        isChanged = true;
        UpdateGeometry(worldToPanel);
    }

    /// <summary>Finds out whether the widget came, went or moved since the last frame.</summary>
    public virtual void UpdateChanged()
    {
        bool before = wasVisible;
        wasVisible = visible;
        if (!wasVisible && !before)
            return;
        Matrix4x4 matrix = Node.LocalToWorld;
        if (wasVisible == before && matrix == lastMatrix)
            return;
        lastMatrix = matrix;
        isChanged = true;
    }

    public void SetZ(float value)
    {
        if (z == value)
            return;
        z = value;
        if (linkedPanel.IsAlive() && geometry.hasVertices)
            linkedPanel.MarkMaterialAsChanged(material, sort: true);
    }

    /// <summary>The order of drawing: from far to near, then by depth.</summary>
    public static int CompareFunc(UIWidget a, UIWidget b) => a.z != b.z ? b.z.CompareTo(a.z) : a.depth.CompareTo(b.depth);

    protected sealed override void Awake() => OnAwake();

    protected override void OnEnable()
    {
        isRootKnown = isDisabled = false;
        isChanged = true;
    }

    protected override void OnDisable() => isDisabled = true;

    protected sealed override void Start()
    {
        OnStart();
        CreatePanel();
    }

    protected sealed override void LateUpdate() => Refresh();

    /// <summary>What has to be in order before the panel draws.</summary>
    internal void Refresh()
    {
        if (linkedPanel.IsAlive())
            CheckLayer();
        else
            CreatePanel();
        Vector3 scale = Node.LocalScale;
        if (scale.Z != 1)
            Node.LocalScale = scale with { Z = 1 };
        OnLateUpdate();
    }

    protected override void OnDestroy()
    {
        LeavePanel();
        Array.Clear(uiTag);
    }
}
