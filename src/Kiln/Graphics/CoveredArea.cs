using System.Numerics;

namespace Kiln;

/// <summary>Finds roughly where triangles lie on the screen, so that a picture of them is copied only there.</summary>
internal static class CoveredArea
{
    private const int Columns = 24, Rows = 15;

    /// <summary>Rectangles that cover the triangles and do not overlap.</summary>
    /// <param name="painter">With its corners in pixels.</param>
    /// <param name="batches">What it has drawn.</param>
    /// <param name="from">The first index.</param>
    /// <param name="to">The one before which to end.</param>
    /// <param name="width">Of the screen, in pixels.</param>
    /// <param name="height">The same.</param>
    public static List<Rect> Find(Painter painter, List<Painter.Batch> batches, int from, int to, int width, int height)
    {
        bool[,] isCovered = new bool[Rows, Columns];
        foreach (Painter.Batch batch in batches)
            for (int at = Math.Max(from, batch.FirstIndex); at < Math.Min(to, batch.FirstIndex + batch.IndexCount); at += 3)
                Mark(isCovered, painter.Vertices.Slice(batch.FirstVertex, batch.VertexCount), painter.Indices.Slice(at, 3), new(width, height));

        List<Rect> areas = [];
        for (int row = 0; row < Rows; row++)
            for (int column = 0, first = 0; column <= Columns; column++)
                if (column == Columns || !isCovered[row, column])
                {
                    if (column > first)
                        areas.Add(new(first * width / Columns, row * height / Rows, column * width / Columns - first * width / Columns,
                            (row + 1) * height / Rows - row * height / Rows));
                    first = column + 1;
                }
        return areas;
    }

    private static void Mark(bool[,] isCovered, ReadOnlySpan<Vertex> corners, ReadOnlySpan<int> triangle, Vector2 screen)
    {
        Vector2 a = corners[triangle[0]].Position, b = corners[triangle[1]].Position, c = corners[triangle[2]].Position, fields = new(Columns, Rows);
        // One pixel more on each side, which the edges may touch.
        Vector2 low = (Vector2.Min(a, Vector2.Min(b, c)) - Vector2.One) / screen * fields,
            high = (Vector2.Max(a, Vector2.Max(b, c)) + Vector2.One) / screen * fields;
        for (int row = Math.Max((int)low.Y, 0); row <= Math.Min(high.Y, Rows - 1); row++)
            for (int column = Math.Max((int)low.X, 0); column <= Math.Min(high.X, Columns - 1); column++)
                isCovered[row, column] = true;
    }
}
