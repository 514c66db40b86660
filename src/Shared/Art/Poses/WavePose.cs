/*
 * Draws the singer from behind, from shapes that are read once from "poses/wave". Hand, neck and
 * face come first, then the coat over them, then the hair in layers over the coat. The face and
 * the hair are in two separate groups with the same tilt, because the untilted coat has to be
 * painted between them.
 */
namespace Lumora.Art;

/// <summary>From behind, looking back over the shoulder, one arm up to the light: the ear lies near 0, 0.</summary>
internal sealed class WavePose
{
    private const string Tilt = "transform=\"rotate(-6 0 90)\"";
    /// <summary>
    /// Given to LitFigure and also used for the coat, whose rim is moved up by 0.7 of it: 3.36.
    /// </summary>
    private const float Edge = 4.8f;

    private static readonly Lazy<WavePose> Shapes = new(static () => ArtistShapes.Read<WavePose>("poses/wave"));

    /// <param name="Tie">Holds the hair of this layer together; null for none.</param>
    public sealed record Layer(string[] Shapes, string[] Strands, string? Tie);

    /// <summary>
    /// Plain path data; Face, Cheek, the eye and the hair are laid out before the tilt, the rest as
    /// it stands.
    /// </summary>
    public required string Hand, Neck, Face, Cheek, Coat, Yoke, Stand, Collar, Cuff, Eye, Lashes, Shine;
    public required string[] Stripes, Seams, Fringe;

    /// <summary>In layers, the head first.</summary>
    public required Dictionary<string, Layer[]> Hair;

    public static void Draw(SvgText svg, in ArtistLook look) => Shapes.Value.Draw(svg, Shapes.Value.Hair[look.Hair], look.ColourSet);

    private void Draw(SvgText svg, Layer[] hair, ArtistShapes.ColourSet colours)
    {
        LitFigure figure = new(svg, colours, Edge);
        string hairFill = svg.Gradient(colours.Hair, 110, -190, -200, 520, inUserSpace: true, [0, 0.45f, 1]);

        figure.Fill(Hand, svg.Gradient(colours.Skin, 242, -200, 218, 60, inUserSpace: true));
        figure.Fill(Neck, svg.Gradient([colours.Skin[2], colours.Skin[1]], 0, 80, 40, 230, inUserSpace: true));
        svg.Add($"<g {Tilt}>");
        figure.Fill(Face, svg.Gradient(colours.Skin, 112, -40, -20, 90, inUserSpace: true));
        svg.Path(Cheek, svg.Fade(colours.Skin[2], 1, 0.25f, 0.1f, 0.9f, (0, 0.05f), (1, 0.75f))).Add("</g>");
        DrawCoat(svg, figure, colours);

        svg.Add($"<g {Tilt}>");
        figure.Eye(Eye, Lashes, 2.5f);
        // The last shape of the head's layer is lit before any hair is filled. Each style
        // therefore needs at least one layer, and its first layer at least one shape.
        figure.Light(hair[0].Shapes[^1]);
        foreach (Layer layer in hair)
        {
            figure.FillHair(hairFill, layer.Shapes);
            svg.Add($"<g {svg.Clip(layer.Shapes)}>");
            // These curves hold four points from start to end, unlike the strands of the other
            // poses, which name the end first. The start and the bends fan out, the end stays.
            foreach (Vector2[] curve in layer.Strands.Select(ArtistShapes.Points))
                figure.Strands(aside => [curve[0] + new Vector2(aside * 0.5f, MathF.Abs(aside) * 0.2f), curve[1] + new Vector2(1.1f, 0.6f) * aside,
                    curve[2] + new Vector2(0.9f, 0.5f) * aside, curve[3]], 1.26f);
            svg.Add("</g>");
            if (layer.Tie is { } tie)
                figure.Line(tie, 11, 1);
            // Fringe and shine belong to the head alone. They are added before the next layer,
            // which may therefore lie over them.
            if (layer != hair[0])
                continue;
            figure.Fringe(Fringe, hairFill, ProfilePose.LitFringe, 0.5f);
            figure.Line(Shine, 8, .4f, colours.Strand);
        }
        figure.EarRing(34, 76, 19);
        svg.Add("</g>");
    }

    private void DrawCoat(SvgText svg, LitFigure figure, ArtistShapes.ColourSet colours)
    {
        string fill = svg.Gradient(colours.Coat, 240, 0, -40, 470, inUserSpace: true);
        // The coat in the light's colour, a little higher, leaves a rim along its upper edges once
        // the fill covers it.
        svg.Path(Coat, colours.Rim, $"transform=\"translate(0 {-Edge * 0.7f})\"");
        figure.Fill(Coat, fill);
        svg.Path(Yoke, colours.Coat[0], "opacity=\".45\"");
        // A broad faint line and a narrow stronger one on the same path make up each stripe.
        foreach (string stripe in Stripes)
        {
            figure.Line(stripe, 10, .22f, isRound: false);
            figure.Line(stripe, 2.5f, .4f, isRound: false);
        }
        foreach (string seam in Seams)
            figure.Line(seam, 2.5f, .3f);
        figure.Fill(Stand, fill);
        figure.Line(Collar, 2.5f, .5f);
        figure.Line(Cuff, 6, .75f, isRound: false);
    }
}
