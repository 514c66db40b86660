/*
 * Paints the ground of a card in layers: a sky gradient, one white, half-clear pattern picked by
 * name, then nine glints. SVG draws later shapes on top, so the order of the calls is the order of
 * the layers. A name without a case leaves only sky and glints. All chance hangs on the look's
 * seed, so the same look gives the same drawing.
 */
namespace Lumora.Art;

/// <summary>The light behind the artist of a card.</summary>
internal static class CardBackdrop
{
    private const float X = 112, Y = 118;

    public static void Draw(SvgText svg, in ArtistLook look)
    {
        Random chance = new(look.Seed);
        // Reaches 2 units past the 200 x 284 card on each side, so that no gap shows at its edges.
        svg.Add($"<rect x=\"-2\" y=\"-2\" width=\"204\" height=\"288\" fill=\"{svg.Gradient(look.Sky, 0.2f, 0, 0.8f, 1)}\"/>");
        switch (look.Backdrop)
        {
            case "disc":
                Disc(svg, X, Y, 116, .16f);
                Disc(svg, X, Y, 84, .4f);
                break;
            case "moon":
                Disc(svg, 114, 112, 84, .88f);
                Disc(svg, 114, 112, 108, .18f);
                break;
            case "rays":
                // Sixteen wedges, 22.5 degrees apart, close the circle. Each is 10 degrees wide,
                // the first from 6 to 16; at 300 long they end outside the card, whose farthest
                // corner is about 200 away.
                for (int i = 0; i < 16; i++)
                {
                    (float sin1, float cos1) = MathF.SinCos((i * 22.5f + 6) * MathF.PI / 180);
                    (float sin2, float cos2) = MathF.SinCos((i * 22.5f + 16) * MathF.PI / 180);
                    svg.Path($"M{X} {Y}L{X + 300 * cos1:0} {Y + 300 * sin1:0}L{X + 300 * cos2:0} {Y + 300 * sin2:0}Z", "#fff", "opacity=\".2\"");
                }
                Disc(svg, X, Y, 70, .3f);
                break;
            case "ring":
                for (int i = 0; i < 48; i++)
                {
                    (float sin, float cos) = MathF.SinCos(i * 7.5f * MathF.PI / 180);
                    float outer = 100 + 18 * MathF.Abs(MathF.Sin(i * 0.5f));
                    svg.Path($"M{X + 92 * cos:0.#} {Y + 92 * sin:0.#}L{X + outer * cos:0.#} {Y + outer * sin:0.#}", "none",
                        "stroke=\"#fff\" stroke-width=\"3.5\" stroke-linecap=\"round\" opacity=\".7\"");
                }
                Disc(svg, X, Y, 80, .26f);
                break;
            case "beams":
                // Each beam starts as a point above the card and is twice its width at y 300: the
                // first runs from x 60 down to -40 and 80.
                foreach ((float x, float width, float alpha) in (ReadOnlySpan<(float, float, float)>)[(20, 60, .2f), (80, 46, .26f), (140, 70, .2f)])
                    svg.Add($"<path d=\"M{x + 40} -10L{x - 60} 300H{x - 60 + width * 2}Z\" fill=\"#fff\" opacity=\"{alpha}\"/>");
                break;
            case "dots":
                // The sine swells the dots from radius 2 in the first and last rows to about 6.9
                // in the middle ones.
                for (int column = 0; column < 7; column++)
                    for (int row = 0; row < 10; row++)
                        Disc(svg, 14 + column * 29, 14 + row * 29, 2 + 5 * MathF.Sin(MathF.PI * row / 9), .34f);
                break;
            case "bars":
                for (int i = 0; i < 12; i++)
                {
                    float height = 60 + 120 * MathF.Abs(MathF.Sin(i * 0.8f + look.Seed % 7));
                    svg.Add($"<rect x=\"{i * 17 + 2}\" y=\"{284 - height:0}\" width=\"11\" height=\"{height:0}\" rx=\"5\" fill=\"#fff\" opacity=\".2\"/>");
                }
                Disc(svg, X, Y, 76, .24f);
                break;
        }
        // The order of the draws matters: another call to chance before or between them moves the
        // glints of existing looks. Upper bounds are excluded, so sizes run from 4.8 to 9.6.
        for (int i = 0; i < 9; i++)
            svg.Path(ArtistPicture.Glint(chance.Next(8, 192), chance.Next(8, 150), chance.Next(2, 5) * 2.4f), "#fff",
                $"opacity=\"{0.5 + chance.NextDouble() * 0.45:0.##}\"");
    }

    private static void Disc(SvgText svg, float x, float y, float radius, float alpha)
        => svg.Add($"<circle cx=\"{x}\" cy=\"{y}\" r=\"{radius:0.#}\" fill=\"#fff\" opacity=\"{alpha}\"/>");
}
