using SkiaSharp;

namespace Kiln;

/// <summary>One of the machine's typefaces.</summary>
/// <param name="typeface">The face itself.</param>
/// <param name="isEmboldened">Stands in for a bold one that the machine does not have.</param>
internal sealed class FontFace(SKTypeface typeface, bool isEmboldened)
{
    // Advances are asked for at this size, without hinting, and scaled: text is as wide at every sharpness.
    private const float MeasuringSize = 1000f;

    private readonly SKFont measuring = Scaled(typeface, MeasuringSize, isEmboldened);

    /// <summary>Heights above and below the base line, for a size of 1.</summary>
    public (float Ascent, float Descent, float Gap) Metrics
    {
        get
        {
            SKFontMetrics metrics = measuring.Metrics;
            return (-metrics.Ascent / MeasuringSize, metrics.Descent / MeasuringSize, metrics.Leading / MeasuringSize);
        }
    }

    /// <summary>The face's own picture of a character; null when it has none.</summary>
    public Glyph? Find(int character)
    {
        ushort id = measuring.GetGlyph(character);
        return id == 0 ? null : Glyph(id);
    }

    public Glyph Glyph(ushort id) => new(this, id, measuring.GetGlyphWidths([id])[0] / MeasuringSize);

    public SKFont AtSize(float size, bool italic)
    {
        SKFont font = Scaled(typeface, size, isEmboldened);
        if (italic)
            font.SkewX = -0.25f;
        return font;
    }

    private static SKFont Scaled(SKTypeface typeface, float size, bool embolden)
        => new(typeface, size) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None, Embolden = embolden };
}
