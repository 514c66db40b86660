/*
 * Draws the singer who faces us, from shapes that are read once from "poses/front" and then shared
 * by all calls. Later paths cover earlier ones, so the order of the steps is the depth of the
 * picture: the light behind, the back hair, the dress, the face, the front hair, and the hands
 * with the microphone. Head and dress sit in groups with a tilt of their own, while the hands are
 * added outside both. Gradients and clips write their definitions into the same text as they are
 * asked for.
 */
namespace Lumora.Art;

/// <summary>From the front, both hands round the microphone: the crown at 0, -194, the chin at 0, 108.</summary>
internal sealed class FrontPose
{
    /// <summary>The head and its hair lean one way, neck and dress a little the other. The arms stay.</summary>
    private const string Tilt = "transform=\"rotate(5 0 130)\"", Sway = "transform=\"rotate(-2.5 0 200)\"";

    /// <summary>
    /// Flips about x = 0, so one path for the ear, the eye or the arm serves both sides. This holds
    /// only while the shapes are centred on that axis.
    /// </summary>
    private const string Mirrored = "transform=\"scale(-1 1)\"";

    private static readonly Lazy<FrontPose> Shapes = new(static () => ArtistShapes.Read<FrontPose>("poses/front"));

    /// <summary>
    /// Crown is a key of Crowns, not a path. Behind is painted before the dress, Before after the
    /// face. A strand gives its end first, then the two points that bend it.
    /// </summary>
    public sealed record HairStyle(string Crown, string[] Behind, string[] Before, string[] Strands);

    public required string Neck, Coat, Collar, Seam, Ear, EarLine, Face, Lid, Crease, Nose, Bridge, Shine, Arm;
    /// <summary>
    /// Lips are plain paths, and the first two are used. Lashes, Fringe and Edges are read as
    /// points with a width, Sequins and Fingers as pairs of points.
    /// </summary>
    public required string[] Sequins, Lashes, Lips, Fringe, Edges, Fingers;
    public required Dictionary<string, string> Crowns;
    public required Dictionary<string, HairStyle> Hair;

    /// <summary>
    /// The first call reads the shapes. A style of hair that Hair does not list throws here, before
    /// anything is added to the picture.
    /// </summary>
    public static void Draw(SvgText svg, in ArtistLook look) => Shapes.Value.Draw(svg, Shapes.Value.Hair[look.Hair], look.ColourSet);

    private void Draw(SvgText svg, HairStyle hair, ArtistShapes.ColourSet colours)
    {
        LitFigure figure = new(svg, colours);
        string hairFill = svg.Gradient(colours.Hair, 110, -190, -150, 260, inUserSpace: true);
        // The crown comes first, so the other front locks lie over it. The same list serves the
        // light behind, the shadow on the face, the fill and the clip of the strands.
        string[] before = [Crowns[hair.Crown], .. hair.Before];

        // The light behind: the whole outline once.
        svg.Add($"<g fill=\"{colours.Rim}\" stroke=\"{colours.Rim}\" stroke-width=\"4.5\" stroke-linejoin=\"round\" transform=\"translate(1 -1.2)\">")
            .Add($"<g {Tilt}>");
        Add(svg, [.. hair.Behind, .. before, Ear]);
        svg.Add($"<path d=\"{Ear}\" {Mirrored}/></g><g {Sway}>");
        Add(svg, [Neck, Coat]);
        svg.Add($"</g></g><g {Tilt}><g fill=\"{hairFill}\">");
        Add(svg, hair.Behind);
        svg.Add("</g>");
        DrawStrands(svg, figure, colours, hair, hair.Behind);
        svg.Add("</g>");

        DrawDress(svg, figure, colours);
        svg.Add($"<g {Tilt}>");
        DrawFace(svg, figure, colours);
        DrawHair(svg, figure, colours, hair, before, hairFill);
        svg.Add("</g>");
        DrawHands(svg, figure, colours);
    }

    /// <summary>
    /// The paths name no fill, so they take it from the group that the caller has opened.
    /// </summary>
    private static void Add(SvgText svg, string[] shapes)
    {
        foreach (string shape in shapes)
            svg.Add($"<path d=\"{shape}\"/>");
    }

    private void DrawStrands(SvgText svg, LitFigure figure, ArtistShapes.ColourSet colours, HairStyle hair, string[] within)
    {
        // Clip adds its definition while this text is being built, so it stands before the group
        // that uses it. The clip cuts off strands that leave the given hair; the same strands are
        // drawn for the back and the front.
        svg.Add($"<g {svg.Clip(within)}>");
        foreach (Vector2[] bends in hair.Strands.Select(ArtistShapes.Points))
            figure.Strands(aside => [new((bends[0].X > 0 ? 44 : -24) + aside * 0.5f, -187 + MathF.Abs(aside) * 0.1f),
                bends[1] + new Vector2(0.5f, 0.6f) * aside, bends[2] + new Vector2(0.5f, 0.6f) * aside, bends[0]]);
        foreach ((Vector2[] points, float width) in Edges.Select(ArtistShapes.Lock))
            svg.Path(Outlines.Lock(points, 0.5f, width, 0.6f), colours.Strand, "opacity=\".45\"");
        svg.Add("</g>");
    }

    private void DrawDress(SvgText svg, LitFigure figure, ArtistShapes.ColourSet colours)
    {
        svg.Add($"<g {Sway}>").Path(Neck, svg.Gradient([colours.Skin[2], colours.Skin[1]], 0, 100, 0, 210, inUserSpace: true))
            .Path(Coat, colours.Rim, "transform=\"translate(1 -3)\" opacity=\".6\"")
            .Path(Coat, svg.Gradient(colours.Coat, 190, 200, -120, 440, inUserSpace: true));
        figure.Collar(Collar, Seam);
        // The first point of a sequin is its place; of the second only X is used.
        foreach (Vector2[] sequin in Sequins.Select(ArtistShapes.Points))
            svg.Path(ArtistPicture.Glint(sequin[0].X, sequin[0].Y, sequin[1].X), colours.Rim, "opacity=\".7\"");
        svg.Add("</g>");
    }

    private void DrawFace(SvgText svg, LitFigure figure, ArtistShapes.ColourSet colours)
    {
        (string dark, string shade) = (colours.Hair[2], colours.Skin[2]);
        foreach (string side in (ReadOnlySpan<string>)["", Mirrored])
        {
            svg.Add($"<g {side}>").Path(Ear, colours.Skin[1]);
            figure.Line(EarLine, 3, .5f, shade);
            svg.Add("</g>");
        }
        // The face goes over the ears and hides their inner edges. A shifted copy in the light's
        // colour lies beneath it and shows as a thin rim.
        svg.Path(Face, colours.Rim, "transform=\"translate(2.5 -.5)\" opacity=\".8\"")
            .Path(Face, svg.Gradient(colours.Skin, 90, -70, -120, 120, inUserSpace: true, [0, 0.55f, 1]));
        foreach (string side in (ReadOnlySpan<string>)["", Mirrored])
        {
            svg.Add($"<g {side}>").Path(Lid, dark, $"stroke=\"{dark}\" stroke-width=\"1.5\" stroke-linejoin=\"round\"");
            // With the root as broad as the lock, a lash keeps its full breadth for the first
            // tenth and then narrows to its tip.
            foreach ((Vector2[] points, float width) in Lashes.Select(ArtistShapes.Lock))
                svg.Path(Outlines.Lock(points, width, width, 0.1f), dark);
            figure.Line(Crease, 2, .35f, shade);
            svg.Add("</g>");
        }
        (Vector2[] bridge, float lit) = ArtistShapes.Lock(Bridge);
        svg.Path(Nose, shade, "opacity=\".55\"").Path(Lips[0], shade, "opacity=\".66\"").Path(Lips[1], shade, "opacity=\".4\"")
            .Path(Outlines.Lock(bridge, 0.4f, lit, 0.6f), colours.Rim, "opacity=\".28\"");
    }

    private void DrawHair(SvgText svg, LitFigure figure, ArtistShapes.ColourSet colours, HairStyle hair, string[] before, string hairFill)
    {
        bool isLoose = hair.Crown == "loose";
        (Vector2[] Points, float Width)[] fringe = [.. Fringe.Select(ArtistShapes.Lock)];
        // Pinned up or cut short, it leaves the temples free.
        if (!isLoose)
            fringe = fringe[1..^1];
        string face = svg.Clip(Face);
        // Shadow first, then light, and both before the hair, which leaves only their edges to be
        // seen. OnFace uses the fringe as it is by now, so the outer locks must be dropped before
        // these calls.
        OnFace(colours.Skin[2], .22f, new(7, 3), [new(4, 13), new(4, 13), new(4, 13), new(4, 13)]);
        OnFace(colours.Rim, .8f, new(3, -0.5f), [new(0, 4), new(2.5f, 4), new(2.5f, 1), new(2.5f, 1)]);

        svg.Add($"<g stroke=\"{colours.Rim}\" stroke-width=\"3\" opacity=\".45\">");
        Add(svg, hair.Before);
        svg.Add($"</g><g fill=\"{hairFill}\">");
        Add(svg, before);
        // Painted from the last to the first, so the first lock lies on top.
        foreach ((Vector2[] points, float width) in fringe.Reverse())
            svg.Add($"<path d=\"{Outlines.Lock(points, 6, width, 0.45f)}\"/>");
        svg.Add("</g>");
        DrawStrands(svg, figure, colours, hair, before);
        // The outer two locks get no streak of light; for hair that is not loose they are gone
        // already. Of seven locks, five are lit in either case.
        foreach ((Vector2[] points, float width) in isLoose ? fringe[1..^1] : fringe)
        {
            // The streak ends at 0.9 of the curve instead of the tip, and is moved left by 14 % of
            // the width: 2.8 for a width of 20.
            Vector2[] lit = [.. points[..3], Outlines.Bezier(points, 0.9f)];
            svg.Path(Outlines.Lock([.. lit.Select(point => point - new Vector2(width * 0.14f, 0))], 0.5f, 2.2f, 0.4f), colours.Strand, "opacity=\".45\"");
        }
        figure.Line(Shine, 7, .45f, colours.Strand);
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
            figure.EarRing((isLoose ? 86 : 83) * side, isLoose ? 50 : 32, 15);

        // What the hair casts on the face: its shadow, then the light along its edge.
        void OnFace(string colour, float alpha, Vector2 way, Vector2[] locks)
        {
            // The clip sits on the outer group, so the face stays in place while the inner group
            // moves the hair. The opacity is the group's, so shapes that overlap do not add up.
            svg.Add($"<g {face} fill=\"{colour}\" opacity=\"{alpha}\"><g transform=\"translate({way.X} {way.Y})\">");
            Add(svg, before);
            svg.Add("</g>");
            // The inner group is closed by now: these locks move by their own four offsets alone.
            // In the shadow that is 4, 13 for each point.
            foreach ((Vector2[] points, float width) in fringe)
                svg.Add($"<path d=\"{Outlines.Lock([.. points.Zip(locks, Vector2.Add)], 6, width, 0.45f)}\"/>");
            svg.Add("</g>");
        }
    }

    private void DrawHands(SvgText svg, LitFigure figure, ArtistShapes.ColourSet colours)
    {
        string skinFill = svg.Gradient(colours.Skin, 40, 160, -40, 400, inUserSpace: true, [0, 0.4f, 1]);
        // Both arms are painted in the light's colour first and then in skin, so one arm's rim
        // never lies on the other's skin.
        foreach (string paint in (ReadOnlySpan<string>)[$"fill=\"{colours.Rim}\" stroke=\"{colours.Rim}\" stroke-width=\"3\" transform=\"translate(1 -1.5)\"",
            $"fill=\"{skinFill}\""])
            svg.Add($"<g {paint}><path d=\"{Arm}\"/><path d=\"{Arm}\" {Mirrored}/></g>");
        // The handle goes over the arms, and the fingers come last to close round it.
        figure.Microphone(new(0, 124), Vector2.UnitY, 132);
        foreach (Vector2[] finger in Fingers.Select(ArtistShapes.Points))
            figure.Finger(finger[0], 9.5f, finger[1], 9, skinFill);
    }
}
