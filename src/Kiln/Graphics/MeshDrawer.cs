using System.Numerics;
using System.Runtime.InteropServices;

namespace Kiln;

/// <summary>Shows a mesh at its object's place, to every camera that draws the object's layer.</summary>
public sealed class MeshDrawer : Component
{
    [NotInLayout] public Mesh? Mesh;

    /// <summary>Of meshes that are equally far away, those of a lower order are drawn first.</summary>
    public int Order;

    /// <summary>The mesh is drawn once with each.</summary>
    [NotInLayout] public Material[] Materials = [];

    /// <summary>Called before the mesh is drawn, when it is in view.</summary>
    [NotInLayout] public Action? BeforeDraw;

    /// <summary>How far the middle of the mesh is away.</summary>
    private float depth;

    internal static List<MeshDrawer> Running { get; } = [];

    protected internal override void OnEnable() => Running.Add(this);

    protected internal override void OnDisable() => Running.Remove(this);

    /// <summary>Farthest first. Depths change seldom, so there is next to nothing to do; equal ones keep the order in which they came.</summary>
    internal static void SortByDepth()
    {
        foreach (MeshDrawer drawer in Running)
            drawer.depth = drawer.Mesh is { Bounds: var (min, max) } ? Vector3.Transform((min + max) / 2, drawer.Node.LocalToWorld).Z : 0;
        for (int i = 1; i < Running.Count; i++)
        {
            MeshDrawer moving = Running[i];
            int at = i;
            for (; at > 0 && moving.LiesBehind(Running[at - 1]); at--)
                Running[at] = Running[at - 1];
            Running[at] = moving;
        }
    }

    private bool LiesBehind(MeshDrawer other) => depth != other.depth ? depth > other.depth : Order < other.Order;

    /// <param name="painter">Where to draw.</param>
    /// <param name="toScreen">From world space to the canvas of the screen.</param>
    internal void Draw(Painter painter, in Matrix4x4 toScreen)
    {
        if (!Mesh.IsAlive() || !Mesh.IsDrawable)
            return;
        Matrix4x4 place = Node.LocalToWorld * toScreen;
        if (!painter.Clip.Overlaps(Painter.Around(Mesh.Bounds.Min, Mesh.Bounds.Max, place)))
            return;
        BeforeDraw?.Invoke();
        foreach (Material material in Materials)
            if (material.IsAlive() && material.Mode is { } blend)
                Draw(painter, Mesh, material, blend, place);
    }

    private static void Draw(Painter painter, Mesh mesh, Material material, Blend blend, in Matrix4x4 place)
    {
        Vector2 uvScale = material.MainTextureScale, uvOffset = material.MainTextureOffset;
        if (material.IsClipping)
        {
            Rect area = material.ClipArea;
            painter.PushClip(Painter.Around(new(area.Min, 0), new(area.Max, 0), place));
            (uvScale, uvOffset) = (Vector2.One, Vector2.Zero);
        }
        // Pictures begin at the top, meshes count from the bottom.
        uvScale.Y = -uvScale.Y;
        uvOffset.Y = 1 - uvOffset.Y;

        Vector4 tint = new Vector4(material.Color.R, material.Color.G, material.Color.B, material.Color.A) / 255f;
        int count = mesh.UsedVertices;
        Span<Vertex> corners = mesh.QuadCount > 0
            ? painter.AddQuads(material.MainTexture, mesh.QuadCount)
            : painter.AddTriangles(material.MainTexture, count, mesh.Triangles);
        ReadOnlySpan<Vector3> points = mesh.Vertices.AsSpan(0, count);
        ReadOnlySpan<Vector2> uvs = mesh.Uvs.AsSpan(0, count);
        // As numbers they are compared at once: the corners of a quad mostly share one.
        ReadOnlySpan<int> colors = MemoryMarshal.Cast<Color32, int>(mesh.Colors.AsSpan(0, count));
        Vector2 right = new(place.M11, place.M12), up = new(place.M21, place.M22), away = new(place.M31, place.M32), origin = new(place.M41, place.M42);
        int last = ~colors[0];
        Vector4 shade = default;
        for (int i = 0; i < corners.Length; i++)
        {
            if (colors[i] != last)
            {
                last = colors[i];
                Color32 color = mesh.Colors[i];
                shade = new Vector4(color.R, color.G, color.B, color.A) * tint;
                float alpha = shade.W;
                shade *= alpha;
                shade.W = blend == Blend.Additive ? 0 : alpha;
            }
            Vector3 point = points[i];
            corners[i].Position = right * point.X + up * point.Y + away * point.Z + origin;
            corners[i].Color = shade;
            corners[i].Uv = uvs[i] * uvScale + uvOffset;
        }
        if (material.IsClipping)
            painter.PopClip();
    }
}
