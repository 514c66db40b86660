using System.Numerics;

namespace Kiln;

/// <summary>A whole texture, or a window of it, in the rectangle.</summary>
public class RawImage : Graphic
{
    public Texture? Texture;

    /// <summary>The part shown, 0 to 1 in each axis from the lower left corner.</summary>
    public Rect UvRect = new(0, 0, 1, 1);

    /// <summary>Adds light instead of covering.</summary>
    public bool Additive;

    public override Vector2 PreferredSize => Texture is null ? Vector2.Zero : new(Texture.Width, Texture.Height);

    public void SetNativeSize()
    {
        if (Texture is not null)
            CanvasNode?.SetSize(PreferredSize);
    }

    protected internal override void Draw(Painter painter, Color tint)
    {
        if (!IsOutOfSight(painter))
            painter.Quad(Texture, CanvasNode!.Rect, new(UvRect.X, 1 - UvRect.YMax, UvRect.Width, UvRect.Height), tint, CanvasNode.LocalToWorld,
                Additive ? Blend.Additive : Blend.Alpha);
    }
}
