/*
 * Paints a stage as SVG around the hue of one colour, from back to front: night sky, glows, beams,
 * things in the air, crowd and a dark floor. Draw derives a second colour from the first and hands
 * both to the helpers as sky, where 0 is the theme and 1 the second light. A single Random, seeded
 * by the artist's look, passes through Motif and then Crowd. The order and number of its draws are
 * therefore part of the picture: one draw more in Motif changes the whole crowd.
 */
using Lumora.Art;
using SkiaSharp;

namespace Lumora.Server;

/// <summary>The stage of a live theme's card, in the light of the theme: behind the card that is looked at, and behind songs. 1704 x 960 units.</summary>
public static class ThemeStageArt
{
    private const int Width = 1704, Height = 960, X = 852, Y = 424;

    /// <summary>A hue between rose and violet.</summary>
    private const float House = 300;

    public static Drawing Draw(int artist, int picture, SKColor colour, int pixels)
    {
        ArtistLook look = ArtistLook.Of(artist, picture);
        // Only the hue goes into the second light and the lower sky, which bring saturation and
        // lightness of their own; the first light keeps the colour as it is.
        colour.ToHsl(out float hue, out _, out _);
        // The second light lies beside the first, towards rose and violet: all stages have something of the house.
        float second = hue + Math.Clamp((House - hue + 540) % 360 - 180, -35, 35);
        // Hue 10 moves by -35 to -25, which the added 360 turns into 335.
        string[] sky = [Hex(colour), Hex(SKColor.FromHsl((second + 360) % 360, 75, 55))];
        Random chance = new(look.Seed);
        SvgText svg = new();
        string night = svg.Gradient(["#0A0820", "#15103A", Hex(SKColor.FromHsl(hue, 50, 21))], 0, 0, 0, 1);
        svg.Add($"<rect width=\"{Width}\" height=\"{Height}\" fill=\"{night}\"/>");
        Glow(svg, X, Y + 60, 1020, 660, sky[1], 0.78f);
        Glow(svg, X, 660, 1100, 190, sky[0], 0.34f);
        // The beams form two pairs, mirrored about the middle at 852, and lean inwards. The outer
        // pair has the theme's colour, the inner one the second light.
        foreach ((int x, int toX, float width, int light) in (ReadOnlySpan<(int, int, float, int)>)[(345, 720, 150, 0), (626, 700, 90, 1), (1078, 1004, 90, 1),
            (1358, 984, 150, 0)])
            Beam(svg, x, toX, width, sky[light]);
        Motif(svg, look, chance, sky[0]);
        Crowd(svg, sky, chance);
        // Lies over the crowd, so the front rows sink into the dark. 640 and 320 add up to Height
        // and must change with it.
        svg.Add($"<rect y=\"640\" width=\"{Width}\" height=\"320\" fill=\"{svg.Fade("#0A0820", 0, 0, 0, 1, (0, 0), (0.7f, 0.7f), (1, 0.9f))}\"/>");
        return new(svg.ToSvg($"0 0 {Width} {Height}"), pixels, pixels * Height / Width);
    }

    /// <summary>
    /// Drops the alpha in the top eight bits. Six digits keep leading zeros, so red 0, green 128,
    /// blue 255 becomes #0080FF.
    /// </summary>
    private static string Hex(SKColor colour) => $"#{(uint)colour & 0xFFFFFF:X6}";

    private static void Glow(SvgText svg, int x, int y, int across, int down, string colour, float alpha) => svg.Add(
        $"<ellipse cx=\"{x}\" cy=\"{y}\" rx=\"{across}\" ry=\"{down}\" fill=\"{svg.Glow(colour, (0, alpha), (0.5f, alpha * 0.42f), (1, 0))}\"/>");

    /// <summary>Narrower ones within each other give it soft sides.</summary>
    private static void Beam(SvgText svg, int x, int toX, float width, string colour)
    {
        const int Layers = 9, Foot = 700;
        string light = svg.Fade(colour, 0, 0, 0, 1, (0, 0.15f), (0.6f, 0.06f), (1, 0));
        for (int i = 1; i <= Layers; i++)
        {
            // Half the width at the foot, so a width of 150 gives a beam 300 across, in steps of
            // about 17 to each side. The middle lies under all nine layers, the rim under one.
            float half = width * i / Layers;
            svg.Path($"M{x - 2} -30H{x + 2}L{toX + half:0} {Foot}H{toX - half:0}Z", light);
        }
    }

    /// <summary>What flies through the air: each picture has a kind of its own.</summary>
    private static void Motif(SvgText svg, in ArtistLook look, Random chance, string colour)
    {
        const string Star = "#FFF3CF";
        for (int i = 0; i < 90; i++)
            Point(chance.Next(Width), chance.Next(620), chance.Next(8, 26) / 10f, "#fff", chance.Next(25, 85) / 100f);
        for (int i = 0; i < 14; i++)
            svg.Path(ArtistPicture.Glint(chance.Next(Width), chance.Next(40, 560), chance.Next(8, 19)), i % 3 == 0 ? "#fff" : colour, "opacity=\".85\"");
        // An even seed gives five shooting stars, an odd one 22 faint discs. The branches draw
        // different amounts of chance, so the crowd that follows differs as well.
        if (look.Seed % 2 == 0)
            for (int i = 0; i < 5; i++)
            {
                (int x, int y, int length) = (120 + i * 340 + chance.Next(-60, 60), chance.Next(60, 480), chance.Next(130, 250));
                string tail = svg.Fade(Star, 0, 1, 1, 0, (0, 1), (1, 0));
                // The tail rises to the right at half its length, 200 across and 100 up, and fades
                // away from the star. The glint comes after it and covers its start.
                svg.Path($"M{x} {y}l{length} {-length / 2}", "none", $"stroke=\"{tail}\" stroke-width=\"5\" stroke-linecap=\"round\" opacity=\".8\"");
                svg.Path(ArtistPicture.Glint(x, y, 20), Star);
            }
        else
            for (int i = 0; i < 22; i++)
            {
                int radius = chance.Next(8, 46);
                Point(chance.Next(Width), chance.Next(60, 620), radius, colour, 0.04f + chance.Next(10) / 100f);
            }

        void Point(int x, int y, float radius, string fill, float alpha) =>
            svg.Add($"<circle cx=\"{x}\" cy=\"{y}\" r=\"{radius}\" fill=\"{fill}\" opacity=\"{alpha}\"/>");
    }

    private static void Crowd(SvgText svg, string[] sky, Random chance)
    {
        string[] colours = [sky[0], sky[1], "#FF6BD6", "#35E0FF", "#FF9BC8"];
        for (int row = 0; row < 7; row++)
        {
            // From row 0 to row 6, y grows from 668 to about 915, the size from 0.3 to 1.32 and
            // the gap from 15 to 69. Odd rows start half a gap in.
            float y = 668 + 10 * row + 5.2f * row * row, size = 0.3f + 0.17f * row, gap = 15 + 9 * row;
            for (float x = gap * (row % 2) / 2; x < Width; x += gap)
                svg.Add($"<rect x=\"-3.4\" y=\"-16\" width=\"6.8\" height=\"32\" rx=\"3.4\" fill=\"{colours[chance.Next(colours.Length)]}\"")
                    .Add($" opacity=\"{0.9f - row * 0.07f}\" transform=\"translate({x + chance.Next(-4, 5):0} {y + chance.Next(-3, 4):0})")
                    .Add($" rotate({chance.Next(-18, 19)}) scale({size:0.##})\"/>");
        }
    }
}
