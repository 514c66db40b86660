using System.Numerics;

namespace Kiln;

/// <summary>A sprite in the rectangle; without a sprite a plain area.</summary>
public class Image : Graphic
{
    public Sprite? Sprite;

    public ImageMode Mode;

    public float FillAmount = 1f;

    public Side FillFrom;

    /// <summary>Fits the whole sprite into the rectangle instead of stretching it.</summary>
    public bool KeepsAspect;

    /// <summary>Fills the rectangle without stretching the sprite: what is too much at two of its sides is left out.</summary>
    public bool Covers;

    /// <summary>Radius of the corners of a simple image; a large one makes a round picture.</summary>
    public float Radius;

    /// <summary>Adds light instead of covering.</summary>
    public bool Additive;

    /// <summary>Touches fall through the object where the sprite is clearer than this.</summary>
    public float TouchAlpha;

    public override Vector2 PreferredSize => Sprite?.NativeSize ?? Vector2.Zero;

    /// <summary>Gives the rectangle the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (Sprite is not null)
            CanvasNode?.SetSize(Sprite.NativeSize);
    }

    protected internal override void Draw(Painter painter, Color tint)
    {
        if (IsOutOfSight(painter))
            return;
        Rect area = CanvasNode!.Rect;
        if (KeepsAspect && Sprite is not null)
            area = FitInto(area, Sprite.NativeSize);
        Sprite? shown = Sprite?.At(area.Size);
        Texture? texture = shown?.Texture;
        Rect uv = shown?.Uv ?? default;
        if (Covers && Sprite is not null)
            uv = MiddleOf(uv, area.Size / Sprite.NativeSize);
        if (Mode == ImageMode.Filled)
            (area, uv) = (Cut(area, FillFrom, FillAmount), Cut(uv, OnTexture(FillFrom), FillAmount));

        if (Mode == ImageMode.Sliced && Sprite is { Border: var border } && border != Vector4.Zero)
            DrawSliced(painter, Sprite, area, Painter.Premultiply(tint, Blending));
        else if (Mode == ImageMode.Tiled && Sprite is { NativeSize: { X: > 0, Y: > 0 } })
            DrawTiled(painter, Sprite, area, tint);
        else if (Radius > 0)
            RoundPicture.Draw(painter, texture, area, uv, Painter.Premultiply(tint, Blending), CanvasNode.LocalToWorld, Radius);
        else
            painter.Quad(texture, area, uv, tint, CanvasNode.LocalToWorld, Blending);
    }

    /// <summary>The sprite, stretched over the rectangle, takes a touch at that point of world space.</summary>
    internal bool IsSolidAt(Vector2 point)
    {
        Rect area = CanvasNode!.Rect;
        if (TouchAlpha <= 0 || Sprite?.At(area.Size) is not { } shown)
            return true;
        Vector3 local = Node.ToLocal(new(point, 0));
        Rect pixels = shown.Pixels;
        int x = (int)(pixels.X + Math.Clamp((local.X - area.X) / area.Width, 0, 1) * (pixels.Width - 1));
        int y = (int)(pixels.Y + Math.Clamp((area.YMax - local.Y) / area.Height, 0, 1) * (pixels.Height - 1));
        return shown.Texture.Pixels[(y * shown.Texture.Width + x) * 4 + 3] >= TouchAlpha * 255;
    }

    private Blend Blending => Additive ? Blend.Additive : Blend.Alpha;

    private void DrawSliced(Painter painter, Sprite sprite, in Rect area, Vector4 tint)
    {
        Rect uv = sprite.Uv;
        Vector4 border = sprite.Border,
            pixel = new(1f / sprite.Texture.Width, 1f / sprite.Texture.Height, 1f / sprite.Texture.Width, 1f / sprite.Texture.Height);
        Vector4 width = border * sprite.UnitsPerPixel, part = border * pixel;
        // A rectangle smaller than both its borders shrinks them alike.
        float shrink = Math.Min(1, Math.Min(area.Width / Math.Max(width.X + width.Z, 1e-3f), area.Height / Math.Max(width.Y + width.W, 1e-3f)));
        width *= shrink;

        ReadOnlySpan<float> x = [area.XMin, area.XMin + width.X, area.XMax - width.Z, area.XMax];
        ReadOnlySpan<float> y = [area.YMax, area.YMax - width.Y, area.YMin + width.W, area.YMin];
        ReadOnlySpan<float> u = [uv.XMin, uv.XMin + part.X, uv.XMax - part.Z, uv.XMax];
        ReadOnlySpan<float> v = [uv.YMin, uv.YMin + part.Y, uv.YMax - part.W, uv.YMax];
        Matrix4x4 toWorld = CanvasNode!.LocalToWorld;
        Span<Vertex> corners = Grid.Add(painter, sprite.Texture, 4, 4);
        for (int i = 0; i < corners.Length; i++)
            corners[i] = new(Vector2.Transform(new(x[i % 4], y[i / 4]), toWorld), tint, new(u[i % 4], v[i / 4]));
    }

    private void DrawTiled(Painter painter, Sprite sprite, in Rect area, Color tint)
    {
        Vector2 tile = sprite.NativeSize;
        Matrix4x4 toWorld = CanvasNode!.LocalToWorld;
        for (float top = area.YMax; top > area.YMin; top -= tile.Y)
            for (float left = area.XMin; left < area.XMax; left += tile.X)
            {
                Rect place = new(left, top - tile.Y, tile.X, tile.Y), uv = sprite.Uv;
                float across = Math.Min(1, (area.XMax - left) / tile.X), down = Math.Min(1, (top - area.YMin) / tile.Y);
                painter.Quad(sprite.Texture, Cut(Cut(place, Side.Left, across), Side.Top, down), new(uv.X, uv.Y, uv.Width * across, uv.Height * down), tint,
                    toWorld, Blending);
            }
    }

    private static Rect FitInto(in Rect area, Vector2 size)
    {
        if (size.X <= 0 || size.Y <= 0)
            return area;
        size *= Math.Min(area.Width / size.X, area.Height / size.Y);
        Vector2 corner = area.Center - size / 2;
        return new(corner.X, corner.Y, size.X, size.Y);
    }

    /// <summary>The part of a picture that is left when it has grown to cover a rectangle of these shares of its size.</summary>
    private static Rect MiddleOf(in Rect uv, Vector2 shares)
    {
        Vector2 size = uv.Size * (shares / Math.Max(shares.X, shares.Y)), corner = uv.Center - size / 2;
        return new(corner.X, corner.Y, size.X, size.Y);
    }

    private static Rect Cut(in Rect area, Side from, float amount)
    {
        amount = Math.Clamp(amount, 0, 1);
        return from switch
        {
            Side.Left => area with { Width = area.Width * amount },
            Side.Right => new(area.XMax - area.Width * amount, area.Y, area.Width * amount, area.Height),
            Side.Bottom => area with { Height = area.Height * amount },
            _ => new(area.X, area.YMax - area.Height * amount, area.Width, area.Height * amount),
        };
    }

    /// <summary>Textures count their rows from the top.</summary>
    private static Side OnTexture(Side side) => side switch { Side.Top => Side.Bottom, Side.Bottom => Side.Top, _ => side };
}
