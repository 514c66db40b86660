namespace Kiln;

/// <summary>Fields side by side with shared corners: how pictures in nine parts and gradients are drawn.</summary>
internal static class Grid
{
    private static readonly Dictionary<(int Columns, int Rows, bool Hollow), int[]> Known = [];

    /// <summary>Room for the corners of a grid, row by row.</summary>
    /// <param name="columns">Corners in a row, one more than fields.</param>
    /// <param name="rows">Corners in a column.</param>
    /// <param name="hollow">Leaves out the fields that do not lie at an edge.</param>
    public static Span<Vertex> Add(Painter painter, Texture? texture, int columns, int rows, bool hollow = false)
    {
        if (!Known.TryGetValue((columns, rows, hollow), out int[]? triangles))
            Known[(columns, rows, hollow)] = triangles = Connect(columns, rows, hollow);
        return painter.AddTriangles(texture, columns * rows, triangles);
    }

    private static int[] Connect(int columns, int rows, bool hollow)
    {
        List<int> triangles = [];
        for (int row = 0; row < rows - 1; row++)
            for (int column = 0; column < columns - 1; column++)
            {
                if (hollow && row > 0 && row < rows - 2 && column > 0 && column < columns - 2)
                    continue;
                int corner = row * columns + column;
                triangles.AddRange([corner, corner + 1, corner + columns + 1, corner + columns + 1, corner + columns, corner]);
            }
        return [.. triangles];
    }
}
