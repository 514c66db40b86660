/*
 * Composes an SVG scene by adding shapes to one SvgText from back to front, as later shapes cover
 * earlier ones. Draw lays down the stage, the disc, the sparks, the singer and a dark floor in
 * that order; Space draws the stage alone. One row of Lights colours the whole scene, picked by
 * the seed of the artist's look or by the caller's number. Chance comes from a Random with that
 * seed and the rest from fixed formulas, so the same look puts everything in the same place.
 */
using Lumora.Art;

namespace Lumora.Server;

/// <summary>An artist on the stage, before the light and a sea of light sticks: what stands behind the lobby. 1704 x 960 units.</summary>
public static class SceneArt
{
    /// <summary>The light, the disc behind the artist and the sticks: from the lightest colour to the darkest.</summary>
    private static readonly string[][] Lights =
    [
        ["#FFE0EE", "#FF86C0", "#A24DFF", "#5B35D8"],
        ["#D8FBFF", "#5FD2FF", "#3B7BFF", "#2336B0"],
        ["#FFF3CF", "#FFC94D", "#FF7A5A", "#8A2468"],
        ["#E4FFF4", "#5FE8B0", "#1FA0A8", "#123C7A"],
        ["#EEF0FF", "#A9B4FF", "#6A5CF0", "#2A2070"],
    ];

    /// <summary>
    /// Centre of the disc, the ring and the largest glow, which move together when it changes. The
    /// singer does not follow: the shifts in Draw are numbers of their own.
    /// </summary>
    private const int X = 880, Y = 424;

    /// <param name="isCutOut">Leave out the stage round the artist: the lobby has one that moves.</param>
    public static Drawing Draw(int artist, int picture, int pixels, bool isCutOut = false)
    {
        // The pictures of an artist take turns with the poses.
        ArtistLook look = ArtistLook.Of(artist, picture) with { Pose = (Pose)(picture % Enum.GetValues<Pose>().Length) };
        // Seed 7 takes row 2 of the five. The helpers pick colours by index, so the order within a
        // row matters: 0 for the ring, 1 and 2 for glows, beams and sticks.
        string[] light = Lights[look.Seed % Lights.Length];
        SvgText svg = new();
        if (!isCutOut)
            Stage(svg, light);
        svg.Add($"<circle cx=\"{X}\" cy=\"{Y}\" r=\"296\" fill=\"{light[1]}\" opacity=\".18\"/>")
            .Add($"<circle cx=\"{X}\" cy=\"{Y}\" r=\"274\" fill=\"{svg.Gradient(light, 0.85f, 0.1f, 0.15f, 0.9f)}\"/>");
        if (!isCutOut)
            Sparks(svg, look);
        // Each shift is tuned together with its scale. A pose without a line of its own gets the
        // last one.
        string place = look.Pose switch
        {
            Pose.Song => "translate(794 436) scale(1.32)",
            Pose.Wave => "translate(774 450) scale(1.3)",
            Pose.Front => "translate(868 430) scale(1.34)",
            _ => "translate(784 424) scale(1.38)",
        };
        svg.Add($"<g transform=\"{place}\">");
        ArtistPicture.Singer(svg, look, withMicrophone: true);
        svg.Add("</g>");
        // Added after the singer, so that the figure sinks into the dark together with the front
        // rows. It covers the lowest 360 of the 960 units.
        if (!isCutOut)
            svg.Add($"<rect y=\"600\" width=\"1704\" height=\"360\" fill=\"{svg.Fade("#0A0820", 0, 0, 0, 1, (0, 0), (0.5f, 0.6f), (1, 1))}\"/>");
        // Multiplies before dividing, as 960 / 1704 in whole numbers would be 0: a width of 1000
        // gives a height of 563.
        return new(svg.ToSvg("0 0 1704 960"), pixels, pixels * 960 / 1704);
    }

    /// <summary>A stage on which nobody stands yet.</summary>
    public static Drawing Space(int light)
    {
        SvgText svg = new();
        Stage(svg, Lights[light % Lights.Length]);
        return new(svg.ToSvg("0 0 1704 960"), 1704, 960);
    }

    private static void Stage(SvgText svg, string[] light)
    {
        svg.Add($"<rect width=\"1704\" height=\"960\" fill=\"{svg.Gradient(["#0A0820", "#15103A", "#241A5C"], 0, 0, 0, 1)}\"/>");
        Glow(svg, X, Y, 740, light[2], 0.6f);
        Glow(svg, 1290, 330, 420, light[1], 0.38f);
        // At 90 degrees a beam points straight down, so 62 leans to the right and 122 to the left.
        // The angle also picks the colour: 96, 104 and 92 divide by 4 and take light[1], the
        // others light[2].
        foreach ((int x, int angle, float open) in (ReadOnlySpan<(int, int, float)>)[(120, 62, 6), (420, 96, 4.5f), (1240, 104, 5), (1600, 122, 7),
            (1480, 92, 4.5f)])
            Beam(svg, x, angle, open, angle % 4 == 0 ? light[1] : light[2]);
        Crowd(svg, light);
        Ring(svg, light);
    }

    private static void Sparks(SvgText svg, in ArtistLook look)
    {
        // Five slots 190 units apart, from 460 to 1220, each moved by -40 to 39, which keeps the
        // glints spread out whatever the seed.
        Random chance = new(look.Seed);
        for (int i = 0; i < 5; i++)
            svg.Path(ArtistPicture.Glint(X - 420 + i * 190 + chance.Next(-40, 40), chance.Next(120, 420), chance.Next(10, 26)), "#fff");
    }

    private static void Glow(SvgText svg, int x, int y, int radius, string colour, float alpha) =>
        svg.Add($"<circle cx=\"{x}\" cy=\"{y}\" r=\"{radius}\" fill=\"{svg.Glow(colour, (0, alpha), (1, 0))}\"/>");

    /// <summary>Triangles within each other give it soft sides.</summary>
    private static void Beam(SvgText svg, int x, int degrees, float open, string colour)
    {
        string light = svg.Fade(colour, 0, 0, 1, 0, (0, 0.16f), (0.6f, 0.05f), (1, 0));
        svg.Add($"<g transform=\"translate({x} -30) rotate({degrees})\">");
        for (int i = 1; i <= 8; i++)
        {
            // Half the width at the far end. For an opening of 6 degrees the triangles grow from
            // 14 to 110 units; the middle lies under all eight and the rim under one, so the light
            // fades sideways.
            float side = 1050 * MathF.Tan(open * i / 8 * MathF.PI / 180);
            svg.Path($"M0 0L1050 {-side:0}V{side:0}Z", light);
        }
        svg.Add("</g>");
    }

    private static void Crowd(SvgText svg, string[] light)
    {
        for (int row = 0; row < 8; row++)
        {
            // Rows run from far to near, so nearer sticks cover those behind. From row 0 to row 7,
            // y grows from 618 to about 841, the scale from 0.26 to 1.31, and the sticks drop from
            // 104 to 19.
            float y = 618 + 8 * row + 3.4f * row * row, scale = 0.26f + 0.15f * row;
            int sticks = (int)(104 / (1 + 0.62f * row));
            for (int i = 0; i < sticks; i++)
            {
                // Odd rows start half a step further right, which puts their sticks between those
                // of the row behind. The sine makes the tilt run through the crowd as a wave of up
                // to 16 degrees.
                float x = (i + 0.5f * (row % 2)) * 1704 / sticks, tilt = 16 * MathF.Sin(x / 240 + 0.55f * row);
                string colour = (i * 5 + row) % 7 == 0 ? "#35E0FF" : light[1 + (i + row) % 2];
                svg.Add($"<g transform=\"translate({x:0} {y:0}) rotate({tilt:0}) scale({scale:0.##})\">")
                    .Add($"<rect x=\"-4.5\" y=\"-19\" width=\"9\" height=\"38\" rx=\"4.5\" fill=\"{colour}\"/>")
                    .Add("<rect x=\"-2\" y=\"-14\" width=\"4\" height=\"28\" rx=\"2\" fill=\"#fff\" opacity=\".7\"/></g>");
            }
        }
    }

    private static void Ring(SvgText svg, string[] light)
    {
        for (int i = 0; i < 120; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * 3 * MathF.PI / 180);
            // The strokes start at 312, outside the disc's halo of 296, and end between 320 and
            // 358. Even the shortest therefore keeps 8 units, as at i = 0, where the sine is 0.
            float outer = 320 + 38 * MathF.Abs(MathF.Sin(i * 0.23f) * MathF.Cos(i * 0.07f + 1));
            svg.Path($"M{X + 312 * cos:0.#} {Y + 312 * sin:0.#}L{X + outer * cos:0.#} {Y + outer * sin:0.#}", "none",
                $"stroke=\"{light[0]}\" stroke-width=\"5\" stroke-linecap=\"round\" opacity=\".6\"");
        }
    }
}
