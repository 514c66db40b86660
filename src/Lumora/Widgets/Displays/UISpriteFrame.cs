namespace Lumora;

/// <summary>Turns a number, which a clip can count up, into the name of a sprite's picture.</summary>
public class UISpriteFrame : Component
{
    /// <summary>Pictures whose names begin so are frames, in the order of their names.</summary>
    public string FramePrefix = "";

    /// <summary>The frame, from 0 on.</summary>
    public float Current;

    /// <summary>Gives the sprite the size of each picture.</summary>
    public bool IsAutoResize;

    /// <summary>The one on the same object if nothing else is set.</summary>
    [LayoutField(Optional = true)] public UISprite? sprite;

    private readonly List<string> frames = [];
    private int last = -1;

    public bool IsInited { get; set; }

    public void Init()
    {
        IsInited = true;
        RebuildSpriteList();
    }

    public void RebuildSpriteList()
    {
        frames.Clear();
        last = -1;
        if (!sprite.IsAlive())
            sprite = Object.Get<UISprite>();
        if (sprite is not { atlas: { } atlas })
            return;
        foreach (UIAtlas.Sprite picture in atlas.spriteList)
            if (picture.name.StartsWith(FramePrefix, StringComparison.Ordinal))
                frames.Add(picture.name);
        frames.Sort(StringComparer.Ordinal);
        LateUpdate();
    }

    protected override void Start()
    {
        if (!IsInited)
            Init();
    }

    protected override void LateUpdate()
    {
        int frame = (int)Current;
        if (frame == last || !sprite.IsAlive())
            return;
        last = frame;
        if ((uint)frame >= (uint)frames.Count)
            return;
        sprite.spriteName = frames[frame];
        if (IsAutoResize)
            sprite.MakePixelPerfect();
    }
}
