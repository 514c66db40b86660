namespace Lumora;

/// <summary>
/// A bar as long as its value. Its picture is cut off at the end, not squeezed, and can flow through several frames.
/// Whoever owns it calls <see cref="Animate"/> once a frame.
/// </summary>
public class UIFrameAnimationGauge : Component
{
    /// <summary>The bar.</summary>
    public UIDynamicSprite Sprite = null!;

    /// <summary>Stands at the end of a bar that is neither empty nor full.</summary>
    [LayoutField(Optional = true)] public tessel.UICache? Tail;

    /// <summary>Stretched along the bar.</summary>
    [LayoutField(Optional = true)] public UIDynamicSprite? Decoration;
    public float DecorationPaddingStart;

    /// <summary>Only behind a full bar.</summary>
    public float DecorationPaddingLast;

    public string FramePrefex = "";
    public string[] FrameNames = [];

    /// <summary>Changes frames by name, so that the sprite's name tells which one shows.</summary>
    public bool IsNameChange;
    public float FrameSec = 1 / 60f;

    /// <summary>A full bar is as long as its first frame.</summary>
    public bool IsAutoWidth = true;
    public float WidthFull = 100;

    /// <summary>Handles on the bar and on what decorates it.</summary>
    public tessel.UICache? SpriteCache { get; private set; }
    public tessel.UICache? DecorationCache { get; private set; }

    private UIAtlas.Sprite[] frames = [];
    private float value = 1;
    private float sinceFrame;

    public int CurrentIndex { get; private set; }

    public bool IsPlaying { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => value;
        set
        {
            this.value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            UpdateGauge();
        }
    }

    /// <summary>The length of the bar.</summary>
    public float Width
    {
        get => value * WidthFull;
        set => Value = value / WidthFull;
    }

    protected override void Awake() => Init();

    public void Init()
    {
        SpriteCache = new(Sprite.Object);
        DecorationCache = Decoration.IsAlive() ? new(Decoration.Object) : null;
        if (FrameNames.Length == 0 || Sprite.atlas is not { } atlas)
            return;
        List<UIAtlas.Sprite> found = [];
        foreach (string name in FrameNames)
            if (atlas.FindSpriteIndex(FramePrefex + name) is >= 0 and int index)
                found.Add(atlas.spriteList[index]);
            else
                DebugX.LogError($"error:{FramePrefex}{name}");
        frames = [.. found];
        if (IsAutoWidth && frames.Length > 0)
            WidthFull = frames[0].outer.Width;
        Free(Sprite);
        Free(Decoration);
        UpdateGauge();
    }

    /// <summary>Cuts the bar and what belongs to it to the present value.</summary>
    public void UpdateGauge()
    {
        if (frames.Length == 0)
            return;
        SetLength(Sprite, Width);
        if (Tail is { gameObject: { IsDestroyed: false } tail })
        {
            bool isCut = value is > 0 and < 1;
            if (isCut)
                tail.Node.SetLocalPositionX(Sprite.Node.LocalPosition.X + Width);
            tail.SetActive(isCut);
        }
        if (!Decoration.IsAlive())
            return;
        if (value > 0)
            SetLength(Decoration, DecorationPaddingStart + Width + (value == 1 ? DecorationPaddingLast : 0));
        Decoration.Object.SetActive(value > 0);
    }

    /// <summary>A window that followed the picture would show all of it again.</summary>
    private static void Free(UIDynamicSprite? bar)
    {
        if (bar is null or { IsAdvanced: true })
            return;
        bar.ResetUV();
        bar.IsAdvanced = true;
    }

    private static void SetLength(UIDynamicSprite bar, float length)
    {
        bar.OffsetRect = bar.OffsetRect with { Width = length };
        bar.Node.LocalScale = bar.Node.LocalScale with { X = length };
    }

    public void Play(int startIdx)
    {
        CurrentIndex = startIdx;
        IsPlaying = true;
        sinceFrame = 0;
    }

    public void Stop()
    {
        IsPlaying = false;
        sinceFrame = 0;
    }

    /// <summary>Shows the next frame when its time has come; at most one at a time.</summary>
    public void Animate()
    {
        if (!IsPlaying || frames.Length < 2)
            return;
        sinceFrame += Clock.Delta;
        if (sinceFrame < FrameSec)
            return;
        sinceFrame = 0;
        SetFrame(CurrentIndex + 1 < frames.Length ? CurrentIndex + 1 : 0, force: false);
    }

    public void SetFrame(int idx, bool force)
    {
        if ((uint)idx >= (uint)frames.Length || !force && idx == CurrentIndex)
            return;
        CurrentIndex = idx;
        if (IsNameChange)
            Sprite.spriteName = frames[idx].name;
        else
            Sprite.sprite = frames[idx];
        Sprite.ResetUV();
        UpdateGauge();
    }
}
