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

    /// <summary>So far above its lower edge the picture begins to fade out.</summary>
    public float Fade;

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
        else if (Fade > 0)
            DrawFading(painter, CanvasNode!.Rect, uv, Painter.Premultiply(tint, blend));
        else
            painter.Quad(Texture, CanvasNode!.Rect, uv, tint, CanvasNode.LocalToWorld, blend);
    }

    /// <param name="painter">Takes it.</param>
    /// <param name="area">The rectangle.</param>
    /// <param name="uv">The part of the texture, from its upper left corner.</param>
    /// <param name="color">Alpha multiplied in.</param>
    private void DrawFading(Painter painter, in Rect area, in Rect uv, Vector4 color)
    {
        Matrix4x4 toWorld = CanvasNode!.LocalToWorld;
        ReadOnlySpan<float> heights = [1, Math.Min(Fade / area.Height, 1), 0];
        Span<Vertex> corners = Grid.Add(painter, Painter.SizedFor(Texture, area, uv, toWorld), 2, heights.Length);
        for (int i = 0; i < corners.Length; i++)
        {
            (float x, float y) = (i % 2, heights[i / 2]);
            corners[i] = new(Vector2.Transform(new(area.X + x * area.Width, area.Y + y * area.Height), toWorld), y > 0 ? color : Vector4.Zero,
                new(uv.X + x * uv.Width, uv.Y + (1 - y) * uv.Height));
        }
    }
}
