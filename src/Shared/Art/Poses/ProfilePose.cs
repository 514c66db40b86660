/*
 * Draws the singer from the side into a picture that the caller has begun, with shapes and colours
 * from the shared ArtistShapes. Later paths cover earlier ones: the mass of hair, the body, the
 * eye, the crown with its strands and fringe, then headphones or an ear ring. HoldMicrophone comes
 * last, if asked for, and reuses the fills made by Draw.
 */
namespace Lumora.Art;

/// <summary>An artist from the side: the ear lies at 0, 0, the crown 190 above it. Faces and groups are drawn so, too.</summary>
public static class ProfilePose
{
    /// <summary>How far the light shows round the locks over the forehead.</summary>
    internal static readonly Vector2[] LitFringe = [new(0, 4), new(2, 4), new(2, -1.5f), new(2, -1.5f)];

    public static void Draw(SvgText svg, in ArtistLook look, bool withMicrophone)
    {
        ArtistShapes shapes = ArtistShapes.Instance;
        ArtistShapes.HairStyle hair = shapes.Hair[look.Hair];
        ArtistShapes.ColourSet colours = shapes.Colours[look.Colours];
        string crown = shapes.Crowns[hair.Crown];
        LitFigure figure = new(svg, colours);

        string hairFill = look.Hair == "flow"
            ? svg.Gradient(colours.Hair, 110, -190, -260, 290, inUserSpace: true, [0, 0.4f, 1])
            : svg.Gradient(colours.Hair, 100, -190, -150, 210, inUserSpace: true);
        string skinFill = svg.Gradient(colours.Skin, 1, 0.3f, 0.2f, 0.8f, stops: [0, 0.35f, 1]);
        string coatFill = svg.Gradient(colours.Coat, 1, 0, 0.3f, 1);
        string neckFill = svg.Gradient([colours.Skin[2], colours.Skin[1]], 0, 0, 0, 1);
        // Defined once for mass and crown together, so that strands may run from one into the
        // other.
        string hairArea = svg.Clip(hair.Mass, crown);

        figure.FillHair(hairFill, hair.Mass);
        figure.Light(shapes.Torso, shapes.Face);
        svg.Path(shapes.Torso, skinFill).Path(shapes.Face, skinFill).Path(shapes.Neck, neckFill).Path(shapes.Jacket, coatFill);
        figure.Collar("M-58 206 C-30 240 34 250 96 203", "M-66 220 C-30 258 40 268 110 213");
        // Hair in front is filled a second time, over face and jacket. The crown's light must go
        // beneath that mass, but the eye follows it and stays free.
        if (hair.InFront)
        {
            figure.Light(crown);
            figure.FillHair(hairFill, hair.Mass);
        }
        figure.Eye("M68 -26 C76 -14 92 -9 107 -15 C94 -5 76 -6 68 -26Z", "M104 -14l7 7M95 -11l4 8");
        if (!hair.InFront)
            figure.Light(crown);
        svg.Path(crown, hairFill);

        // Flowing hair fans out twice as far: for aside = 10 the first bend moves by 11, 13
        // instead of 5.5, 6.5.
        float spread = look.Hair == "flow" ? 1f : 0.5f;
        svg.Add($"<g {hairArea}>");
        foreach (Vector2[] bends in hair.Strands.Select(ArtistShapes.Points))
            figure.Strands(aside => [new(26 + aside * 0.5f, -180 + MathF.Abs(aside) * 0.2f), bends[1] + new Vector2(1.1f, 1.3f) * aside * spread,
                bends[2] + new Vector2(0.7f, 1.1f) * aside * spread, bends[0]]);
        svg.Add("</g>");
        string[] fringe = shapes.Fringes[look.Hair == "short" ? "short" : "swept"];
        // Pinned hair keeps the first five locks only; a shorter list is taken whole.
        figure.Fringe(look.Hair is "pony" or "bun" ? fringe.Take(5) : fringe, hairFill, LitFringe, 0.6f);
        figure.Line("M-52 -96 C-34 -146 20 -168 66 -150", 7, .45f, colours.Strand);

        if (look.HasHeadphones)
            svg.Path("M30 -187 C-24 -180 -46 -100 -22 -40", "none", $"stroke=\"{colours.Rim}\" stroke-width=\"15\"")
                .Add($"<rect x=\"-48\" y=\"-46\" width=\"60\" height=\"92\" rx=\"29\" fill=\"{colours.Rim}\"/>")
                .Add($"<rect x=\"-34\" y=\"-30\" width=\"32\" height=\"60\" rx=\"16\" fill=\"{colours.Hair[1]}\" opacity=\".6\"/>");
        else
            figure.EarRing(18, 62, 17);
        if (withMicrophone)
            HoldMicrophone(svg, figure, skinFill, coatFill);
    }

    private static void HoldMicrophone(SvgText svg, LitFigure figure, string skinFill, string coatFill)
    {
        // Along and across have length 1 and stand at right angles, so At measures in the
        // picture's own units from the head of the microphone. At(52, -6) is about 193.2, 107.4.
        // Change the two together.
        Vector2 head = new(164, 64), along = new(0.46f, 0.888f), across = new(-0.888f, 0.46f);
        Vector2 At(float distance, float side) => head + along * distance + across * side;
        string arm = Outlines.Capsule(At(92, -2), 21, new(214, 470), 46), palm = Outlines.Capsule(At(52, -6), 21, At(96, -4), 22);

        figure.Light(arm, palm);
        svg.Path(arm, coatFill).Path(palm, skinFill);
        figure.Microphone(head, along, 140);
        // Each finger crosses the handle from side 13 to side -16, and ends 5 further along. Palm,
        // microphone, fingers is the order that puts the handle inside the hand.
        foreach (float finger in (ReadOnlySpan<float>)[40, 59, 78, 96])
            figure.Finger(At(finger, 13), 10.5f, At(finger + 5, -16), 11, skinFill);
    }
}
