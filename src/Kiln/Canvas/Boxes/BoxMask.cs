using System.Numerics;
using SkiaSharp;

namespace Kiln;

/// <summary>
/// The white pictures that boxes are put together from: an area, a line, a shadow. Each is drawn once for a radius at
/// the window's scale; size, colours and gradients come with the corners of the mesh.
/// </summary>
internal sealed class BoxMask
{
    private readonly record struct Look(int Kind, float Radius, float Size, int Width, int Height, float X, float Y);

    private static readonly Dictionary<Look, BoxMask> Known = [];
    private static int atlasVersion;

    private BoxMask(Sprite sprite, float marginX, float marginY)
    {
        Texture = sprite.Texture;
        Margin = new Vector2(marginX, marginY) * sprite.UnitsPerPixel;
        Half = sprite.NativeSize / 2;
        UvStart = sprite.Uv.Min;
        UvPerUnit = sprite.Uv.Size / sprite.NativeSize;
    }

    public Texture Texture { get; }

    /// <summary>How far the picture reaches over the box's edge, in logical pixels.</summary>
    public Vector2 Margin { get; }

    /// <summary>From the picture's edge to its middle, which is stretched.</summary>
    public Vector2 Half { get; }

    public Vector2 UvStart { get; }

    /// <summary>Way on the texture for one logical pixel.</summary>
    public Vector2 UvPerUnit { get; }

    /// <summary>A full box with round corners. All lengths here are window pixels.</summary>
    /// <param name="isLeaf">Leaves the upper right and the lower left corner sharp.</param>
    public static BoxMask Area(int radius, bool isLeaf = false) => Find(new(isLeaf ? 3 : 0, radius, 0, 0, 0, 0, 0));

    /// <summary>The line inside the edge.</summary>
    public static BoxMask Line(int radius, float width) => Find(new(1, radius, width, 0, 0, 0, 0));

    /// <summary>The shadow of a box of that size, without the part that the box itself covers.</summary>
    public static BoxMask Shadow(int radius, float blur, int width, int height, float x, float y) => Find(new(2, radius, blur, width, height, x, y));

    /// <summary>How far a blur reaches to both sides of an edge.</summary>
    public static int Reach(float blur) => (int)MathF.Ceiling(blur * 1.25f);

    private static BoxMask Find(Look look)
    {
        if (atlasVersion != Atlas.Version)
        {
            Known.Clear();
            atlasVersion = Atlas.Version;
        }
        if (!Known.TryGetValue(look, out BoxMask? mask))
            Known[look] = mask = look.Kind == 2 ? DrawShadow(look) : DrawShape(look);
        return mask;
    }

    private static BoxMask DrawShape(Look look)
    {
        // Two clear pixels round the shape smooth its edges wherever it is turned or moved to.
        int side = 2 * (Math.Max((int)Math.Max(look.Radius, MathF.Ceiling(look.Size)), 1) + 1);
        SKRect area = new(1, 1, side - 1, side - 1);
        return new(Atlas.Add("box", side, side, canvas =>
        {
            using SKPaint white = new() { Color = SKColors.White, IsAntialias = true };
            using SKRoundRect outer = new(area, look.Radius);
            if (look.Kind == 3)
                outer.SetRectRadii(area, [outer.Radii[0], default, outer.Radii[2], default]);
            if (look.Kind != 1)
            {
                canvas.DrawRoundRect(outer, white);
                return;
            }
            area.Inflate(-look.Size, -look.Size);
            using SKRoundRect inner = new(area, Math.Max(look.Radius - look.Size, 0));
            canvas.DrawRoundRectDifference(outer, inner, white);
        }), 1, 1);
    }

    private static BoxMask DrawShadow(Look look)
    {
        int reach = Reach(look.Size), marginX = reach + (int)MathF.Ceiling(MathF.Abs(look.X)), marginY = reach + (int)MathF.Ceiling(MathF.Abs(look.Y));
        SKRect area = SKRect.Create(marginX, marginY, look.Width, look.Height);
        return new(Atlas.Add("shadow", look.Width + 2 * marginX, look.Height + 2 * marginY, canvas =>
        {
            using SKPaint white = new() { Color = SKColors.White, IsAntialias = true };
            using SKRoundRect box = new(area, look.Radius);
            canvas.ClipRoundRect(box, SKClipOperation.Difference, antialias: true);
            if (look.Size > 0)
                white.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, look.Size / 2);
            canvas.Translate(look.X, look.Y);
            canvas.DrawRoundRect(box, white);
        }), marginX, marginY);
    }
}
