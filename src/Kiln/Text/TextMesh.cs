using System.Numerics;

namespace Kiln;

/// <summary>The pictures of a text's characters in their places, ready to be drawn frame after frame.</summary>
internal sealed class TextMesh
{
    /// <summary>Large letters need no places between pixels.</summary>
    private const float LargestShifted = 48f;

    private readonly record struct Quad(Texture Texture, Rect Uv, Rect Place, Color? Color);

    private readonly List<Quad> quads = [];
    private int version = -1;

    /// <summary>The atlas has not moved its pictures since.</summary>
    public bool IsValid => version == Atlas.Version;

    /// <param name="layout">The text.</param>
    /// <param name="rect">Where it stands, in the node's own space.</param>
    /// <param name="align">Place within the rectangle, 0 to 1 from its upper left.</param>
    /// <param name="pixels">Window pixels for one unit of that space.</param>
    /// <param name="place">The node's matrix when every character is to stand on whole pixels; none while it moves or lies askew.</param>
    /// <param name="outline">Width that the letters are to be thicker all round, in logical pixels.</param>
    /// <param name="blur">In logical pixels.</param>
    public void Build(TextLayout layout, in Rect rect, Vector2 align, float pixels, Matrix4x4? place, float outline = 0, float blur = 0)
    {
        version = Atlas.Version;
        quads.Clear();
        float top = rect.YMax - (rect.Height - layout.Height) * align.Y;
        foreach (TextLine line in layout.Lines)
        {
            float start = rect.XMin + (rect.Width - line.Width) * align.X, baseline = top - line.Baseline;
            for (int i = line.FirstGlyph; i < line.FirstGlyph + line.GlyphCount; i++)
            {
                PlacedGlyph it = layout.Glyphs[i];
                if (it.IsBlank)
                    continue;
                Vector2 origin = new(start + it.X, baseline);
                int shift = 0;
                if (place is { } matrix)
                    origin = OnPixels(origin, matrix, it.Style.Size * pixels <= LargestShifted, out shift);
                GlyphPicture picture = GlyphPictures.Get(new(it.Glyph, it.Style.IsItalic, Sixteenths(it.Style.Size * pixels), shift, Sixteenths(outline * pixels), Sixteenths(blur * pixels)));
                if (picture.Texture is null)
                    continue;
                Rect box = new(origin.X + picture.Left / pixels, origin.Y - (picture.Top + picture.Height) / pixels, picture.Width / pixels, picture.Height / pixels);
                quads.Add(new(picture.Texture, picture.Uv, box, it.Style.Color));
            }
        }
    }

    /// <param name="ownColors">Let tags choose the colour; their letters are as transparent as the others.</param>
    public void Draw(Painter painter, Color tint, in Matrix4x4 toWorld, bool ownColors, Vector2 offset = default)
    {
        Vector4 plain = Painter.Premultiply(tint);
        for (int first = 0, end; first < quads.Count; first = end)
        {
            Texture texture = quads[first].Texture;
            for (end = first + 1; end < quads.Count && quads[end].Texture == texture; end++) { }
            Span<Vertex> corners = painter.AddQuads(texture, end - first);
            for (int i = first; i < end; i++)
            {
                Quad quad = quads[i];
                Vector4 color = ownColors && quad.Color is { } own ? Painter.Premultiply(own.WithAlpha(own.A * tint.A)) : plain;
                Vector2 min = quad.Place.Min + offset, max = quad.Place.Max + offset;
                Rect uv = quad.Uv;
                int corner = (i - first) * 4;
                corners[corner] = new(ToWorld(min.X, min.Y, toWorld), color, new(uv.XMin, uv.YMax));
                corners[corner + 1] = new(ToWorld(min.X, max.Y, toWorld), color, new(uv.XMin, uv.YMin));
                corners[corner + 2] = new(ToWorld(max.X, max.Y, toWorld), color, new(uv.XMax, uv.YMin));
                corners[corner + 3] = new(ToWorld(max.X, min.Y, toWorld), color, new(uv.XMax, uv.YMax));
            }
        }
    }

    private static int Sixteenths(float pixels) => (int)MathF.Round(pixels * 16f);

    /// <summary>Moves a point to where the window has a pixel border: upright to a whole one, sideways to a quarter.</summary>
    private static Vector2 OnPixels(Vector2 point, in Matrix4x4 place, bool quarters, out int shift)
    {
        float scale = ScreenInfo.PixelScale;
        Vector2 corner = ScreenInfo.Viewport.Min;
        float x = corner.X + (point.X * place.M11 + place.M41 + ScreenInfo.Width / 2f) * scale;
        float y = corner.Y + (ScreenInfo.Height / 2f - point.Y * place.M22 - place.M42) * scale;
        float wanted = quarters ? MathF.Floor(x * 4f + 0.5f) / 4f : MathF.Floor(x + 0.5f), whole = MathF.Floor(wanted);
        shift = (int)((wanted - whole) * 4f);
        return new(((whole - corner.X) / scale - ScreenInfo.Width / 2f - place.M41) / place.M11,
            (ScreenInfo.Height / 2f - (MathF.Floor(y + 0.5f) - corner.Y) / scale - place.M42) / place.M22);
    }

    private static Vector2 ToWorld(float x, float y, in Matrix4x4 m) => new(x * m.M11 + y * m.M21 + m.M41, x * m.M12 + y * m.M22 + m.M42);
}
