using System.Globalization;
using System.Text;

namespace Lumora.Art;

/// <summary>Collects the text of one SVG picture.</summary>
public sealed class SvgText
{
    private readonly StringBuilder text = new();
    private int ids;

    public SvgText Add(string part)
    {
        text.Append(part);
        return this;
    }

    public string NewId() => $"i{ids++}";

    /// <summary>Defines a linear gradient; the corners are fractions of the shape, or points when <paramref name="inUserSpace"/>.</summary>
    public string Gradient(string[] colours, float x1, float y1, float x2, float y2, bool inUserSpace = false, float[]? stops = null)
    {
        string id = NewId();
        Add($"<linearGradient id=\"{id}\" x1=\"{x1}\" y1=\"{y1}\" x2=\"{x2}\" y2=\"{y2}\"{(inUserSpace ? " gradientUnits=\"userSpaceOnUse\"" : "")}>");
        for (int i = 0; i < colours.Length; i++)
            Add($"<stop offset=\"{stops?[i] ?? i / (colours.Length - 1f)}\" stop-color=\"{colours[i]}\"/>");
        Add("</linearGradient>");
        return $"url(#{id})";
    }

    /// <summary>Defines a gradient of one colour that is here more and there less to be seen.</summary>
    /// <param name="colour">Such as "#FFFFFF".</param>
    /// <param name="x1">The corners are fractions of the shape.</param>
    /// <param name="stops">From 0 to 1.</param>
    public string Fade(string colour, float x1, float y1, float x2, float y2, params ReadOnlySpan<(float At, float Alpha)> stops) =>
        Gradient("linear", $" x1=\"{x1}\" y1=\"{y1}\" x2=\"{x2}\" y2=\"{y2}\"", colour, stops);

    /// <summary>The same from the middle of the shape to its edge.</summary>
    public string Glow(string colour, params ReadOnlySpan<(float At, float Alpha)> stops) => Gradient("radial", "", colour, stops);

    private string Gradient(string kind, string place, string colour, ReadOnlySpan<(float At, float Alpha)> stops)
    {
        string id = NewId();
        Add($"<{kind}Gradient id=\"{id}\"{place}>");
        foreach ((float at, float alpha) in stops)
            Add($"<stop offset=\"{at}\" stop-color=\"{colour}\" stop-opacity=\"{alpha}\"/>");
        Add($"</{kind}Gradient>");
        return $"url(#{id})";
    }

    /// <summary>Defines an area of these shapes; the answer keeps what has it as an attribute within them.</summary>
    public string Clip(params IEnumerable<string> shapes)
    {
        string id = NewId();
        Add($"<clipPath id=\"{id}\">");
        foreach (string shape in shapes)
            Add($"<path d=\"{shape}\"/>");
        Add("</clipPath>");
        return $"clip-path=\"url(#{id})\"";
    }

    public SvgText Path(string d, string fill, string more = "") => Add($"<path d=\"{d}\" fill=\"{fill}\" {more}/>");

    public static string Number(double value) => value.ToString("0.#", CultureInfo.InvariantCulture);

    public string ToSvg(string viewBox) => $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"{viewBox}\">{text}</svg>";
}
