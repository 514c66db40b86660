namespace Lumora;

/// <summary>A bar for a share from 0 to 1, with a tail at its end and a decoration as long as itself.</summary>
public sealed class GaugeFrame : ManagedComponent
{
    private float value = 1;

    [field: LayoutField(Optional = true)]
    public Graphic? Background { get; set; }

    /// <summary>A filled image is cut off at its end, anything else becomes as long as the value says.</summary>
    [field: LayoutField(Optional = true)]
    public Graphic? Bar { get; set; }

    [field: LayoutField(Optional = true)]
    public UICache? Tail { get; set; }

    [field: LayoutField(Optional = true)]
    public UICache? DecorationCache { get; set; }

    [field: LayoutField(Optional = true)]
    public Graphic? Decoration { get; set; }

    /// <summary>Added to the decoration's length: always, and when the gauge is full.</summary>
    [field: LayoutField(Optional = true)]
    public float DecorationPaddingStart { get; set; }

    [field: LayoutField(Optional = true)]
    public float DecorationPaddingLast { get; set; }

    [field: LayoutField(Optional = true)]
    public bool IsAutoWidth { get; set; } = true;

    /// <summary>Length of the full bar.</summary>
    [field: LayoutField(Optional = true)]
    public float MaxWidth { get; set; } = 100;

    /// <summary>Length that is filled. Written, it shows only with the next change of something else.</summary>
    public float Width
    {
        get;
        set
        {
            field = value;
            this.value = value / MaxWidth;
        }
    } = 100;

    public float Value
    {
        get => value;
        set
        {
            value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (this.value == value)
                return;
            Width = value * MaxWidth;
            this.value = value;
            UpdateGauge();
        }
    }

    [field: LayoutField(Optional = true)]
    public bool IsActiveTail
    {
        get;
        set
        {
            field = value;
            UpdateTail();
        }
    }

    [field: LayoutField(Optional = true)]
    public bool IsActiveDecoration
    {
        get;
        set
        {
            field = value;
            UpdateDeco();
        }
    }

    public void UpdateGauge()
    {
        if (Bar.IsAlive() && !Fill(Bar))
            Bar.CanvasNode.SetWidth(Width);
        UpdateTail();
        UpdateDeco();
    }

    public void UpdateTail()
    {
        if (!UICache.IsValid(Tail))
            return;
        bool isShown = IsActiveTail && value is > 0 and < 1;
        if (isShown && Bar.IsAlive())
            Tail.transform!.LocalPosition = Tail.transform.LocalPosition with { X = Bar.Node.LocalPosition.X + Width };
        Tail.gameObject!.SetActive(isShown);
    }

    public void UpdateDeco()
    {
        if (!Decoration.IsAlive())
            return;
        bool isShown = IsActiveDecoration && value > 0;
        if (isShown)
        {
            Fill(Decoration);
            Decoration.CanvasNode.SetWidth(DecorationPaddingStart + Width + (value == 1 ? DecorationPaddingLast : 0));
        }
        Decoration.Object.SetActive(isShown);
    }

    private bool Fill(Graphic graphic)
    {
        if (graphic is not Image { Mode: ImageMode.Filled } image)
            return false;
        image.FillAmount = value;
        return true;
    }
}
