using Lumora.Art;

namespace Lumora.Server;

/// <summary>Icons on a ground of their own.</summary>
public static class BadgeArt
{
    private static readonly Dictionary<string, string[]> Grounds = new()
    {
        ["gold"] = ["#FFD98A", "#FF9A3D"],
        ["violet"] = ["#B892FF", "#6A35F0"],
        ["rose"] = ["#FF9CCB", "#FF3D8E"],
        ["cyan"] = ["#7DF0FF", "#3B7BFF"],
        ["mint"] = ["#B6FFDC", "#1FA870"],
    };

    private static readonly string[] Grades = ["#9AA4B8", "#4FC38A", "#4B9BFF", "#C86BFF", "#FFC94D"];

    /// <summary>The light and the dark one. Null for an unknown ground.</summary>
    public static string[]? TonesOf(string ground) => Grounds.GetValueOrDefault(ground);

    /// <summary>A small rounded plate. Null for an unknown icon or ground.</summary>
    public static Drawing? Draw(string icon, string ground)
    {
        if (ArtFile.Read("icons", icon) is not { } mark || !Grounds.TryGetValue(ground, out string[]? tones))
            return null;
        SvgText svg = new();
        svg.Add($"<rect width=\"48\" height=\"48\" rx=\"14\" fill=\"{svg.Gradient(tones, 0, 0, 0, 1)}\"/>").Add(ArtFile.Part(mark, 8, 8, 32));
        return new(svg.ToSvg("0 0 48 48"), 120, 120);
    }

    /// <summary>What lies behind goods in the shop: light on a colour that darkens downwards. Null for an unknown ground.</summary>
    public static Drawing? Tile(string ground)
    {
        if (!Grounds.TryGetValue(ground, out string[]? tones))
            return null;
        SvgText svg = new();
        svg.Add($"<rect width=\"240\" height=\"240\" fill=\"{svg.Gradient([tones[1], "#1B1640"], 0, 0, 0.2f, 1)}\"/>");
        for (int i = 0; i < 12; i++)
            svg.Path("M120 110L350 80V140Z", tones[0], $"opacity=\".12\" transform=\"rotate({i * 30} 120 110)\"");
        return new(svg.Add($"<circle cx=\"120\" cy=\"110\" r=\"70\" fill=\"{tones[0]}\" opacity=\".25\"/>").ToSvg("0 0 240 240"), 360, 360);
    }

    /// <summary>The same for the player's own shop: lying, with rays from what stands at the left. Null for an unknown ground.</summary>
    public static Drawing? WideTile(string ground)
    {
        if (!Grounds.TryGetValue(ground, out string[]? tones))
            return null;
        SvgText svg = new();
        svg.Add($"<rect width=\"309\" height=\"200\" fill=\"{svg.Gradient([tones[1], "#2A1870"], 0, 0, 1, 1)}\"/>");
        string ray = svg.Gradient(["#FFFFFF", "#FFFFFF00"], 0, 0, 1, 0);
        for (int i = 0; i < 14; i++)
            svg.Path("M74 100L380 68V132Z", ray, $"opacity=\".22\" transform=\"rotate({i * 360 / 14f:0.#} 74 100)\"");
        return new(svg.Add($"<circle cx=\"74\" cy=\"100\" r=\"74\" fill=\"{tones[0]}\" opacity=\".2\"/>").ToSvg("0 0 309 200"), 618, 400);
    }

    /// <summary>A ticket that becomes a card of that grade. Null for an unknown icon, and for what is no grade.</summary>
    public static Drawing? Ticket(string icon, CardGrade grade)
    {
        if (ArtFile.Read("icons", icon) is not { } mark || grade is < CardGrade.C or > CardGrade.R)
            return null;
        SvgText svg = new();
        string colour = Grades[(int)grade];
        svg.Path("M12 0H188A12 12 0 0 1 200 12V46A14 14 0 0 0 200 74V108A12 12 0 0 1 188 120H12A12 12 0 0 1 0 108V74A14 14 0 0 0 0 46V12A12 12 0 0 1 12 0Z",
            svg.Gradient(["#FFFFFF", colour], 0, 0, 1, 1, stops: [0, 0.7f]));
        svg.Path("M134 12V108", "none", "stroke=\"#2A1870\" stroke-opacity=\".4\" stroke-width=\"2.5\" stroke-dasharray=\"5 6\"");
        svg.Add("<rect x=\"20\" y=\"16\" width=\"88\" height=\"88\" rx=\"20\" fill=\"#2A1870\"/>").Add(ArtFile.Part(mark, 32, 28, 64));
        (string letter, float width) = Lettering.Outline(grade.ToString(), 56);
        svg.Add($"<path transform=\"translate({167 - width / 2} 80)\" d=\"{letter}\" fill=\"#2A1870\"/>");
        return new(svg.ToSvg("0 0 200 120"), 300, 180);
    }
}
