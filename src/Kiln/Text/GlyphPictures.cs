using SkiaSharp;

namespace Kiln;

/// <summary>A glyph at one sharpness; all lengths are in window pixels.</summary>
/// <param name="Size">In sixteenths.</param>
/// <param name="Shift">How far it stands to the right of a whole pixel, in quarters.</param>
/// <param name="Outline">Width added all round, in sixteenths.</param>
/// <param name="Blur">As style sheets count it, in sixteenths.</param>
internal readonly record struct GlyphLook(Glyph Glyph, bool IsItalic, int Size, int Shift, int Outline, int Blur);

/// <param name="Texture">Null for a blank.</param>
/// <param name="Left">From the glyph's origin on the base line, in window pixels.</param>
/// <param name="Top">From the base line down: mostly below 0.</param>
internal readonly record struct GlyphPicture(Texture? Texture, Rect Uv, float Left, float Top, float Width, float Height);

/// <summary>Glyphs in the atlas, drawn when a text first needs them.</summary>
internal static class GlyphPictures
{
    private const string SpriteName = "Glyph";

    /// <summary>A wide blur has no detail: it is drawn smaller, as if this were its width.</summary>
    private const float WidestBlur = 8f;

    private static readonly Dictionary<GlyphLook, GlyphPicture> Known = [];
    private static int version = -1;

    public static GlyphPicture Get(in GlyphLook look)
    {
        if (version != Atlas.Version)
        {
            Known.Clear();
            version = Atlas.Version;
        }
        if (!Known.TryGetValue(look, out GlyphPicture picture))
            Known[look] = picture = Draw(look);
        return picture;
    }

    private static GlyphPicture Draw(in GlyphLook look)
    {
        float outline = look.Outline / 16f, blur = look.Blur / 16f, zoom = blur > WidestBlur ? WidestBlur / blur : 1f;
        using SKFont font = look.Glyph.Face.AtSize(look.Size / 16f, look.IsItalic);
        ushort[] id = [look.Glyph.Id];
        using SKPath? path = font.GetGlyphPath(id[0]);
        SKRect box = path?.Bounds ?? default;
        if (box.IsEmpty)
        {
            // Emoji are pictures and have no outline.
            font.GetGlyphWidths(id, out SKRect[] bounds);
            box = bounds[0];
        }
        if (box.IsEmpty)
            return default;

        // One clear pixel all round: scaled drawing fades the edge into it.
        box.Inflate(outline + blur + 1 / zoom, outline + blur + 1 / zoom);
        int left = (int)MathF.Floor(box.Left * zoom), top = (int)MathF.Floor(box.Top * zoom);
        int width = (int)MathF.Ceiling(box.Right * zoom) + 1 - left, height = (int)MathF.Ceiling(box.Bottom * zoom) - top;
        float shift = look.Shift / 4f;

        Sprite sprite = Atlas.Add(SpriteName, width, height, canvas =>
        {
            canvas.Translate(-left, -top);
            canvas.Scale(zoom);
            using SKPaint paint = new() { Color = SKColors.White, IsAntialias = true };
            if (outline > 0)
                (paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (SKPaintStyle.StrokeAndFill, outline * 2, SKStrokeJoin.Round);
            if (blur > 0)
                paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);
            canvas.Translate(shift, 0);
            if (path is { IsEmpty: false })
            {
                // Drawn as text it would be made heavier, for dark writing on light ground.
                canvas.DrawPath(path, paint);
                return;
            }
            using SKTextBlobBuilder builder = new();
            builder.AddRun(id, font);
            using SKTextBlob? blob = builder.Build();
            canvas.DrawText(blob, 0, 0, paint);
        });
        return new(sprite.Texture, sprite.Uv, left / zoom, top / zoom, width / zoom, height / zoom);
    }
}
