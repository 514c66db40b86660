using System.Numerics;

namespace Kiln;

/// <summary>
/// A drawn rectangle: frames, buttons, pills, bars. <see cref="Graphic.Color"/> tints all of it. Every value can
/// change each frame at no other cost than drawing.
/// </summary>
public class Box : Graphic
{
    public Gradient Fill = Gradient.White;

    /// <summary>Radius of the corners; at most half the shorter side is used, so a large one makes a pill.</summary>
    public float Radius;

    /// <summary>Only the upper left and the lower right corner are round.</summary>
    public bool IsLeaf;

    /// <summary>Width of the line inside the edge.</summary>
    public float Border;

    public Color BorderColor = Color.White;

    public BoxShadow Shadow;

    /// <summary>A second shadow, meant for light around the box.</summary>
    public BoxShadow Glow;

    /// <summary>Light that falls on the fill, mostly a radial one; it ends at the box's edge.</summary>
    public Gradient? Light;

    private BoxLook shown, next;
    private float change = -1;

    internal BoxLook Look => new(Fill, BorderColor, Shadow, Glow);

    /// <summary>Draws other colours than its own: those between two looks.</summary>
    internal void Show(in BoxLook from, in BoxLook to, float share) => (shown, next, change) = (from, to, share);

    internal void ShowOwn() => change = -1;

    protected internal override void Draw(Painter painter, Color tint)
    {
        BoxLook from = change < 0 ? Look : shown, to = change < 0 ? from : next;
        float share = Math.Max(change, 0);
        float reach = Math.Max(Math.Max(from.Shadow.Reach, from.Glow.Reach), Math.Max(to.Shadow.Reach, to.Glow.Reach));
        Rect area = CanvasNode!.Rect;
        if (area.Width <= 0 || area.Height <= 0 || IsOutOfSight(painter, reach))
            return;

        Matrix4x4 toWorld = CanvasNode.LocalToWorld;
        Vector4 color = Painter.Premultiply(tint);
        float scale = ScreenInfo.PixelScale;
        int radius = (int)MathF.Round(Math.Min(Radius, Math.Min(area.Width, area.Height) / 2) * scale);
        if (reach > 0)
        {
            DrawShadows(painter, from.Shadow, to.Shadow, share, radius, area, toWorld, color);
            DrawShadows(painter, from.Glow, to.Glow, share, radius, area, toWorld, color);
        }

        if (radius == 0 && from.Fill.IsPlain && share <= 0)
            painter.Quad(null, area, default, from.Fill.Stops[0].Color * tint, toWorld);
        else
            BoxMesh.Draw(painter, BoxMask.Area(radius, IsLeaf), area, toWorld, from.Fill, to.Fill, share, color);
        if (Light is not null)
            BoxMesh.Draw(painter, BoxMask.Area(radius), area, toWorld, Light, Light, 0, color);
        if (Border > 0)
        {
            Vector4 line = Vector4.Lerp(Painter.Premultiply(from.Border), Painter.Premultiply(to.Border), share);
            BoxMesh.Draw(painter, BoxMask.Line(radius, Border * scale), area, toWorld, line * color, hollow: true);
        }
    }

    private static void DrawShadows(Painter painter, in BoxShadow from, in BoxShadow to, float share, int radius, in Rect area, in Matrix4x4 toWorld,
        Vector4 color)
    {
        if (share <= 0 || to with { Color = from.Color } == from)
            DrawShadow(painter, from, radius, area, toWorld, color * Vector4.Lerp(Painter.Premultiply(from.Color), Painter.Premultiply(to.Color), share));
        else
        {
            DrawShadow(painter, from, radius, area, toWorld, color * Painter.Premultiply(from.Color) * (1 - share));
            DrawShadow(painter, to, radius, area, toWorld, color * Painter.Premultiply(to.Color) * share);
        }
    }

    private static void DrawShadow(Painter painter, in BoxShadow shadow, int radius, in Rect area, in Matrix4x4 toWorld, Vector4 color)
    {
        if (color.W <= 0)
            return;
        float scale = ScreenInfo.PixelScale, blur = shadow.Blur * scale, x = shadow.X * scale, y = shadow.Y * scale;
        int enough = 2 * (radius + BoxMask.Reach(blur) + (int)MathF.Ceiling(Math.Max(MathF.Abs(x), MathF.Abs(y))));
        BoxMask mask = BoxMask.Shadow(radius, blur, MaskLength(area.Width * scale, enough), MaskLength(area.Height * scale, enough), x, y);
        BoxMesh.Draw(painter, mask, area, toWorld, color, hollow: true);
    }

    /// <summary>
    /// A long side's shadow is the same all along its middle, so one picture serves all lengths. Short sides come in
    /// steps: a bar that grows needs few pictures.
    /// </summary>
    private static int MaskLength(float length, int enough) => length >= enough ? enough : Math.Max((int)length & ~3, 4);
}
