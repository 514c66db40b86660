namespace Ext.Kiln3D.UI;

/// <summary>
/// A row of elements of which only the first ones are seen. All of them hang on one base, which moves so that what is
/// seen stands at the left, in the middle or at the right.
/// </summary>
public abstract class AlignedBox : ManagedComponent
{
    public enum ALIGN
    {
        Left,
        Center,
        Right,

        /// <summary>The base stays where the layout has it.</summary>
        Fixed,
    }

    /// <summary>The pictures that elements show.</summary>
    [field: LayoutField(Optional = true)]
    public SpritesComponent? Sprites { get; set; }

    [field: LayoutField(Optional = true)]
    public ALIGN Align { get; set; }

    [field: LayoutField(Optional = true)]
    public CanvasNode? AlignBase { get; set; }

    /// <summary>From the right to the left.</summary>
    [field: LayoutField(Optional = true)]
    public UICache?[] Elements { get; set; } = [];

    [field: LayoutField(Optional = true)]
    public float Spacing { get; set; }

    public CanvasNode? CachedRectTransform => CanvasNode;

    public Vector2 SizeArea => CanvasNode.GetSize();

    /// <summary>How many elements are seen.</summary>
    public abstract int Count { get; }

    /// <summary>Width of all that is seen.</summary>
    public virtual float ActualWidth
    {
        get
        {
            float width = Spacing * Math.Max(Count - 1, 0);
            for (int i = 0; i < Count; i++)
                width += GetWidth(i);
            return width;
        }
    }

    public virtual float GetWidth(int index) => index >= 0 && index < Elements.Length ? (Elements[index]?.rectTransform).GetWidth() : 0;

    public void ShowElems(int count, bool value)
    {
        for (int i = 0; i < Math.Min(count, Elements.Length); i++)
            if (UICache.IsValid(Elements[i]))
                Elements[i]!.gameObject!.SetActive(value);
    }

    public virtual void UpdateAlignment()
    {
        if (Align == ALIGN.Fixed || !AlignBase.IsAlive())
            return;
        float free = SizeArea.X - ActualWidth;
        AlignBase.SetAnchoredPositionX(Align switch { ALIGN.Left => -free, ALIGN.Center => -free / 2, _ => 0 });
    }

    protected override void OnEnable() => ShowElems(Count, true);

    protected override void OnDisable() => ShowElems(Count, false);
}
