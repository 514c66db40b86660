/*
 * Builds whole SVG pictures of an artist in a disc, either with room for words or alone. Both ways
 * paint Disc first and Artist over it, round the same middle, and differ in what lies around them.
 * Draw adds a ground, glints and dark fades; Alone cuts everything to a circle and puts the
 * caller's front on top.
 */
namespace Lumora.Art;

/// <summary>An artist whose voice can be had: a disc with ticks of sound at the left, and dark room for words at the right.</summary>
public static class VoicePicture
{
    public const int Width = 460, Height = 236;

    /// <summary>Of the picture without room for words.</summary>
    public const int Side = 240;

    private const float Radius = 86;

    private const string Night = "#0A0820";

    public static string Draw(in ArtistLook look)
    {
        ArtistShapes.ColourSet colours = ArtistShapes.Instance.Colours[look.Colours];
        string dark = colours.Hair[1];
        SvgText svg = new();
        string ground = svg.Gradient([colours.Sky[1], colours.Coat[0], dark], 0, 0, 1, 1, stops: [0, 0.55f, 1]);
        svg.Add($"<rect width=\"{Width}\" height=\"{Height}\" fill=\"{ground}\"/>");
        Vector2 middle = new(106, 134);
        // Glow writes its definition before this circle is added, since the text is built first.
        svg.Add($"<circle cx=\"{middle.X}\" cy=\"{middle.Y}\" r=\"150\" fill=\"{svg.Glow(colours.Sky[0], (0, 0.5f), (1, 0))}\"/>");
        Disc(svg, look, middle);
        // Behind the artist: they would lie on the face.
        Random chance = new(look.Seed);
        for (int i = 0; i < 7; i++)
            svg.Path(ArtistPicture.Glint(chance.Next(90, 220), chance.Next(20, 150), chance.Next(4, 10)), "#fff", "opacity=\".85\"");
        Artist(svg, look, middle);
        string side = svg.Fade(dark, 0, 0, 1, 0, (0, 0), (0.3f, 0.8f), (1, 0.95f)), floor = svg.Fade(Night, 0, 0, 0, 1, (0, 0), (1, 0.7f));
        // The fades lie over the artist. Their numbers follow the picture's size, 190 + 270 = 460
        // and 130 + 106 = 236, and must change with Width and Height.
        svg.Add($"<rect x=\"190\" width=\"270\" height=\"{Height}\" fill=\"{side}\"/><rect y=\"130\" width=\"{Width}\" height=\"106\" fill=\"{floor}\"/>");
        return svg.ToSvg($"0 0 {Width} {Height}");
    }

    /// <summary>The disc with the artist in it, and nothing else.</summary>
    /// <param name="look">The artist.</param>
    /// <param name="front">What lies over it.</param>
    public static string Alone(in ArtistLook look, string front)
    {
        SvgText svg = new();
        Vector2 middle = new(Side / 2f, Side / 2f);
        svg.Add($"<clipPath id=\"round\"><circle cx=\"{middle.X}\" cy=\"{middle.Y}\" r=\"{Side / 2}\"/></clipPath><g clip-path=\"url(#round)\">");
        Disc(svg, look, middle);
        Artist(svg, look, middle);
        // The front is added after the clipped group is closed, so the circle does not cut it. It
        // must be SVG text in units of the 240 by 240 square.
        return svg.Add("</g>").Add(front).ToSvg($"0 0 {Side} {Side}");
    }

    private static void Disc(SvgText svg, in ArtistLook look, Vector2 middle)
    {
        string sky = svg.Gradient(ArtistShapes.Instance.Colours[look.Colours].Sky, 0.2f, 0, 0.8f, 1);
        svg.Add($"<circle cx=\"{middle.X}\" cy=\"{middle.Y}\" r=\"{Radius}\" fill=\"{sky}\"/>");
        svg.Add("<g stroke=\"#fff\" stroke-width=\"3\" stroke-linecap=\"round\" opacity=\".5\">");
        // 72 ticks, 5 degrees apart, start 12 outside the disc. The two waves give lengths between
        // 10 and 24 without chance: 10 for i = 0, about 22.1 for i = 4.
        for (int i = 0; i < 72; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / 36);
            float length = 10 + 14 * MathF.Abs(MathF.Sin(i * 0.37f) * MathF.Cos(i * 0.13f));
            Vector2 from = middle + new Vector2(cos, sin) * (Radius + 12), to = from + new Vector2(cos, sin) * length;
            svg.Add($"<path d=\"M{from.X:0.#} {from.Y:0.#}L{to.X:0.#} {to.Y:0.#}\"/>");
        }
        svg.Add("</g>");
    }

    private static void Artist(SvgText svg, in ArtistLook look, Vector2 middle)
    {
        // The ear at 0, 0 comes to the middle, and a negative x scale turns the artist to the
        // left. At 0.56 the crown, 190 above the ear, is about 106 above the middle and so rises
        // out of the disc of 86.
        svg.Add($"<g transform=\"translate({middle.X} {middle.Y}) scale({(look.FacesLeft ? -0.56f : 0.56f)} .56)\">");
        ProfilePose.Draw(svg, look, withMicrophone: false);
        svg.Add("</g>");
    }
}
