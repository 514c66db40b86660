/*
 * Draws the banner of a calendar as SVG text and has VectorArt.FromSvg make a sprite of it. Get
 * reduces the calendar to one of six numbers, which names the picture and is all that Draw depends
 * on besides the artists in ArtistControl. Draw adds background, rays and scraps, then calls Stand
 * for the left and the right side. SVG paints in the order of the text, so the artists must come
 * last to stand in front.
 */
using Lumora.Art;

namespace Lumora;

/// <summary>
/// The picture behind the head of a calendar: artists of two groups who look at each other in the light of a stage, and leave the middle to the words.
/// </summary>
internal static class CalendarPicture
{
    private const int Width = 960, Height = 320, Rays = 18, Scraps = 34, Pictures = 6;

    /// <summary>From the outside inwards: where somebody stands, how large, and in which colours.</summary>
    private static readonly (float X, float Y, float Size, string Colours)[] Places = [(28, 196, 0.5f, "violet"), (112, 188, 0.6f, "rose")],
        Opposite = [(932, 196, 0.5f, "gold"), (848, 188, 0.6f, "cyan")];

    /// <summary>
    /// The remainder lets calendars share pictures: 1 and 7 both give number 1, hence the same name
    /// and drawing.
    /// </summary>
    public static Sprite Get(int calendar) => VectorArt.FromSvg($"calendar {calendar % Pictures}", () => Draw(calendar % Pictures), new(Width, Height));

    private static string Draw(int number)
    {
        SvgText svg = new();
        svg.Add($"<rect width=\"{Width}\" height=\"{Height}\" fill=\"{svg.Gradient(["#4A1F9E", "#A04BD8", "#4A1F9E"], 0, 0, 1, 0.1f)}\"/>");
        // Each ray is a triangle from (480, 170) that fills the middle half of its 20 degrees: the
        // first runs from 5 to 15. The length of 700 puts the outer ends beyond the corners, about
        // 509 away.
        for (int i = 0; i < Rays; i++)
        {
            (float sin, float cos) = MathF.SinCos(MathF.Tau * (i + 0.25f) / Rays);
            (float sinNext, float cosNext) = MathF.SinCos(MathF.Tau * (i + 0.75f) / Rays);
            svg.Add($"<path d=\"M480 170L{480 + cos * 700:0} {170 + sin * 700:0}L{480 + cosNext * 700:0} {170 + sinNext * 700:0}Z\"")
                .Add(" fill=\"#fff\" opacity=\".1\"/>");
        }
        // The fixed seed gives a number the same scraps at each drawing. Every call takes the next
        // value, so another order of calls changes the picture.
        Random chance = new(number + 1);
        string[] colours = ["#FFC94D", "#35E0FF", "#FF8FC0", "#FFFFFF"];
        for (int i = 0; i < Scraps; i++)
        {
            // None of them behind the words.
            int x = chance.Next(240), y = chance.Next(170);
            // Even scraps keep their x on the left, odd ones are reflected: 100 becomes 860. The
            // middle from 240 to 720 stays free of their starting points.
            svg.Add($"<g transform=\"translate({(i % 2 == 0 ? x : Width - x)} {y}) rotate({chance.Next(180)})\">")
                .Add($"<rect width=\"10\" height=\"6\" rx=\"1\" fill=\"{colours[i % colours.Length]}\" opacity=\".8\"/></g>");
        }
        // The thousands of a code are the group: 2003 belongs to 2. Without artists the picture
        // ends with the scraps, and the remainders below never divide by zero.
        int[] groups = [.. ArtistControl.Ordered.Select(static it => it.Code / 1000).Distinct()];
        if (groups.Length == 0)
            return svg.ToSvg($"0 0 {Width} {Height}");
        Stand(svg, Places, groups[number % groups.Length], isMirrored: false);
        // The neighbouring group, wrapping round: with three groups, number 2 puts the third on
        // the left and the first on the right. A single group stands on both sides.
        Stand(svg, Opposite, groups[(number + 1) % groups.Length], isMirrored: true);
        return svg.ToSvg($"0 0 {Width} {Height}");
    }

    private static void Stand(SvgText svg, (float X, float Y, float Size, string Colours)[] places, int group, bool isMirrored)
    {
        foreach ((int i, (float x, float y, float size, string colours)) in places.Index())
        {
            // A negative horizontal scale flips the figure about its own place, so the right side
            // looks inwards although FacesLeft is false for both.
            svg.Add($"<g transform=\"translate({x} {y}) scale({(isMirrored ? -size : size)} {size})\">");
            ProfilePose.Draw(svg, ArtistLook.Of(group * 1000 + i, i + 1) with { Colours = colours, HasHeadphones = i == 0 && !isMirrored,
                HasMicrophone = false, FacesLeft = false }, withMicrophone: false);
            svg.Add("</g>");
        }
    }
}
