/*
 * Draws the singer with the head thrown back, from shapes that are read once from "poses/song" at
 * the first call. Draw paints from back to front: hair, neck, mouth, face, jacket, eye, then the
 * crown with strands and fringe. RaiseMicrophone ends the picture, so the arm and the hand lie
 * over everything else.
 */
namespace Lumora.Art;

/// <summary>The head thrown back, the microphone raised: the ear lies at 0, 0.</summary>
internal sealed class SongPose
{
    private static readonly Lazy<SongPose> Shapes = new(static () => ArtistShapes.Read<SongPose>("poses/song"));

    /// <summary>The arm reaches up into the light and shows it at its side alone.</summary>
    private const string ArmLit = "transform=\"rotate(-.45 270 400)\"";

    public required string Neck, Throat, Mouth, Face, Teeth, Jacket, Collar, Seam, Eye, Lashes, Shine, Arm;
    public required Dictionary<string, string> Crowns;
    public required Dictionary<string, ArtistShapes.HairStyle> Hair;
    /// <summary>
    /// Needs the keys "short" and "swept"; every style but "short" uses the latter.
    /// </summary>
    public required Dictionary<string, string[]> Fringes;

    public static void Draw(SvgText svg, in ArtistLook look) => Shapes.Value.Draw(svg, look.Hair, look.ColourSet);

    private void Draw(SvgText svg, string style, ArtistShapes.ColourSet colours)
    {
        // Hair gives the key of the crown, so a style must be found in Hair and its crown in
        // Crowns, or the lookup throws.
        ArtistShapes.HairStyle hair = Hair[style];
        string crown = Crowns[hair.Crown];
        LitFigure figure = new(svg, colours);
        string hairFill = svg.Gradient(colours.Hair, 50, -200, -220, 200, inUserSpace: true, [0, 0.45f, 1]);
        string skinFill = svg.Gradient(colours.Skin, 1, 0.3f, 0.2f, 0.8f, stops: [0, 0.35f, 1]);
        string neckFill = svg.Gradient([colours.Skin[2], colours.Skin[1]], 0, 65, 40, 205, inUserSpace: true);

        figure.FillHair(hairFill, hair.Mass);
        figure.Light(Jacket, Neck, Face);
        // The mouth is painted before the face, which covers what reaches beneath it, and the
        // teeth after the face.
        svg.Path(Neck, neckFill).Path(Throat, colours.Skin[0], "opacity=\".8\"").Path(Mouth, colours.Hair[2]).Path(Face, skinFill).Path(Teeth, colours.Rim)
            .Path(Jacket, svg.Gradient(colours.Coat, 1, 0, 0.3f, 1));
        figure.Collar(Collar, Seam);
        figure.Eye(Eye, Lashes);

        figure.Light(crown);
        // The mass is painted again over face, jacket and eye, but before the crown, which has to
        // cover its upper part.
        if (hair.InFront)
            figure.FillHair(hairFill, hair.Mass);
        svg.Path(crown, hairFill);
        float spread = style == "flow" ? 1f : 0.5f;
        svg.Add($"<g {svg.Clip(hair.Mass, crown)}>");
        // The strands leave almost one point and meet at bends[0]: aside = 10 moves the start by
        // only 1.5, -0.8.
        foreach (Vector2[] bends in hair.Strands.Select(ArtistShapes.Points))
            figure.Strands(aside => [new(-52 + aside * 0.15f, -166 - aside * 0.08f), bends[1] + new Vector2(1.1f, 1.3f) * aside * spread,
                bends[2] + new Vector2(0.7f, 1.1f) * aside * spread, bends[0]]);
        svg.Add("</g>");
        figure.Fringe(Fringes[style == "short" ? "short" : "swept"], hairFill, [.. Enumerable.Repeat(new Vector2(3.2f, -1.2f), 4)], 0.45f);
        figure.Line(Shine, 7, .45f, colours.Strand);
        figure.EarRing(33, 39, 17);
        RaiseMicrophone(svg, figure, colours, skinFill);
    }

    private void RaiseMicrophone(SvgText svg, LitFigure figure, ArtistShapes.ColourSet colours, string skinFill)
    {
        // The handle points up to the right at about 40 degrees, as y grows downwards. Both
        // vectors have length 1 and stand at right angles, so At counts in the picture's units.
        Vector2 head = new(164, -37), along = new(0.766f, -0.643f), across = new(0.643f, 0.766f);
        Vector2 At(float distance, float side) => head + along * distance + across * side;

        // The copy is turned by 0.45 degrees round 270, 400, so its rim widens away from there:
        // about 3 units at a distance of 400. The palm comes between it and the arm, whose end
        // then covers the wrist.
        svg.Path(Arm, colours.Rim, ArmLit);
        figure.Fill(Outlines.Capsule(At(52, 5), 19, At(82, 7), 20), skinFill);
        svg.Path(Arm, svg.Gradient([colours.Skin[1], colours.Skin[2]], 215, -50, 300, 340, inUserSpace: true));
        figure.Microphone(head, along, 124);
        foreach (float finger in (ReadOnlySpan<float>)[42, 59, 76, 92])
            figure.Finger(At(finger, -12), 9.2f, At(finger - 3, 16), 9.8f, skinFill);
    }
}
