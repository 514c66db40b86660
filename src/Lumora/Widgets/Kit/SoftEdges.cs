namespace Lumora;

/// <summary>
/// The quads of a panel that lets them fade out towards its edges. Colours run evenly over a quad, so it is cut where
/// the fading begins.
/// </summary>
internal sealed class SoftEdges
{
    public readonly BetterList<Vector3> verts = new();
    public readonly BetterList<Vector2> uvs = new();
    public readonly BetterList<Color32> cols = new();

    private readonly float[] across = new float[4];
    private readonly float[] up = new float[4];

    /// <param name="from">The quads as they are.</param>
    /// <param name="area">What the panel shows.</param>
    /// <param name="softness">How far from its edges the fading begins.</param>
    public void Fill(UIPanel.RenderSet from, in Rect area, Vector2 softness)
    {
        verts.Clear();
        uvs.Clear();
        cols.Clear();
        softness = Vector2.Max(softness, new(0.01f));
        for (int quad = 0; quad < from.verts.size; quad += 4)
        {
            Vector3 low = from.verts[quad + 2], high = from.verts[quad];
            int columns = Cut(new(low.X, high.X), new(area.XMin, area.XMax), softness.X, across);
            int rows = Cut(new(low.Y, high.Y), new(area.YMin, area.YMax), softness.Y, up);
            for (int row = 1; row < rows; row++)
                for (int column = 1; column < columns; column++)
                {
                    Add(from, quad, across[column], up[row], area, softness);
                    Add(from, quad, across[column], up[row - 1], area, softness);
                    Add(from, quad, across[column - 1], up[row - 1], area, softness);
                    Add(from, quad, across[column - 1], up[row], area, softness);
                }
        }
    }

    /// <summary>Where what is left of a quad begins, is cut and ends, in shares of its length.</summary>
    /// <returns>How many places there are.</returns>
    private static int Cut(Vector2 quad, Vector2 area, float softness, float[] places)
    {
        Vector2 edges = (area - new Vector2(quad.X)) / (quad.Y - quad.X),
        cuts = (area + new Vector2(softness, -softness) - new Vector2(quad.X)) / (quad.Y - quad.X);
        float start = Math.Max(Math.Min(edges.X, edges.Y), 0), end = Math.Min(Math.Max(edges.X, edges.Y), 1);
        if (!(start < end))
            return 0;
        int count = 0;
        places[count++] = start;
        foreach (float cut in (ReadOnlySpan<float>)[Math.Min(cuts.X, cuts.Y), Math.Max(cuts.X, cuts.Y)])
            if (cut > start && cut < end)
                places[count++] = cut;
        places[count++] = end;
        return count;
    }

    /// <summary>One corner, at a place within a quad that is given in shares of its sides.</summary>
    private void Add(UIPanel.RenderSet from, int quad, float x, float y, in Rect area, Vector2 softness)
    {
        Vector3[] corners = from.verts.buffer;
        Vector2[] points = from.uvs.buffer;
        Vector3 place = Vector3.Lerp(Vector3.Lerp(corners[quad + 2], corners[quad + 1], x), Vector3.Lerp(corners[quad + 3], corners[quad], x), y);
        Vector2 fade = Vector2.Clamp(Vector2.Min(place.xy() - area.Min, area.Max - place.xy()) / softness, Vector2.Zero, Vector2.One);
        Color color = Color.Lerp(Color.Lerp(from.cols[quad + 2], from.cols[quad + 1], x), Color.Lerp(from.cols[quad + 3], from.cols[quad], x), y);
        verts.Add(place);
        uvs.Add(Vector2.Lerp(Vector2.Lerp(points[quad + 2], points[quad + 1], x), Vector2.Lerp(points[quad + 3], points[quad], x), y));
        cols.Add(color.WithAlpha(color.A * fade.X * fade.Y));
    }
}
