namespace Ext.Kiln3D.UI;

/// <summary>Shows one picture of a list; animation clips write its number.</summary>
public sealed class SpriteAnimation : ManagedComponent
{
    private int prevIndex = -1;

    [field: LayoutField(Optional = true)]
    public Graphic? Target { get; set; }

    /// <summary>Show the same picture.</summary>
    [field: LayoutField(Optional = true)]
    public Graphic?[] Followers { get; set; } = [];

    [field: LayoutField(Optional = true)]
    public SpritesComponent? Sprites { get; set; }

    /// <summary>Numbers beyond the ends count on from the other end.</summary>
    [field: LayoutField(Optional = true)]
    public bool IsCircular { get; set; }

    [field: LayoutField(Optional = true)]
    public bool IsAutoNativeSize { get; set; }

    /// <summary>What is written shows at once.</summary>
    [field: LayoutField(Optional = true)]
    public int CurrentIndex
    {
        get;
        set
        {
            field = IsCircular || !Sprites.IsAlive() ? value : Math.Clamp(value, 0, Sprites.SpriteLast);
            ShowCurrent();
        }
    }

    /// <summary>Place of the shown picture in the list; -1 without a list.</summary>
    public int CurrentSpriteIndex
    {
        get
        {
            if (!Sprites.IsAlive())
                return -1;
            int count = Sprites.SpriteCount;
            if (!IsCircular)
                return Math.Clamp(CurrentIndex, 0, Sprites.SpriteLast);
            return count == 0 ? CurrentIndex : (CurrentIndex % count + count) % count;
        }
    }

    protected override void LateUpdate() => ShowCurrent();

    private void ShowCurrent()
    {
        int index = CurrentSpriteIndex;
        if (index < 0 || index == prevIndex)
            return;
        prevIndex = index;
        SpriteCache? entry = Sprites!.GetSpriteCache(index);
        if (!SpriteCache.IsValid(entry))
            return;
        Put(entry, Target);
        foreach (Graphic? follower in Followers)
            Put(entry, follower);
    }

    private void Put(SpriteCache? entry, Graphic? graphic)
    {
        if (graphic.IsAlive() && graphic.TrySetSprite(entry) && IsAutoNativeSize)
            graphic.CanvasNode?.SetSize(graphic.PreferredSize);
    }
}
