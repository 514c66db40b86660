namespace Lumora;

/// <summary>Lets a clip move the window of a dynamic sprite.</summary>
public class UIDynamicSpriteUVAnimation : Component
{
    public Rect OffsetRect;

    [LayoutField(Optional = true)] private UIDynamicSprite? sprite;
    private Rect last;

    /// <summary>Begins with the window that the sprite has now.</summary>
    public void ResetUV()
    {
        if (Find() is not { } found)
            return;
        if (found.OffsetRect == default)
            found.ResetUV();
        OffsetRect = found.OffsetRect;
    }

    protected override void LateUpdate()
    {
        if (OffsetRect == last || Find() is not { } found)
            return;
        found.OffsetRect = last = OffsetRect;
    }

    private UIDynamicSprite? Find() => sprite.IsAlive() ? sprite : sprite = Object.Get<UIDynamicSprite>();
}
