using Lumora.Art;

namespace Lumora.Server;

/// <summary>Closed packs of cards, 200 x 280 units.</summary>
public static class PackArt
{
    /// <summary>Three tones of the foil, from upper left to lower right.</summary>
    private static readonly Dictionary<string, string[]> Foils = new()
    {
        ["standard"] = ["#9CF3FF", "#4B9BFF", "#3B4BE0"],
        ["premium"] = ["#FFE08A", "#FF6BD6", "#5AB8FF"],
        ["special"] = ["#D9B8FF", "#8B5CFF", "#4A1FB8"],
        ["group"] = ["#D9FFEC", "#41D98D", "#0F7A6C"],
        ["year"] = ["#FFF0B8", "#FFC94D", "#F0562E"],
    };

    /// <summary>Null for an unknown foil.</summary>
    /// <param name="foil">What it is made of.</param>
    /// <param name="inner">What is seen on it: "ring", the game's own sign, for cards of all groups; an emblem's name; or an artist and a card.</param>
    /// <param name="cards">How many it holds; 0 says nothing.</param>
    public static Drawing? Draw(string foil, string[] inner, int cards)
    {
        if (!Foils.TryGetValue(foil, out string[]? tones) || Inner(inner) is not { } picture)
            return null;
        SvgText svg = new();
        string fill = svg.Gradient(tones, 0, 0, 1, 1, stops: [0, 0.45f, 1]);
        string above = string.Concat(Enumerable.Range(0, 24).Select(static i => $"L{8 + i * 8} 3L{12 + i * 8} 8"));
        string below = string.Concat(Enumerable.Range(0, 24).Select(static i => $"L{192 - i * 8} 277L{188 - i * 8} 272"));
        svg.Add($"<clipPath id=\"foil\"><path d=\"M4 8{above}V272{below}Z\"/></clipPath><clipPath id=\"window\"><path d=\"M0 34H200V246H0Z\"/></clipPath>");
        svg.Add($"<g clip-path=\"url(#foil)\"><rect width=\"200\" height=\"280\" fill=\"{fill}\"/>");
        svg.Add("<g clip-path=\"url(#window)\">").Add(picture).Add("</g>");
        svg.Add($"<rect y=\"150\" width=\"200\" height=\"96\" fill=\"{svg.Fade("#0A0820", 0, 0, 0, 1, (0, 0), (1, 0.8f))}\"/>");
        string crimps = string.Concat(Enumerable.Range(0, 27).Select(static i => $"M{8 + i * 7} 8v20M{8 + i * 7} 252v20"));
        svg.Path(crimps, "none", "stroke=\"#fff\" stroke-opacity=\".34\" stroke-width=\"2.5\"")
            .Path("M0 34H200M0 246H200", "none", "stroke=\"#fff\" stroke-opacity=\".8\" stroke-width=\"2\"");
        svg.Path("M-20 210L150 -20H196L26 300Z", "#fff", "opacity=\".13\"");
        if (cards > 0)
        {
            (string path, float width) = Lettering.Outline($"×{cards}", 46);
            svg.Add($"<path transform=\"translate({100 - width / 2} 232)\" d=\"{path}\" fill=\"#fff\"/>");
        }
        return new(svg.Add("</g>").ToSvg("0 0 200 280"), 300, 420);
    }

    private static string? Inner(string[] words) => words switch
    {
        ["ring"] => ArtFile.Read("cards", "ring") is { } svg ? ArtFile.Part(svg, 0, 34, 200) : null,
        [var emblem] => ArtFile.Read("emblems", emblem) is { } svg ? ArtFile.Part(svg, 40, 64, 120) : null,
        [var artist, var card] when int.TryParse(artist, out int who) && int.TryParse(card, out int which) =>
            ArtFile.Part(ArtistPicture.Card(ArtistLook.Of(who, which)), 0, 20, 200),
        _ => null,
    };
}
