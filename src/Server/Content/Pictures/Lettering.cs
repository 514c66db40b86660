using Lumora.Art;
using SkiaSharp;

namespace Lumora.Server;

/// <summary>Names as pictures: outlines of letters, so that every machine shows the same.</summary>
public static class Lettering
{
    /// <summary>White letters with a soft dark edge; as wide as the name.</summary>
    /// <param name="text">The name.</param>
    /// <param name="size">Of its letters, in pixels.</param>
    public static Drawing Draw(string text, int size)
    {
        (string path, float width) = Outline(text, size);
        float edge = size / 8f, height = size * 1.4f;
        int pixels = (int)MathF.Ceiling(width + 2 * edge);
        string svg = new SvgText()
            .Add($"<g transform=\"translate({edge} {size * 1.06f})\" stroke-linejoin=\"round\">")
            .Path(path, "none", $"stroke=\"#0A0820\" stroke-width=\"{edge * 1.6f}\" opacity=\".28\"")
            .Path(path, "none", $"stroke=\"#0A0820\" stroke-width=\"{edge * 0.7f}\" opacity=\".45\"")
            .Path(path, "#fff").Add("</g>")
            .ToSvg($"0 0 {pixels} {height:0}");
        return new(svg, pixels, (int)height);
    }

    /// <summary>The letters as an SVG path that stands on the line y = 0, and their width.</summary>
    public static (string Path, float Width) Outline(string text, float size, bool isBold = true)
    {
        SKFontStyle style = isBold ? SKFontStyle.Bold : SKFontStyle.Normal;
        using SKTypeface face = Fonts.Match("ja", style) ?? SKTypeface.FromFamilyName(null);
        using SKFont font = new(face, size);
        using SKPath path = font.GetTextPath(text);
        return (path.ToSvgPathData(), font.MeasureText(text));
    }
}
