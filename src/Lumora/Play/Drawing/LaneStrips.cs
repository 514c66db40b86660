namespace Lumora;

/// <summary>
/// Strips of colour from the vanishing point down to the player: the floor, its lanes and lines, the rails, the light
/// on a lane that is pressed.
/// </summary>
public sealed class LaneStrips : FieldGraphic
{
    /// <param name="Left">Where it lies on the judgement line.</param>
    /// <param name="Right">The same for its other edge.</param>
    /// <param name="Color">Multiplied in.</param>
    public record struct Strip(float Left, float Right, Color Color);

    /// <summary>Pictures are stretched evenly over a piece, perspective is not even: pieces grow by no more than this.</summary>
    private const float Growth = 1.3f;

    /// <summary>Pieces of a strip that begins close to the vanishing point.</summary>
    private const int MostPieces = 24;

    /// <summary>Finer lines would break up; they are drawn this wide and fainter.</summary>
    private const float Finest = 1.2f;

    /// <summary>Colours along the way, 0 being the vanishing point and 1 the end.</summary>
    public Gradient Colors = Gradient.White;

    /// <summary>Width on the judgement line of strips that are lines.</summary>
    public float Width;

    /// <summary>Where the strips begin and end; the judgement line lies at 1, the lower edge of the screen at 1.16.</summary>
    public float From = 0.05f;

    public float To = 1.16f;

    private Perspective2dSettings? lanes;
    private Strip[] strips = [];

    public void Lay(Perspective2dSettings lanes, params Strip[] strips)
    {
        this.lanes = lanes;
        this.strips = strips;
        isChanged = true;
    }

    /// <summary>Lines along these places.</summary>
    public void LayLines(Perspective2dSettings lanes, params IEnumerable<float> places) =>
        Lay(lanes, [.. places.Select(x => new Strip(x - Width / 2f, x + Width / 2f, Color.White))]);

    public Color ColorOf(int strip) => strips[strip].Color;

    public void SetColor(int strip, Color color)
    {
        if (strips[strip].Color == color)
            return;
        strips[strip].Color = color;
        isChanged = true;
    }

    protected override int CalcVertexCapacity() => strips.Length * MostPieces * 4;

    protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        if (lanes is null)
            return;
        foreach (ref readonly Strip strip in strips.AsSpan())
            if (strip.Color.A > 0f)
                Fill(strip, verts, uvs, cols);
    }

    private void Fill(in Strip strip, BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        ReadOnlySpan<Gradient.Stop> stops = Colors.Stops;
        float near = From;
        for (int next = 0; near < To;)
        {
            while (next < stops.Length && WayOf(stops[next]) <= near)
                next++;
            float far = MathF.Min(near * Growth, next < stops.Length ? WayOf(stops[next]) : To);
            Piece(strip, near, far, verts, uvs, cols);
            near = far;
        }
    }

    private float WayOf(in Gradient.Stop stop) => From + stop.At * (To - From);

    private void Piece(in Strip strip, float from, float to, BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        Color above = ColorAt(from) * strip.Color, below = ColorAt(to) * strip.Color;
        Span<Vector3> places = verts.AddSlots(4);
        (places[3], places[0]) = Edge(strip, from, ref above);
        (places[2], places[1]) = Edge(strip, to, ref below);
        // Only lines have soft edges: areas are all of one spot.
        Vector2 middle = outerUV.Center, reach = new(Width > 0f ? outerUV.Width / 2f : 0f, 0f);
        Span<Vector2> points = uvs.AddSlots(4);
        points[0] = points[1] = middle + reach;
        points[2] = points[3] = middle - reach;
        Span<Color32> colors = cols.AddSlots(4);
        colors[0] = colors[3] = above;
        colors[1] = colors[2] = below;
    }

    /// <summary>Both ends of a strip's cross-section.</summary>
    private (Vector3 Left, Vector3 Right) Edge(in Strip strip, float way, ref Color color)
    {
        float y = lanes!.TopPos.Y + (lanes.Bottom - lanes.TopPos.Y) * way;
        float middle = (strip.Left + strip.Right) / 2f * way, width = (strip.Right - strip.Left) * way;
        if (width < Finest)
        {
            color.A *= width / Finest;
            width = Finest;
        }
        return (new(middle - width / 2f, y, 0f), new(middle + width / 2f, y, 0f));
    }

    private Color ColorAt(float way)
    {
        ReadOnlySpan<Gradient.Stop> stops = Colors.Stops;
        float at = (way - From) / (To - From);
        int next = 0;
        while (next < stops.Length && stops[next].At < at)
            next++;
        Color shade = next == 0 || next == stops.Length
            ? stops[Math.Min(next, stops.Length - 1)].Color
            : Color.Lerp(stops[next - 1].Color, stops[next].Color, (at - stops[next - 1].At) / (stops[next].At - stops[next - 1].At));
        return shade * color;
    }
}
