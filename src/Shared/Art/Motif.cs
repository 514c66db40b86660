/*
 * Draws the sky and, over it, the marks that the JSON lists for the look's motif. The public Draw
 * finds the marks and their colours, the private one writes a group for each mark, and Places
 * works out where its shape is repeated. The description is read once, at first use, and shared by
 * all drawings.
 */
namespace Lumora.Art;

/// <summary>What lies behind the artist of a card: marks over the sky, as "art/motifs.json" describes them.</summary>
internal sealed class Motif
{
    private static readonly Lazy<Motif> Loaded = new(static () => ArtistShapes.Read<Motif>("motifs"));

    /// <summary>
    /// Of At, Ring, Grid and Fall the first that is set, in this order, decides the places; with
    /// none, the shape is drawn once, unmoved, at its own size. A Line above 0 draws outlines
    /// instead of filled shapes.
    /// </summary>
    public sealed record Mark(string Shape, string Tint, float Alpha, float Line, float[][]? At, Ring? Ring, Grid? Grid, Fall? Fall);

    public sealed record Ring(int Count, float X, float Y, float Radius, float Size, float From, float Step);

    /// <summary>Every second row lies half a step further.</summary>
    public sealed record Grid(int Columns, int Rows, float X, float Y, float Right, float Down, float Size, float Turn);

    /// <summary>
    /// Scatters without a random source: place i takes the fraction of i times a constant. For i =
    /// 1 that is .7549 of the width; for i = 2, 1.5098 leaves .5098. Sizes spread likewise from
    /// Least to Most.
    /// </summary>
    public sealed record Fall(int Count, float X, float Y, float Width, float Height, float Least, float Most, float Turn);

    private readonly record struct Place(float X, float Y, float Size, float Turn);

    /// <summary>
    /// Shapes and Motifs are fields, which the serializer reads only because ArtistShapes.Read sets
    /// IncludeFields.
    /// </summary>
    public required Dictionary<string, string> Shapes;
    public required Dictionary<string, Mark[]> Motifs;

    /// <summary>
    /// Draw throws for a motif that is not listed, so an uncertain name can be tested here first.
    /// </summary>
    public static bool Exists(string name) => Loaded.Value.Motifs.ContainsKey(name);

    public static void Draw(SvgText svg, in ArtistLook look)
    {
        svg.Add($"<rect x=\"-2\" y=\"-2\" width=\"204\" height=\"288\" fill=\"{svg.Gradient(look.Sky, 0.2f, 0, 0.8f, 1)}\"/>");
        foreach (Mark mark in Loaded.Value.Motifs[look.Motif])
            Loaded.Value.Draw(svg, mark, mark.Tint == "deep" ? look.Sky[1] : "#fff");
    }

    private void Draw(SvgText svg, Mark mark, string colour)
    {
        // A Shape that names no entry is taken as path data itself.
        string shape = Shapes.GetValueOrDefault(mark.Shape, mark.Shape);
        // The opacity lies on the group, so shapes of one mark that overlap don't add up to a
        // brighter spot.
        svg.Add(mark.Line > 0
            ? $"<g fill=\"none\" stroke=\"{colour}\" stroke-linecap=\"round\" stroke-linejoin=\"round\" opacity=\"{mark.Alpha}\">"
            : $"<g fill=\"{colour}\" opacity=\"{mark.Alpha}\">");
        // Scaling would thicken the outline too, so its width is divided by the scale: a Line of 2
        // at size 40 is written as 0.5 and drawn four times larger.
        foreach (Place place in Places(mark))
            svg.Add($"<path d=\"{shape}\" transform=\"translate({place.X:0.#} {place.Y:0.#}) rotate({place.Turn:0.#}) scale({place.Size / 10:0.###})\"")
                .Add(mark.Line > 0 ? $" stroke-width=\"{mark.Line * 10 / place.Size:0.##}\"/>" : "/>");
        svg.Add("</g>");
    }

    /// <summary>A shape as large as it is drawn has the size 10.</summary>
    private static IEnumerable<Place> Places(Mark mark) => mark switch
    {
        { At: { } places } => places.Select(static at => new Place(at[0], at[1], at[2], at.ElementAtOrDefault(3))),
        { Ring: { } ring } => Enumerable.Range(0, ring.Count).Select(i =>
        {
            // Degrees clockwise from the top: 0 lies above the centre, 90 to its right. The shape
            // turns along, so its upper side points outwards.
            float turn = ring.From + i * ring.Step;
            (float sin, float cos) = MathF.SinCos(turn * MathF.PI / 180);
            return new Place(ring.X + ring.Radius * sin, ring.Y - ring.Radius * cos, ring.Size, turn);
        }),
        { Grid: { } grid } => from row in Enumerable.Range(0, grid.Rows)
                              from column in Enumerable.Range(0, grid.Columns)
                              select new Place(grid.X + (column + row % 2 * 0.5f) * grid.Right, grid.Y + row * grid.Down, grid.Size, grid.Turn),
        // Multiples of such fractions never heap up.
        { Fall: { } fall } => Enumerable.Range(1, fall.Count).Select(i => new Place(fall.X + i * .7549f % 1 * fall.Width, fall.Y + i * .5698f % 1 * fall.Height,
            fall.Least + i * .618f % 1 * (fall.Most - fall.Least), fall.Turn)),
        _ => [new(0, 0, 10, 0)],
    };
}
