using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Kiln;

/// <summary>
/// Finds what a picture draws just as the one before. Where the processor has to fill every pixel, most of its time
/// goes into the large areas at the back, and these seldom change.
/// </summary>
internal sealed class StillGround
{
    /// <summary>After so many pictures it is decided anew what is worth keeping.</summary>
    private const int Trial = 20;

    private readonly List<(Painter.Batch Batch, int Version)> batches = [];
    private Vertex[] vertices = [];
    private int[] indices = [];
    private int vertexCount, indexCount;
    private int steady = int.MaxValue, pictures;
    private bool isKnown;

    /// <summary>So many of the picture's indices, from the back, are the ground that was kept.</summary>
    public int Kept { get; private set; }

    /// <summary>Takes the next picture.</summary>
    /// <param name="isKeptAnew">The ground has grown: it is to be drawn and kept.</param>
    /// <returns>False when the whole picture is the last one again.</returns>
    public bool Follow(Painter painter, List<Painter.Batch> next, out bool isKeptAnew)
    {
        int same = CountSame(painter, next);
        bool isOther = !isKnown || same != painter.Indices.Length || same != indexCount;
        if (isOther)
            Remember(painter, next);
        isKnown = true;
        if (same < Kept)
            Kept = 0;
        steady = Math.Min(steady, same);
        isKeptAnew = false;
        if (++pictures >= Trial)
        {
            isKeptAnew = isOther && steady > Kept;
            if (isKeptAnew)
                Kept = steady;
            (pictures, steady) = (0, int.MaxValue);
        }
        return isOther;
    }

    /// <summary>The last picture is gone: the next one is drawn in any case, and whole.</summary>
    public void Forget()
    {
        batches.Clear();
        vertexCount = indexCount = Kept = 0;
        isKnown = false;
    }

    private int CountSame(Painter painter, List<Painter.Batch> next)
    {
        ReadOnlySpan<int> now = painter.Indices;
        int sameIndices = now.CommonPrefixLength(indices.AsSpan(0, indexCount));
        int sameVertices = MemoryMarshal.AsBytes(painter.Vertices).CommonPrefixLength(MemoryMarshal.AsBytes(vertices.AsSpan(0, vertexCount))) / Unsafe.SizeOf<Vertex>();
        int same = 0;
        for (int i = 0; i < next.Count && i < batches.Count; i++)
        {
            Painter.Batch batch = next[i], last = batches[i].Batch;
            if (batch with { VertexCount = last.VertexCount, IndexCount = last.IndexCount } != last || VersionOf(batch) != batches[i].Version)
                break;
            int at = batch.FirstIndex, end = Math.Min(sameIndices, at + Math.Min(batch.IndexCount, last.IndexCount));
            while (at < end && batch.FirstVertex + now[at] < sameVertices)
                at++;
            // A triangle is there as a whole or not at all.
            same = at - (at - batch.FirstIndex) % 3;
            if (same < batch.FirstIndex + Math.Max(batch.IndexCount, last.IndexCount))
                break;
        }
        return same;
    }

    /// <summary>Pages of the atlas take in new pictures all the time; what is on them stays until all are cleared.</summary>
    private static int VersionOf(in Painter.Batch batch)
        => batch.Texture is not { IsDestroyed: false } texture ? -1 : texture.WhitePixel is null ? texture.Version : Atlas.Version;

    private void Remember(Painter painter, List<Painter.Batch> next)
    {
        batches.Clear();
        foreach (Painter.Batch batch in next)
            batches.Add((batch, VersionOf(batch)));
        (vertexCount, indexCount) = (painter.Vertices.Length, painter.Indices.Length);
        if (vertices.Length < vertexCount)
            vertices = new Vertex[vertexCount * 2];
        if (indices.Length < indexCount)
            indices = new int[indexCount * 2];
        painter.Vertices.CopyTo(vertices);
        painter.Indices.CopyTo(indices);
    }
}
