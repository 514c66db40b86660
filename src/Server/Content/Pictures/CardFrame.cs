using Lumora.Art;

namespace Lumora.Server;

/// <summary>The frame of a card: its colour and letter tell the grade, its ornament the kind of set.</summary>
public static class CardFrame
{
    private static readonly string[][] Colours = [["#9AA4B8"], ["#4FC38A"], ["#4B9BFF"], ["#C86BFF"], ["#FFC94D", "#FF6BD6", "#6BD6FF"]];

    /// <summary>Null for what is no grade.</summary>
    public static Drawing? Draw(int type, CardGrade grade, int pixels)
    {
        if (grade is < CardGrade.C or > CardGrade.R)
            return null;
        bool isHighest = grade == CardGrade.R;
        float line = pixels > 300 ? 5 : 6;
        SvgText svg = new();
        string colour = Colours[(int)grade] is [var plain] ? plain : svg.Gradient(Colours[(int)grade], 0, 0, 1, 1, stops: [0, 0.45f, 1]);
        string id = svg.NewId();
        svg.Add($"<clipPath id=\"{id}\"><rect width=\"200\" height=\"284\" rx=\"{CardArt.Radius}\"/></clipPath><g clip-path=\"url(#{id})\">");
        // Stars and level stand on it.
        svg.Add($"<linearGradient id=\"shade\" x1=\"0\" y1=\"0\" x2=\"0\" y2=\"1\"><stop offset=\"0\" stop-color=\"#0A0820\" stop-opacity=\"0\"/><stop offset=\"1\" stop-color=\"#0A0820\" stop-opacity=\".85\"/></linearGradient><rect y=\"153\" width=\"200\" height=\"131\" fill=\"url(#shade)\"/>");
        if (isHighest)
            svg.Add($"<rect width=\"200\" height=\"284\" rx=\"{CardArt.Radius}\" fill=\"none\" stroke=\"{colour}\" stroke-width=\"28\" opacity=\".28\"/>");
        Ornament(svg, type, colour, line);
        svg.Add($"<rect x=\"{line / 2}\" y=\"{line / 2}\" width=\"{200 - line}\" height=\"{284 - line}\" rx=\"{CardArt.Radius - line / 2}\" fill=\"none\" stroke=\"{colour}\" stroke-width=\"{line}\"/>");
        svg.Path("M0 0H54V32A22 22 0 0 1 32 54H0Z", isHighest ? svg.Gradient(["#FFC94D", "#FF8FB0"], 0, 0, 1, 1) : colour);
        (string letter, float width) = Lettering.Outline(grade.ToString(), 36);
        svg.Add($"<path transform=\"translate({27 - width / 2} 40)\" d=\"{letter}\" fill=\"{(isHighest ? "#3A1450" : "#fff")}\"/></g>");
        return CardArt.Of(svg.ToSvg("0 0 200 284"), pixels);
    }

    private static void Ornament(SvgText svg, int type, string colour, float line)
    {
        float inner = line + 5;
        if (type >= 1)
            svg.Add($"<rect x=\"{inner}\" y=\"{inner}\" width=\"{200 - 2 * inner}\" height=\"{284 - 2 * inner}\" rx=\"{CardArt.Radius - inner}\" fill=\"none\" stroke=\"#fff\" stroke-width=\"1.4\" opacity=\".55\"/>");
        if (type == 2)
            foreach ((int x, int y, int r) in (ReadOnlySpan<(int, int, int)>)[(180, 22, 17), (22, 262, 17), (180, 262, 17), (164, 40, 7), (38, 246, 7), (164, 246, 7)])
                svg.Path(ArtistPicture.Glint(x, y, r), "#fff", $"stroke=\"{colour}\" stroke-width=\"1.5\"");
    }
}
