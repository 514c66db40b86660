using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Kiln;

/// <summary>
/// Collects the triangles of a frame. Neighbours with the same texture and clip rectangle become one batch; the
/// buffers are kept from frame to frame, so that a warm painter allocates nothing.
/// </summary>
public sealed class Painter
{
    /// <param name="Texture">Null for plain colours.</param>
    /// <param name="Clip">In world space.</param>
    internal readonly record struct Batch(Texture? Texture, Rect Clip, int FirstVertex, int VertexCount, int FirstIndex, int IndexCount);

    internal static readonly Rect WholeScreen = new(-ScreenInfo.Width / 2f, -ScreenInfo.Height / 2f, ScreenInfo.Width, ScreenInfo.Height);

    private readonly List<Batch> batches = [];
    private readonly Stack<Rect> clips = new();
    private Vertex[] vertices = new Vertex[16384];
    private int[] indices = new int[24576];
    private int vertexCount, indexCount, batchVertices, batchIndices;
    private Texture? texture;
    private Rect clip = WholeScreen;

    /// <summary>What is drawn now lies inside this rectangle of world space.</summary>
    public Rect Clip => clip;

    internal Span<Vertex> Vertices => vertices.AsSpan(0, vertexCount);
    /// <summary>Counted from the first vertex of their batch.</summary>
    internal ReadOnlySpan<int> Indices => indices.AsSpan(0, indexCount);

    internal List<Batch> Finish()
    {
        CloseBatch();
        return batches;
    }

    internal void Begin()
    {
        batches.Clear();
        vertexCount = indexCount = batchVertices = batchIndices = 0;
        texture = null;
        BeginLayer();
    }

    /// <summary>Each layer draws on the whole screen, whatever the one before left behind.</summary>
    internal void BeginLayer()
    {
        clips.Clear();
        SetClip(WholeScreen);
    }

    /// <summary>The same rectangle, but for edges that lie on those of the screen: they go on to the window's.</summary>
    internal static Rect ToWindow(in Rect area)
    {
        Rect screen = WholeScreen, window = Enlarge(screen);
        return Rect.FromEdges(area.XMin <= screen.XMin ? window.XMin : area.XMin, area.YMin <= screen.YMin ? window.YMin : area.YMin,
            area.XMax >= screen.XMax ? window.XMax : area.XMax, area.YMax >= screen.YMax ? window.YMax : area.YMax);
    }

    /// <summary>What is drawn until <see cref="EndOverhang"/> reaches beyond the screen to the edges of the window.</summary>
    /// <returns>What belongs to the end.</returns>
    internal (int Batch, int Vertex) BeginOverhang()
    {
        CloseBatch();
        return (batches.Count, vertexCount);
    }

    /// <param name="begin">What the begin gave.</param>
    /// <param name="isStretched">Only what touches an edge of the screen goes on; otherwise all is enlarged, as pictures are.</param>
    internal void EndOverhang((int Batch, int Vertex) begin, bool isStretched = false)
    {
        CloseBatch();
        float scale = ScreenInfo.Overhang;
        // Boxes have a soft rim, which may be that wide.
        Vector2 edge = WholeScreen.Max - new Vector2(6), beyond = WholeScreen.Max * scale;
        foreach (ref Vertex corner in vertices.AsSpan(begin.Vertex..vertexCount))
        {
            Vector2 place = corner.Position;
            corner.Position = isStretched ? new(GoOn(place.X, edge.X, beyond.X), GoOn(place.Y, edge.Y, beyond.Y)) : place * scale;
        }
        foreach (ref Batch batch in CollectionsMarshal.AsSpan(batches)[begin.Batch..])
            batch = batch with { Clip = Enlarge(batch.Clip) };

        static float GoOn(float place, float edge, float beyond) => MathF.Abs(place) < edge ? place : MathF.CopySign(beyond, place);
    }

    private static Rect Enlarge(in Rect area)
        => new(area.X * ScreenInfo.Overhang, area.Y * ScreenInfo.Overhang, area.Width * ScreenInfo.Overhang, area.Height * ScreenInfo.Overhang);

    /// <summary>Cuts off what follows outside the rectangle, until <see cref="PopClip"/>.</summary>
    /// <param name="world">The rectangle.</param>
    /// <param name="reachesWindow">It may lie beside the screen as well.</param>
    public void PushClip(in Rect world, bool reachesWindow = false)
    {
        clips.Push(clip);
        SetClip((reachesWindow ? ToWindow(clip) : clip).Intersect(world));
    }

    public void PopClip() => SetClip(clips.Pop());

    /// <summary>A textured rectangle (plain colour without a texture).</summary>
    /// <param name="texture">The picture, or null for a plain area.</param>
    /// <param name="rect">Place in the local space of <paramref name="toWorld"/>, y up.</param>
    /// <param name="uv">Part of the texture, v from the top.</param>
    /// <param name="color">Tint, alpha not multiplied in.</param>
    /// <param name="toWorld">From local to world space.</param>
    public void Quad(Texture? texture, in Rect rect, in Rect uv, Color color, in Matrix4x4 toWorld, Blend blend = Blend.Alpha)
    {
        Rect piece = uv;
        if (texture is null && this.texture?.WhitePixel is { } white)
        {
            texture = this.texture;
            piece = new(white.X, white.Y, 0, 0);
        }
        texture = SizedFor(texture, rect, uv, toWorld);
        Vector4 tint = Premultiply(color, blend);
        Span<Vertex> corners = AddQuads(texture, 1);
        corners[0] = new(ToWorld(rect.XMin, rect.YMin, toWorld), tint, new(piece.XMin, piece.YMax));
        corners[1] = new(ToWorld(rect.XMin, rect.YMax, toWorld), tint, new(piece.XMin, piece.YMin));
        corners[2] = new(ToWorld(rect.XMax, rect.YMax, toWorld), tint, new(piece.XMax, piece.YMin));
        corners[3] = new(ToWorld(rect.XMax, rect.YMin, toWorld), tint, new(piece.XMax, piece.YMax));
    }

    /// <summary>The copy of a picture that has as many pixels as it is drawn with.</summary>
    internal static Texture? SizedFor(Texture? texture, in Rect rect, in Rect uv, in Matrix4x4 toWorld)
        => texture?.Half is null ? texture
            : texture.For(rect.Size * new Vector2(toWorld.M11, toWorld.M12).Length() * ScreenInfo.PixelScale, Vector2.Abs(uv.Size));

    /// <summary>
    /// Room for quads of four corners each (any order round the quad), to be filled by the caller at once:
    /// positions in world space, colours as <see cref="Premultiply"/> gives them.
    /// </summary>
    public Span<Vertex> AddQuads(Texture? texture, int count)
    {
        UseTexture(texture);
        int first = vertexCount;
        Reserve(count * 4, count * 6);
        for (int i = 0; i < count; i++)
        {
            int corner = first - batchVertices + i * 4;
            indices[indexCount++] = corner;
            indices[indexCount++] = corner + 1;
            indices[indexCount++] = corner + 2;
            indices[indexCount++] = corner + 2;
            indices[indexCount++] = corner + 3;
            indices[indexCount++] = corner;
        }
        vertexCount += count * 4;
        return vertices.AsSpan(first, count * 4);
    }

    /// <summary>Room for any triangles; the indices count from the first of these corners.</summary>
    public Span<Vertex> AddTriangles(Texture? texture, int corners, ReadOnlySpan<int> triangles)
    {
        UseTexture(texture);
        int first = vertexCount;
        Reserve(corners, triangles.Length);
        foreach (int corner in triangles)
            indices[indexCount++] = first - batchVertices + corner;
        vertexCount += corners;
        return vertices.AsSpan(first, corners);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector4 Premultiply(Color color, Blend blend = Blend.Alpha)
        => new(color.R * color.A, color.G * color.A, color.B * color.A, blend == Blend.Additive ? 0f : color.A);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector2 ToWorld(float x, float y, in Matrix4x4 m)
        => new(x * m.M11 + y * m.M21 + m.M41, x * m.M12 + y * m.M22 + m.M42);

    /// <summary>The upright rectangle round a box that was turned, scaled or moved.</summary>
    internal static Rect Around(Vector3 min, Vector3 max, in Matrix4x4 m)
    {
        Vector3 centre = Vector3.Transform((min + max) / 2, m), half = (max - min) / 2;
        Vector2 reach = new(
            Math.Abs(half.X * m.M11) + Math.Abs(half.Y * m.M21) + Math.Abs(half.Z * m.M31),
            Math.Abs(half.X * m.M12) + Math.Abs(half.Y * m.M22) + Math.Abs(half.Z * m.M32));
        return new(centre.X - reach.X, centre.Y - reach.Y, 2 * reach.X, 2 * reach.Y);
    }

    private void UseTexture(Texture? next)
    {
        if (next == texture)
            return;
        CloseBatch();
        texture = next;
    }

    private void SetClip(in Rect next)
    {
        if (next == clip)
            return;
        CloseBatch();
        clip = next;
    }

    private void CloseBatch()
    {
        if (indexCount > batchIndices && clip.Width > 0 && clip.Height > 0)
            batches.Add(new(texture, clip, batchVertices, vertexCount - batchVertices, batchIndices, indexCount - batchIndices));
        batchVertices = vertexCount;
        batchIndices = indexCount;
    }

    private void Reserve(int moreVertices, int moreIndices)
    {
        if (vertexCount + moreVertices > vertices.Length)
            Array.Resize(ref vertices, Math.Max(vertices.Length * 2, vertexCount + moreVertices));
        if (indexCount + moreIndices > indices.Length)
            Array.Resize(ref indices, Math.Max(indices.Length * 2, indexCount + moreIndices));
    }
}
