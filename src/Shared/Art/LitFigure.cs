namespace Lumora.Art;

/// <summary>What all poses are drawn with. The light comes from behind: each part lies on a bright copy of itself, moved a little towards it.</summary>
internal sealed class LitFigure(SvgText svg, ArtistShapes.ColourSet colours, float edge = 3.5f)
{
    /// <summary>Strands lie four by four: how far aside, how wide, and how bright.</summary>
    private static readonly (float Aside, float Width, float Alpha)[] Strand = [(-30, 1.6f, .30f), (-12, 3, .20f), (8, 1.6f, .34f), (26, 2.2f, .16f)];

    private readonly string moved = $"transform=\"translate({edge} {-edge * 0.7f})\"";

    /// <summary>The bright copies of these alone.</summary>
    public void Light(params ReadOnlySpan<string> shapes)
    {
        foreach (string shape in shapes)
            svg.Path(shape, colours.Rim, moved);
    }

    public void Fill(string shape, string fill)
    {
        Light(shape);
        svg.Path(shape, fill);
    }

    /// <summary>Hair that falls behind: the light shows above it.</summary>
    public void FillHair(string fill, params ReadOnlySpan<string> masses)
    {
        foreach (string mass in masses)
            svg.Path(mass, colours.Rim, $"transform=\"translate(.8 {-edge * 0.8f})\"");
        foreach (string mass in masses)
            svg.Path(mass, fill);
    }

    /// <summary>A line in the colour of the light, or in another.</summary>
    public void Line(string shape, float width, float alpha, string? colour = null, bool isRound = true) => svg.Path(shape, "none",
        $"stroke=\"{colour ?? colours.Rim}\" stroke-width=\"{width}\" {(isRound ? "stroke-linecap=\"round\" " : "")}opacity=\"{alpha}\"");

    public void Collar(string collar, string seam)
    {
        Line(collar, 5, .75f, isRound: false);
        Line(seam, 2, .4f, isRound: false);
    }

    public void Eye(string lid, string lashes, float width = 2)
    {
        svg.Path(lid, colours.Hair[2], $"stroke=\"{colours.Hair[2]}\" stroke-width=\"{width}\" stroke-linejoin=\"round\"");
        Line(lashes, width + 1, 1, colours.Hair[2]);
    }

    /// <param name="curve">The four points of a strand that lies so far aside.</param>
    /// <param name="width">Times the usual one.</param>
    public void Strands(Func<float, Vector2[]> curve, float width = 1)
    {
        foreach ((float aside, float across, float alpha) in Strand)
            svg.Path(Outlines.Lock(curve(aside), 0.5f, across * width, 0.6f), colours.Strand, $"opacity=\"{alpha}\"");
    }

    /// <param name="locks">From the face backwards: four points and a width each.</param>
    /// <param name="fill">Of the hair.</param>
    /// <param name="lit">How far the light shows at each of the four points.</param>
    /// <param name="peak">Where on its way a lit lock is widest.</param>
    public void Fringe(IEnumerable<string> locks, string fill, Vector2[] lit, float peak)
    {
        (Vector2[] Points, float Width)[] all = [.. locks.Select(ArtistShapes.Lock)];
        foreach ((Vector2[] points, float width) in all.Take(5))
            svg.Path(Outlines.Lock([.. points.Zip(lit, Vector2.Add)], 1, width, peak), colours.Rim, "opacity=\".7\"");
        foreach ((Vector2[] points, float width) in all.Reverse())
            svg.Path(Outlines.Lock(points, 6, width, 0.45f), fill);
        foreach ((Vector2[] points, float width) in all)
            svg.Path(Outlines.Lock([.. points.Select(point => point + new Vector2(-width * 0.3f, 2))], 0.5f, 2.2f, 0.4f), colours.Strand, "opacity=\".45\"");
    }

    public void EarRing(float x, float y, float size) =>
        svg.Path(ArtistPicture.Glint(x, y, size), "#fff").Add($"<circle cx=\"{x}\" cy=\"{y}\" r=\"4\" fill=\"#fff\"/>");

    /// <param name="head">The middle of its head.</param>
    /// <param name="along">Where its handle leads, 1 long.</param>
    /// <param name="length">From there to the handle's end.</param>
    public void Microphone(Vector2 head, Vector2 along, float length)
    {
        Vector2 across = new(-along.Y, along.X), ring = head + along * 25;
        Fill(Outlines.Capsule(head + along * 20, 13, head + along * length, 9), svg.Gradient([colours.Hair[1], colours.Hair[2]], 1, 0, 0, 1));
        svg.Add($"<circle cx=\"{head.X + 3}\" cy=\"{head.Y - 2.5f}\" r=\"25\" fill=\"{colours.Rim}\"/>")
            .Add($"<circle cx=\"{head.X}\" cy=\"{head.Y}\" r=\"25\" fill=\"{colours.Hair[2]}\"/>")
            .Path("M-19 -9l28 -10M-22 2l40 -15M-19 12l40 -15M-11 20l30 -11", "none",
                $"transform=\"translate({head.X} {head.Y})\" stroke=\"{colours.Strand}\" stroke-width=\"2\" opacity=\".55\"")
            .Path(Outlines.Capsule(ring - across * 15, 4, ring + across * 15, 4), colours.Rim);
    }

    public void Finger(Vector2 from, float radiusFrom, Vector2 to, float radiusTo, string skin)
    {
        string shape = Outlines.Capsule(from, radiusFrom, to, radiusTo);
        svg.Path(shape, colours.Rim, "opacity=\".45\" transform=\"translate(.8 -1.4)\"").Path(shape, skin);
    }
}
