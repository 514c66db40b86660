using System.Numerics;
using System.Runtime.InteropServices;

namespace Kiln;

/// <summary>
/// Finds what a picture draws just as the one before. Where the processor has to fill every pixel, this is drawn once
/// and kept: the ground below what moves, and the menu above it.
/// </summary>
internal sealed class StillParts
{
    /// <summary>After so many pictures it is decided anew what is worth keeping.</summary>
    private const int Trial = 20;

    /// <summary>Screens that a part must fill to be worth it: its own picture is copied faster than it was drawn.</summary>
    private const float LeastArea = 0.7f;

    /// <param name="From">The first of the picture's indices that belongs to it.</param>
    /// <param name="To">The first after it.</param>
    /// <param name="Number">Of the picture that was made of it.</param>
    public readonly record struct Part(int From, int To, int Number);

    private readonly List<(Painter.Batch Batch, int Version)> batches = [];
    private readonly List<Part> found = [];
    private Vertex[] vertices = [];
    private int[] indices = [];
    private int indexCount, pictures;
    private bool isKnown;

    /// <summary>The triangles that were others at some time of this trial.</summary>
    private bool[] moved = [];

    /// <summary>From back to front.</summary>
    public List<Part> Kept { get; } = [];

    /// <summary>Takes the next picture.</summary>
    /// <param name="painter">With its corners in pixels.</param>
    /// <param name="next">Its batches.</param>
    /// <param name="screen">How many pixels there are.</param>
    /// <param name="isKeptAnew">There are other parts now: they are to be drawn and kept.</param>
    /// <returns>False when the whole picture is the last one again.</returns>
    public bool Follow(Painter painter, List<Painter.Batch> next, float screen, out bool isKeptAnew)
    {
        bool isOther = MarkMoved(painter, next) || !isKnown;
        if (isOther)
            Remember(painter, next);
        isKnown = true;
        for (int i = Kept.Count; i-- > 0;)
            if (Kept[i].To > indexCount || moved.AsSpan(Kept[i].From / 3, (Kept[i].To - Kept[i].From) / 3).Contains(true))
                Kept.RemoveAt(i);
        isKeptAnew = false;
        if (++pictures < Trial)
            return isOther;
        FindStill(painter, next, screen);
        isKeptAnew = isOther && !found.SequenceEqual(Kept);
        if (isKeptAnew)
        {
            Kept.Clear();
            Kept.AddRange(found);
        }
        pictures = 0;
        Array.Clear(moved);
        return isOther;
    }

    /// <summary>The last picture is gone: the next one is drawn in any case, and whole.</summary>
    public void Forget()
    {
        batches.Clear();
        Kept.Clear();
        indexCount = 0;
        isKnown = false;
    }

    /// <returns>False when each triangle is what it was.</returns>
    private bool MarkMoved(Painter painter, List<Painter.Batch> next)
    {
        ReadOnlySpan<int> now = painter.Indices;
        if (moved.Length < now.Length / 3)
            Array.Resize(ref moved, now.Length);
        bool isOther = now.Length != indexCount;
        for (int i = 0; i < next.Count; i++)
        {
            Painter.Batch batch = next[i], last = i < batches.Count ? batches[i].Batch : default;
            bool isSameKind = i < batches.Count && batches[i].Version == VersionOf(batch)
                && batch with { VertexCount = last.VertexCount, IndexCount = last.IndexCount } == last;
            int end = isSameKind ? last.FirstIndex + last.IndexCount : 0;
            ReadOnlySpan<Vertex> corners = painter.Vertices.Slice(batch.FirstVertex, batch.VertexCount),
                lastCorners = vertices.AsSpan(last.FirstVertex, last.VertexCount);
            for (int at = batch.FirstIndex; at < batch.FirstIndex + batch.IndexCount; at += 3)
                if (at >= end || !IsSame(corners, now.Slice(at, 3), lastCorners, indices.AsSpan(at, 3)))
                    isOther = moved[at / 3] = true;
        }
        return isOther;
    }

    private static bool IsSame(ReadOnlySpan<Vertex> corners, ReadOnlySpan<int> triangle, ReadOnlySpan<Vertex> lastCorners, ReadOnlySpan<int> lastTriangle)
    {
        for (int i = 0; i < 3; i++)
            if (!MemoryMarshal.AsBytes(corners.Slice(triangle[i], 1)).SequenceEqual(MemoryMarshal.AsBytes(lastCorners.Slice(lastTriangle[i], 1))))
                return false;
        return true;
    }

    private void FindStill(Painter painter, List<Painter.Batch> next, float screen)
    {
        found.Clear();
        int from = 0;
        float area = 0;
        foreach (Painter.Batch batch in next)
            for (int at = batch.FirstIndex; at < batch.FirstIndex + batch.IndexCount; at += 3)
                if (moved[at / 3])
                {
                    End(at);
                    (from, area) = (at + 3, 0);
                }
                else
                    area += AreaOf(painter.Vertices.Slice(batch.FirstVertex, batch.VertexCount), painter.Indices.Slice(at, 3)) / screen;
        End(painter.Indices.Length);

        void End(int to)
        {
            if (area >= LeastArea)
                found.Add(new(from, to, found.Count));
        }
    }

    private static float AreaOf(ReadOnlySpan<Vertex> corners, ReadOnlySpan<int> triangle)
    {
        Vector2 a = corners[triangle[0]].Position, ab = corners[triangle[1]].Position - a, ac = corners[triangle[2]].Position - a;
        return MathF.Abs(ab.X * ac.Y - ab.Y * ac.X) / 2;
    }

    /// <summary>Pages of the atlas take in new pictures all the time; what is on them stays until all are cleared.</summary>
    private static int VersionOf(in Painter.Batch batch)
        => batch.Texture is not { IsDestroyed: false } texture ? -1 : texture.WhitePixel is null ? texture.Version : Atlas.Version;

    private void Remember(Painter painter, List<Painter.Batch> next)
    {
        batches.Clear();
        foreach (Painter.Batch batch in next)
            batches.Add((batch, VersionOf(batch)));
        indexCount = painter.Indices.Length;
        if (vertices.Length < painter.Vertices.Length)
            vertices = new Vertex[painter.Vertices.Length * 2];
        if (indices.Length < indexCount)
            indices = new int[indexCount * 2];
        painter.Vertices.CopyTo(vertices);
        painter.Indices.CopyTo(indices);
    }
}
