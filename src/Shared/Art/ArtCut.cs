using System.Globalization;

namespace Lumora.Art;

/// <summary>Gives drawn pictures round corners.</summary>
public static class ArtCut
{
    /// <param name="svg">The drawing; its view box begins at 0, 0.</param>
    /// <param name="width">Of the view box.</param>
    /// <param name="height">Of the view box.</param>
    /// <param name="radius">In units of the view box.</param>
    public static string Round(string svg, float width, float height, float radius)
    {
        int body = svg.IndexOf('>') + 1, end = svg.LastIndexOf("</svg>", StringComparison.Ordinal);
        return $"""{svg[..body]}<clipPath id="corners"><rect width="{width}" height="{height}" rx="{radius}"/></clipPath>"""
            + $"""<g clip-path="url(#corners)">{svg[body..end]}</g></svg>""";
    }
}
