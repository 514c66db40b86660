namespace Lumora;

/// <summary>The corners of one widget, four a quad: as it wrote them, and where they are in the space of its panel.</summary>
public sealed class UIGeometry
{
    public readonly BetterList<Vector3> verts = new(4);
    public readonly BetterList<Vector2> uvs = new(4);
    public readonly BetterList<Color32> cols = new(4);
    private readonly BetterList<Vector3> inPanel = new(4);

    public bool hasVertices => verts.size > 0;

    public bool hasTransformed => hasVertices && inPanel.size == verts.size;

    public void Clear()
    {
        verts.Clear();
        uvs.Clear();
        cols.Clear();
        inPanel.Clear();
    }

    public void Reserve(int corners)
    {
        verts.Reserve(corners);
        uvs.Reserve(corners);
        cols.Reserve(corners);
        inPanel.Reserve(corners);
    }

    public void ApplyOffset(Vector3 offset)
    {
        foreach (ref Vector3 corner in verts.Span)
            corner += offset;
    }

    public void ApplyTransform(in Matrix4x4 toPanel)
    {
        inPanel.Clear();
        Span<Vector3> moved = inPanel.AddSlots(verts.size);
        for (int i = 0; i < moved.Length; i++)
            moved[i] = Vector3.Transform(verts.buffer[i], toPanel);
    }

    /// <summary>Appends the corners to those of other widgets.</summary>
    public void WriteToBuffers(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        int count = inPanel.size;
        inPanel.Span.CopyTo(verts.AddSlots(count));
        this.uvs.buffer.AsSpan(0, count).CopyTo(uvs.AddSlots(count));
        this.cols.buffer.AsSpan(0, count).CopyTo(cols.AddSlots(count));
    }
}
