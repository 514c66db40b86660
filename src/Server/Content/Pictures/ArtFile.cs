using System.Text.RegularExpressions;

namespace Lumora.Server;

/// <summary>Drawings that lie below "assets/art".</summary>
public static partial class ArtFile
{
    /// <summary>Null when there is no such drawing.</summary>
    public static Drawing? Draw(string folder, string name, int width, int? height = null) =>
        Read(folder, name) is { } svg ? new(svg, width, height ?? width) : null;

    /// <summary>Null when there is no such drawing.</summary>
    public static string? Read(string folder, string name)
    {
        string file = Path.Combine(AppFolders.Assets, "art", folder, name + ".svg");
        return name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '-') && File.Exists(file) ? File.ReadAllText(file) : null;
    }

    /// <summary>A drawing as a part of another: its view box, brought to that width, begins at that place.</summary>
    /// <param name="svg">The drawing.</param>
    /// <param name="x">Its left edge.</param>
    /// <param name="y">Its upper edge.</param>
    /// <param name="width">Of its view box.</param>
    /// <param name="owner">Tells it from others at the same place.</param>
    public static string Part(string svg, float x, float y, float width, string? owner = null)
    {
        int start = svg.IndexOf("<svg", StringComparison.Ordinal) + "<svg".Length, end = svg.LastIndexOf("</svg>", StringComparison.Ordinal);
        float scale = width / float.Parse(ViewBoxWidth().Match(svg).Groups[1].ValueSpan, CultureInfo.InvariantCulture);
        // The names within a drawing are its own.
        owner = $"p{owner ?? $"{x}-{y}"}-";
        string inside = svg[start..end].Replace(" id=\"", $" id=\"{owner}").Replace("url(#", $"url(#{owner}");
        return $"<g transform=\"translate({x} {y}) scale({scale})\"><g{inside}</g></g>";
    }

    [GeneratedRegex("viewBox=\"0 0 ([0-9.]+) ")]
    private static partial Regex ViewBoxWidth();
}
