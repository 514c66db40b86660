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

    /// <summary>Radius of the corners; a large one makes a round picture.</summary>
    public float Radius;

    public override Vector2 PreferredSize => Texture is null ? Vector2.Zero : new(Texture.Width, Texture.Height);

    public void SetNativeSize()
    {
        if (Texture is not null)
            CanvasNode?.SetSize(PreferredSize);
    }

    protected internal override void Draw(Painter painter, Color tint)
    {
        if (IsOutOfSight(painter))
            return;
        Rect uv = new(UvRect.X, 1 - UvRect.YMax, UvRect.Width, UvRect.Height);
        Blend blend = Additive ? Blend.Additive : Blend.Alpha;
        if (Radius > 0)
            RoundPicture.Draw(painter, Texture, CanvasNode!.Rect, uv, Painter.Premultiply(tint, blend), CanvasNode.LocalToWorld, Radius);
        else
            painter.Quad(Texture, CanvasNode!.Rect, uv, tint, CanvasNode.LocalToWorld, blend);
    }
}
