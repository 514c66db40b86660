namespace Lumora;

/// <summary>Keeps a widget, and others with it, in a colour; takes over what a clip makes of the widget's.</summary>
public class UISpriteColor : Component
{
    public Color Color = Color.White;

    /// <summary>Multiplies the alpha.</summary>
    public float ForceAlpha = 1;

    /// <summary>The widgets keep their own red, green and blue.</summary>
    public bool IsAlphaOnly;

    /// <summary>The one on the same object if nothing else is set.</summary>
    [LayoutField(Optional = true)] public UIWidget? Widget;
    [LayoutField(Optional = true)] public UIWidget[] AdditionalWidgets = [];

    /// <summary>What the widget was given last.</summary>
    private Color last = Color.White;

    public Color Initial { get; set; }

    public bool IsInited { get; set; }

    public float Alpha
    {
        get => Color.A;
        set => Color.A = value;
    }

    public Color FinalColor => Color.WithAlpha(Color.A * ForceAlpha);

    public void Init()
    {
        IsInited = true;
        Find();
        Initial = Color;
    }

    public void ForceUpdate(Color c)
    {
        if (!Find())
            return;
        Color = IsAlphaOnly ? Color.WithAlpha(c.A) : c;
        Apply(Color);
    }

    public void ForceUpdateAlpha(float a)
    {
        if (!Find())
            return;
        Color.A = a;
        Apply(Widget!.color.WithAlpha(a));
    }

    protected override void Start()
    {
        if (!IsInited)
            Init();
    }

    protected override void LateUpdate()
    {
        if (!Widget.IsAlive())
            return;
        Color wanted = FinalColor, now = Widget.color;
        if (!IsSame(wanted, last))
            Apply(wanted);
        else if (!IsSame(now, last))
        {
            Color = IsAlphaOnly ? Color.WithAlpha(now.A) : now;
            Apply(now);
        }
    }

    private bool Find() => Widget.IsAlive() || (Widget = Object.Get<UIWidget>()) is not null;

    private bool IsSame(Color a, Color b) => IsAlphaOnly ? a.A == b.A : a == b;

    private void Apply(Color color)
    {
        last = color;
        Paint(Widget!);
        foreach (UIWidget further in AdditionalWidgets)
            if (further.IsAlive())
                Paint(further);
    }

    private void Paint(UIWidget widget) => widget.color = IsAlphaOnly ? widget.color.WithAlpha(last.A) : last;
}
