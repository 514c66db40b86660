using System.Numerics;

namespace Kiln;

/// <summary>The pictures of a text's characters in their places, ready to be drawn frame after frame.</summary>
internal sealed class TextMesh
{
    /// <summary>Large letters need no places between pixels.</summary>
    private const float LargestShifted = 48f;

    private readonly record struct Quad(Rect Uv, Rect Place, Color? Color);

    private readonly List<Quad> quads = [];
    private readonly List<(Texture Texture, int Count)> runs = [];
    private Vertex[] corners = [];
    private int version = -1;

    // What the corners were worked out for.
    private bool isReady;
    private Color lastTint;
    private Vector2 lastOffset;
    private Matrix4x4 lastPlace;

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
        isReady = false;
        quads.Clear();
        runs.Clear();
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
                GlyphPicture picture = GlyphPictures.Get(new(it.Glyph, it.Style.IsItalic, Sixteenths(it.Style.Size * pixels), shift,
                    Sixteenths(outline * pixels), Sixteenths(blur * pixels)));
                if (picture.Texture is null)
                    continue;
                Rect box = new(origin.X + picture.Left / pixels, origin.Y - (picture.Top + picture.Height) / pixels, picture.Width / pixels,
                    picture.Height / pixels);
                quads.Add(new(picture.Uv, box, it.Style.Color));
                if (runs.Count > 0 && runs[^1].Texture == picture.Texture)
                    runs[^1] = (picture.Texture, runs[^1].Count + 1);
                else
                    runs.Add((picture.Texture, 1));
            }
        }
    }

    /// <param name="ownColors">Let tags choose the colour; their letters are as transparent as the others.</param>
    public void Draw(Painter painter, Color tint, in Matrix4x4 toWorld, bool ownColors, Vector2 offset = default)
    {
        if (!isReady || tint != lastTint || offset != lastOffset || toWorld != lastPlace)
        {
            (isReady, lastTint, lastOffset, lastPlace) = (true, tint, offset, toWorld);
            Place(ownColors);
        }
        int first = 0;
        foreach ((Texture texture, int count) in runs)
        {
            corners.AsSpan(first * 4, count * 4).CopyTo(painter.AddQuads(texture, count));
            first += count;
        }
    }

    /// <summary>Works out the corners, which stay as they are while the text neither moves nor fades.</summary>
    private void Place(bool ownColors)
    {
        if (corners.Length < quads.Count * 4)
            corners = new Vertex[Math.Max(quads.Count * 4, corners.Length * 2)];
        Vector4 plain = Painter.Premultiply(lastTint);
        for (int i = 0; i < quads.Count; i++)
        {
            Quad quad = quads[i];
            Vector4 color = ownColors && quad.Color is { } own ? Painter.Premultiply(own.WithAlpha(own.A * lastTint.A)) : plain;
            Vector2 min = quad.Place.Min + lastOffset, max = quad.Place.Max + lastOffset;
            Rect uv = quad.Uv;
            corners[i * 4] = new(ToWorld(min.X, min.Y), color, new(uv.XMin, uv.YMax));
            corners[i * 4 + 1] = new(ToWorld(min.X, max.Y), color, new(uv.XMin, uv.YMin));
            corners[i * 4 + 2] = new(ToWorld(max.X, max.Y), color, new(uv.XMax, uv.YMin));
            corners[i * 4 + 3] = new(ToWorld(max.X, min.Y), color, new(uv.XMax, uv.YMax));
        }
    }

    /// <summary>Has a letter drawn for every place between pixels that <see cref="Build"/> may give it.</summary>
    public static void Prepare(Glyph glyph, float size, float pixels, float outline = 0, float blur = 0)
    {
        for (int shift = 0; shift < (size * pixels <= LargestShifted ? 4 : 1); shift++)
            GlyphPictures.Get(new(glyph, IsItalic: false, Sixteenths(size * pixels), shift, Sixteenths(outline * pixels), Sixteenths(blur * pixels)));
    }

    private static int Sixteenths(float pixels) => (int)MathF.Round(pixels * 16f);

    /// <summary>Moves a point to where the window has a pixel border: upright to a whole one, sideways to a quarter.</summary>
    private static Vector2 OnPixels(Vector2 point, in Matrix4x4 place, bool quarters, out int shift)
    {
        float scale = ScreenInfo.PixelScale;
        Vector2 half = ScreenInfo.Size / 2;
        float x = (point.X * place.M11 + place.M41 + half.X) * scale, y = (half.Y - point.Y * place.M22 - place.M42) * scale;
        float wanted = quarters ? MathF.Floor(x * 4f + 0.5f) / 4f : MathF.Floor(x + 0.5f), whole = MathF.Floor(wanted);
        shift = (int)((wanted - whole) * 4f);
        return new((whole / scale - half.X - place.M41) / place.M11, (half.Y - MathF.Floor(y + 0.5f) / scale - place.M42) / place.M22);
    }

    private Vector2 ToWorld(float x, float y)
        => new(x * lastPlace.M11 + y * lastPlace.M21 + lastPlace.M41, x * lastPlace.M12 + y * lastPlace.M22 + lastPlace.M42);
}
