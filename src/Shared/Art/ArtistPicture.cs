using System.Text;

namespace Lumora.Art;

/// <summary>Draws artists as SVG: on a card of 200 x 284, or as a round face for profiles.</summary>
public static class ArtistPicture
{
    private const float RimWidth = 3.5f;

    /// <summary>The picture of a card, without frame, letter and stars.</summary>
    /// <param name="look">The artist.</param>
    /// <param name="isCutOut">Leave out what lies behind the artist.</param>
    public static string Card(in ArtistLook look, bool isCutOut = false)
    {
        SvgText svg = new();
        if (!isCutOut)
            CardBackdrop.Draw(svg, look);
        string flip = look.FacesLeft ? "translate(200 0) scale(-1 1) " : "";
        // A singer with a microphone needs room for the arm.
        svg.Add($"<g transform=\"{flip}{(look.HasMicrophone ? "translate(78 130) scale(.53)" : "translate(88 138) scale(.52)")}\">");
        Figure(svg, look, look.HasMicrophone);
        return svg.Add("</g>").ToSvg("0 0 200 284");
    }

    /// <summary>What lies behind the artist of a card, alone.</summary>
    public static string Backdrop(in ArtistLook look)
    {
        SvgText svg = new();
        CardBackdrop.Draw(svg, look);
        return svg.ToSvg("0 0 200 284");
    }

    /// <summary>The face on a plain sky, for round profile pictures.</summary>
    public static string Face(in ArtistLook look)
    {
        SvgText svg = new();
        svg.Add($"<rect x=\"-170\" y=\"-210\" width=\"400\" height=\"400\" fill=\"{svg.Gradient(look.Sky, 0.2f, 0, 0.8f, 1)}\"/>");
        Figure(svg, look, withMicrophone: false);
        return svg.ToSvg("-170 -210 400 400");
    }

    /// <summary>Adds the artist to a drawing: the ear lies at 0, 0, the crown 190 above it.</summary>
    public static void Figure(SvgText svg, in ArtistLook look, bool withMicrophone)
    {
        ArtistShapes shapes = ArtistShapes.Instance;
        ArtistShapes.HairStyle hair = shapes.Hair[look.Hair];
        ArtistShapes.ColourSet colours = shapes.Colours[look.Colours];
        string crown = shapes.Crowns[hair.Crown], rim = colours.Rim, strand = colours.Strand;

        string hairFill = look.Hair == "flow"
            ? svg.Gradient(colours.Hair, 110, -190, -260, 290, inUserSpace: true, [0, 0.4f, 1])
            : svg.Gradient(colours.Hair, 100, -190, -150, 210, inUserSpace: true);
        string skinFill = svg.Gradient(colours.Skin, 1, 0.3f, 0.2f, 0.8f, stops: [0, 0.35f, 1]);
        string coatFill = svg.Gradient(colours.Coat, 1, 0, 0.3f, 1);
        string neckFill = svg.Gradient([colours.Skin[2], colours.Skin[1]], 0, 0, 0, 1);
        string hairArea = svg.NewId();
        svg.Add($"<clipPath id=\"{hairArea}\"><path d=\"{hair.Mass}\"/><path d=\"{crown}\"/></clipPath>");
        // The light comes from behind: each shape lies on a bright copy of itself, moved a little towards the face.
        string lit = $"transform=\"translate({RimWidth} {-RimWidth * 0.7f})\"";

        DrawHairMass();
        svg.Add($"<g {lit} fill=\"{rim}\"><path d=\"{shapes.Torso}\"/><path d=\"{shapes.Face}\"/></g>");
        svg.Path(shapes.Torso, skinFill).Path(shapes.Face, skinFill).Path(shapes.Neck, neckFill).Path(shapes.Jacket, coatFill);
        svg.Path("M-58 206 C-30 240 34 250 96 203", "none", $"stroke=\"{rim}\" stroke-width=\"5\" opacity=\".75\"");
        svg.Path("M-66 220 C-30 258 40 268 110 213", "none", $"stroke=\"{rim}\" stroke-width=\"2\" opacity=\".4\"");
        if (hair.InFront)
        {
            svg.Path(crown, rim, lit);
            DrawHairMass();
        }
        DrawEye(svg, colours.Hair[2]);
        if (!hair.InFront)
            svg.Path(crown, rim, lit);
        svg.Path(crown, hairFill);
        DrawStrands(svg, hair, look.Hair == "flow", hairArea, strand);
        DrawFringe(svg, look.Hair, hairFill, rim, strand);
        svg.Path("M-52 -96 C-34 -146 20 -168 66 -150", "none", $"stroke=\"{strand}\" stroke-width=\"7\" stroke-linecap=\"round\" opacity=\".45\"");

        if (look.HasHeadphones)
            svg.Path("M30 -187 C-24 -180 -46 -100 -22 -40", "none", $"stroke=\"{rim}\" stroke-width=\"15\"")
                .Add($"<rect x=\"-48\" y=\"-46\" width=\"60\" height=\"92\" rx=\"29\" fill=\"{rim}\"/>")
                .Add($"<rect x=\"-34\" y=\"-30\" width=\"32\" height=\"60\" rx=\"16\" fill=\"{colours.Hair[1]}\" opacity=\".6\"/>");
        else
            svg.Path(Glint(18, 62, 17), "#fff").Add("<circle cx=\"18\" cy=\"62\" r=\"4\" fill=\"#fff\"/>");
        if (withMicrophone)
            DrawMicrophone(svg, colours, skinFill, coatFill, lit);

        void DrawHairMass() => svg
            .Path(hair.Mass, rim, $"transform=\"translate(.8 {-RimWidth * 0.8f})\"")
            .Path(hair.Mass, hairFill);
    }

    private static void DrawEye(SvgText svg, string colour) => svg
        .Path("M68 -26 C76 -14 92 -9 107 -15 C94 -5 76 -6 68 -26Z", colour, $"stroke=\"{colour}\" stroke-width=\"2\" stroke-linejoin=\"round\"")
        .Path("M104 -14l7 7M95 -11l4 8", "none", $"stroke=\"{colour}\" stroke-width=\"3\" stroke-linecap=\"round\"");

    private static void DrawStrands(SvgText svg, ArtistShapes.HairStyle hair, bool wide, string area, string colour)
    {
        float spread = wide ? 1f : 0.5f;
        svg.Add($"<g clip-path=\"url(#{area})\">");
        foreach (string strand in hair.Strands)
        {
            Vector2[] bends = ArtistShapes.Points(strand);
            foreach ((float offset, float width, float alpha) in (ReadOnlySpan<(float, float, float)>)[(-30, 1.6f, .30f), (-12, 3, .20f), (8, 1.6f, .34f),
                (26, 2.2f, .16f)])
            {
                Vector2 root = new(26 + offset * 0.5f, -180 + MathF.Abs(offset) * 0.2f);
                Vector2 first = bends[1] + new Vector2(1.1f, 1.3f) * offset * spread, second = bends[2] + new Vector2(0.7f, 1.1f) * offset * spread;
                svg.Path(Lock([root, first, second, bends[0]], 0.5f, width, 0.6f), colour, $"opacity=\"{alpha}\"");
            }
        }
        svg.Add("</g>");
    }

    private static void DrawFringe(SvgText svg, string hair, string fill, string rim, string strand)
    {
        string[] all = ArtistShapes.Instance.Fringes[hair == "short" ? "short" : "swept"];
        (Vector2[] Points, float Width)[] locks = [.. all.Take(hair is "pony" or "bun" ? 5 : all.Length)
            .Select(static text => ArtistShapes.Points(text)).Select(static points => (points[..4], points[4].X))];

        foreach ((Vector2[] points, float width) in locks.Take(5))
            svg.Path(Lock([.. points.Select(static (point, i) => point + new Vector2(i > 0 ? 2 : 0, i > 1 ? -1.5f : 4))], 1, width, 0.6f), rim,
                "opacity=\".7\"");
        foreach ((Vector2[] points, float width) in locks.Reverse())
            svg.Path(Lock(points, 6, width, 0.45f), fill);
        foreach ((Vector2[] points, float width) in locks)
            svg.Path(Lock([.. points.Select(point => point + new Vector2(-width * 0.3f, 2))], 0.5f, 2.2f, 0.4f), strand, "opacity=\".45\"");
    }

    private static void DrawMicrophone(SvgText svg, ArtistShapes.ColourSet colours, string skinFill, string coatFill, string lit)
    {
        Vector2 head = new(164, 64), along = new(0.46f, 0.888f), across = new(-0.888f, 0.46f);
        Vector2 At(float distance, float side = 0) => head + along * distance + across * side;
        string arm = Capsule(At(92, -2), 21, new(214, 470), 46), palm = Capsule(At(52, -6), 21, At(96, -4), 22), grip = Capsule(At(20), 13, At(140), 9);
        string gripFill = svg.Gradient([colours.Hair[1], colours.Hair[2]], 1, 0, 0, 1);

        svg.Add($"<g {lit} fill=\"{colours.Rim}\"><path d=\"{arm}\"/><path d=\"{palm}\"/></g>").Path(arm, coatFill).Path(palm, skinFill);
        svg.Path(grip, colours.Rim, lit).Path(grip, gripFill);
        svg.Add($"<circle cx=\"167\" cy=\"61.5\" r=\"25\" fill=\"{colours.Rim}\"/><circle cx=\"164\" cy=\"64\" r=\"25\" fill=\"{colours.Hair[2]}\"/>");
        svg.Path("M145 55L173 45M142 66L182 51M145 76L185 61M153 84L183 73", "none", $"stroke=\"{colours.Strand}\" stroke-width=\"2\" opacity=\".55\"");
        svg.Path(Capsule(At(25, -15), 4, At(25, 15), 4), colours.Rim);
        foreach (float finger in (ReadOnlySpan<float>)[40, 59, 78, 96])
        {
            string shape = Capsule(At(finger, 13), 10.5f, At(finger + 5, -16), 11);
            svg.Path(shape, colours.Rim, "opacity=\".45\" transform=\"translate(.8 -1.4)\"").Path(shape, skinFill);
        }
    }

    /// <summary>A lock of hair along a curve of four points: it swells to its width and ends in a tip.</summary>
    private static string Lock(Vector2[] curve, float rootWidth, float width, float peak)
    {
        const int Steps = 18;
        List<Vector2> left = [], right = [];
        for (int i = 0; i <= Steps; i++)
        {
            float t = i / (float)Steps;
            Vector2 direction = Vector2.Normalize(Bezier(curve, MathF.Min(1, t + 0.01f)) - Bezier(curve, MathF.Max(0, t - 0.01f)));
            float half = t < peak
                ? rootWidth + (width - rootWidth) * MathF.Sin(t / peak * MathF.PI / 2)
                : width * MathF.Cos((t - peak) / (1 - peak) * MathF.PI / 2);
            Vector2 side = new Vector2(-direction.Y, direction.X) * half, at = Bezier(curve, t);
            left.Add(at + side);
            right.Add(at - side);
        }
        right.Reverse();
        StringBuilder path = new("M");
        path.AppendJoin('L', left.Concat(right).Select(static point => $"{SvgText.Number(point.X)} {SvgText.Number(point.Y)}"));
        return path.Append('Z').ToString();
    }

    private static Vector2 Bezier(Vector2[] p, float t)
    {
        float u = 1 - t;
        return u * u * u * p[0] + 3 * u * u * t * p[1] + 3 * u * t * t * p[2] + t * t * t * p[3];
    }

    /// <summary>The outline round two circles.</summary>
    private static string Capsule(Vector2 a, float radiusA, Vector2 b, float radiusB)
    {
        Vector2 way = b - a;
        float angle = MathF.Atan2(way.Y, way.X), open = MathF.Acos(Math.Clamp((radiusA - radiusB) / way.Length(), -1, 1));
        string On(Vector2 centre, float radius, float at) =>
            $"{SvgText.Number(centre.X + radius * MathF.Cos(at))} {SvgText.Number(centre.Y + radius * MathF.Sin(at))}";
        return $"M{On(a, radiusA, angle + open)}L{On(b, radiusB, angle + open)}A{radiusB} {radiusB} 0 0 0 {On(b, radiusB, angle - open)}"
            + $"L{On(a, radiusA, angle - open)}A{radiusA} {radiusA} 0 {(radiusA > radiusB ? 1 : 0)} 0 {On(a, radiusA, angle + open)}Z";
    }

    /// <summary>A spark with four points and hollow sides.</summary>
    public static string Glint(float x, float y, float r) => $"M{x} {y - r}Q{x} {y} {x + r} {y}Q{x} {y} {x} {y + r}Q{x} {y} {x - r} {y}Q{x} {y} {x} {y - r}Z";
}
