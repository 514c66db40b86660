using System.Numerics;

namespace Kiln;

/// <summary>
/// Triangles with a texture and a colour at each corner. The arrays are used as they are handed over, without a copy:
/// whoever fills them goes on doing so, and they may be longer than what the triangles use.
/// </summary>
public sealed class Mesh : EngineObject
{
    private int[] triangles = [];
    private int triangleVertices;

    public Vector3[] Vertices { get; set; } = [];

    /// <summary>Texture coordinates, v counted from the bottom.</summary>
    public Vector2[] Uvs { get; set; } = [];

    public Color32[] Colors { get; set; } = [];

    /// <summary>Three vertices each.</summary>
    public int[] Triangles
    {
        get => triangles;
        set
        {
            triangles = value;
            triangleVertices = 0;
            foreach (int vertex in value)
                triangleVertices = Math.Max(triangleVertices, vertex + 1);
        }
    }

    /// <summary>In place of triangles: so many quads of four vertices each. Their number may change in every frame.</summary>
    public int QuadCount { get; set; }

    /// <summary>The box round all vertices as <see cref="RecalculateBounds"/> found it; a mesh is drawn when it lies in view.</summary>
    public (Vector3 Min, Vector3 Max) Bounds { get; set; }

    internal int UsedVertices => QuadCount > 0 ? QuadCount * 4 : triangleVertices;

    /// <summary>Everything that a triangle needs is there.</summary>
    internal bool IsDrawable => UsedVertices > 0 && Vertices.Length >= UsedVertices && Uvs.Length >= UsedVertices && Colors.Length >= UsedVertices;

    public void RecalculateBounds()
    {
        if (UsedVertices == 0 || Vertices.Length < UsedVertices)
        {
            Bounds = default;
            return;
        }
        Vector3 min = Vertices[0], max = min;
        foreach (Vector3 vertex in Vertices.AsSpan(0, UsedVertices))
        {
            min = Vector3.Min(min, vertex);
            max = Vector3.Max(max, vertex);
        }
        Bounds = (min, max);
    }
}
