/*
 * Draws an artist in the colours of a month as SVG text, from which VectorArt.FromSvg makes the
 * sprite. Draw paints from back to front: sky, moon with its ring, flakes, and the artist over
 * them all. The month decides the colours and the flakes, the artist only the figure.
 */
using Lumora.Art;

namespace Lumora;

/// <summary>The picture of a month: an artist before the moon, in the light of the season.</summary>
internal static class MonthPicture
{
    private const string Box = "0 0 200 250";
    private const int Flakes = 26;

    /// <summary>
    /// In the same proportion as Box, 1.6 times as large on both sides; change them together or the
    /// picture no longer fits its frame.
    /// </summary>
    private static readonly Vector2 Size = new(320, 400);

    /// <summary>From January on: what colours the artist, and the sky from the top down.</summary>
    private static readonly (string Colours, string[] Sky)[] Months =
    [
        ("night", ["#141B5C", "#4A5BD0", "#A9C4FF"]), ("violet", ["#2A1870", "#8A4BD8", "#FFB0D4"]), ("rose", ["#3B1C72", "#C04FA8", "#FFC4B0"]),
        ("rose", ["#4A2280", "#E07AB8", "#FFE0E8"]), ("mint", ["#0C3A5C", "#2FA08C", "#D6FFE0"]), ("cyan", ["#12296E", "#3A78D8", "#BFEAFF"]),
        ("cyan", ["#101C60", "#2F6BE0", "#8CF0FF"]), ("gold", ["#2A1870", "#D8577A", "#FFD08A"]), ("violet", ["#1C1660", "#7A4BD0", "#FFC98A"]),
        ("gold", ["#2C0F4A", "#B0503A", "#FFC46A"]), ("night", ["#1A1450", "#6A4AA8", "#FFB08A"]), ("violet", ["#1E1C78", "#6A45D8", "#E8B8FF"]),
    ];

    /// <summary>
    /// The name holds both things on which the drawing depends, so no two pictures share one.
    /// </summary>
    public static Sprite Get(ArtistControl.Data artist, int month) => VectorArt.FromSvg($"month {month} {artist.Code}", () => Draw(artist, month), Size);

    /// <summary>
    /// The month runs from 1 to 12, and 1 picks the first entry of Months; anything else fails at
    /// the lookup.
    /// </summary>
    private static string Draw(ArtistControl.Data artist, int month)
    {
        (string colours, string[] sky) = Months[month - 1];
        SvgText svg = new();
        svg.Add($"<rect width=\"200\" height=\"250\" fill=\"{svg.Gradient(sky, 0.1f, 0, 0.4f, 1)}\"/>");
        svg.Add($"<circle cx=\"134\" cy=\"146\" r=\"62\" fill=\"{svg.Gradient(["#FFFFFF", sky[2]], 0.2f, 0, 0.8f, 1)}\" opacity=\".92\"/>");
        // The stroke of 7 reaches from 67.5 to 74.5, which leaves a gap of 5.5 around the moon.
        svg.Add("<circle cx=\"134\" cy=\"146\" r=\"71\" fill=\"none\" stroke=\"#fff\" stroke-width=\"7\" stroke-dasharray=\"1.500 4\" opacity=\".5\"/>");
        // Seeded by the month alone, so all artists of a month get the same flakes.
        Random chance = new(month);
        for (int i = 0; i < Flakes; i++)
            svg.Add($"<circle cx=\"{chance.Next(200)}\" cy=\"{chance.Next(210)}\" r=\"{1 + chance.NextSingle() * 2.2f:0.0}\"")
                .Add($" fill=\"#fff\" opacity=\"{0.35f + chance.NextSingle() * 0.5f:0.00}\"/>");
        svg.Add("<g transform=\"translate(84 182) scale(.58)\">");
        // The colours of the month replace those of the artist's own look, so that the figure
        // suits the sky.
        ProfilePose.Draw(svg, artist.Look(month) with { Colours = colours, HasHeadphones = true, HasMicrophone = false, FacesLeft = false },
            withMicrophone: false);
        return svg.Add("</g>").ToSvg(Box);
    }
}
