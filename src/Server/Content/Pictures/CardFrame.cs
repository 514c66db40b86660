using Lumora.Art;

namespace Lumora.Server;

/// <summary>What a kind of set adds to the frame that the game draws round a card: lines and stars, and a shine within the highest grade.</summary>
public static class CardFrame
{
    private static readonly string[] Colours = ["#9AA4B8", "#4FC38A", "#4B9BFF", "#C86BFF", "#FF6BD6"];

    /// <summary>Null for what is no grade.</summary>
    public static Drawing? Draw(int type, CardGrade grade, int pixels)
    {
        if (grade is < CardGrade.C or > CardGrade.R)
            return null;
        SvgText svg = new();
        if (grade == CardGrade.R)
        {
            // Wider ones over each other let it fade: a single one would stand as a box before the picture.
            string shine = svg.Gradient(["#FFC94D", "#FF6BD6", "#6BD6FF"], 0, 0, 1, 1, stops: [0, 0.45f, 1]);
            for (int width = 6; width <= 36; width += 3)
                Line(0, shine, width, 0.04f);
        }
        if (type >= 1)
            Line(11, "#fff", 1.4f, 0.55f);
        if (type == 2)
            foreach ((int x, int y, int r) in (ReadOnlySpan<(int, int, int)>)[(180, 22, 17), (22, 262, 17), (180, 262, 17), (164, 40, 7), (38, 246, 7),
                (164, 246, 7)])
                svg.Path(ArtistPicture.Glint(x, y, r), "#fff", $"stroke=\"{Colours[(int)grade]}\" stroke-width=\"1.5\"");
        return CardArt.Of(svg.ToSvg("0 0 200 284"), pixels);

        void Line(int inside, string colour, float width, float alpha) =>
            svg.Add($"<rect x=\"{inside}\" y=\"{inside}\" width=\"{200 - 2 * inside}\" height=\"{284 - 2 * inside}\" rx=\"{CardArt.Radius - inside}\"")
                .Add($" fill=\"none\" stroke=\"{colour}\" stroke-width=\"{width}\" opacity=\"{alpha}\"/>");
    }
}
