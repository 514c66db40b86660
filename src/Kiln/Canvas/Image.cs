using System.Numerics;

namespace Kiln;

public enum ImageMode
{
    /// <summary>Stretched over the rectangle.</summary>
    Simple,

    /// <summary>The sprite's border keeps its size, the rest is stretched.</summary>
    Sliced,

    Tiled,

    /// <summary>Only the part of <see cref="Image.FillAmount"/> is shown.</summary>
    Filled,
}

/// <summary>The side at which something begins.</summary>
public enum Side
{
    Left,
    Right,
    Bottom,
    Top,
}

/// <summary>A sprite in the rectangle; without a sprite a plain area.</summary>
public sealed class Image : Graphic
{
    public Sprite? Sprite;

    public ImageMode Mode;

    public float FillAmount = 1f;

    public Side FillFrom;

    /// <summary>Fits the whole sprite into the rectangle instead of stretching it.</summary>
    public bool KeepsAspect;

    /// <summary>Adds light instead of covering.</summary>
    public bool Additive;

    public override Vector2 PreferredSize => Sprite?.NativeSize ?? Vector2.Zero;

    /// <summary>Gives the rectangle the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (Sprite is not null)
            CanvasNode?.SetSize(Sprite.NativeSize);
    }

    protected internal override void Draw(Painter painter, Color tint) { }
}
