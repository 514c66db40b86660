namespace Lumora;

/// <summary>Gives everything below some objects one colour, or one alpha.</summary>
public class UISpriteColorGroup : Component
{
    /// <summary>The own object if nothing else is set.</summary>
    [LayoutField(Optional = true)] public SceneObject[] Bases = [];
    [LayoutField(Optional = true)] public UIWidget[] Ignores = [];
    public Color Color = Color.White;
    public bool AlphaOnly;

    /// <summary>Sets the alpha only where it lowers it: what a clip has hidden stays so.</summary>
    public bool AlphaHideAnim;

    private readonly List<UIWidget> widgets = [];
    private Color last = Color.White;

    public Color Initial { get; set; }

    public bool IsInited { get; set; }

    public void Init()
    {
        IsInited = true;
        Refresh();
        if (AlphaHideAnim)
            last = Color;
        Initial = Color;
    }

    /// <summary>Looks for the widgets again.</summary>
    public void Refresh()
    {
        if (Bases.Length == 0)
            Bases = [Object];
        widgets.Clear();
        foreach (SceneObject from in Bases)
            foreach (UIWidget widget in from.GetAllInChildren<UIWidget>(includeInactive: true))
                if (!Ignores.Contains(widget))
                    widgets.Add(widget);
    }

    public void ForceUpdate(Color c)
    {
        Color = c;
        FireUpdate();
    }

    public void FireUpdate()
    {
        last = Color;
        foreach (UIWidget widget in widgets)
            if (!widget.IsAlive() || AlphaHideAnim && widget.alpha <= Color.A)
                continue;
            else if (AlphaOnly || AlphaHideAnim)
                widget.alpha = Color.A;
            else
                widget.color = Color;
    }

    protected override void Start()
    {
        if (!IsInited)
            Init();
    }

    protected override void LateUpdate()
    {
        if (AlphaOnly || AlphaHideAnim ? last.A != Color.A : last != Color)
            FireUpdate();
    }
}
