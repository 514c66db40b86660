namespace Lumora;

/// <summary>
/// The quads of one material of a panel, as they go to the screen. Draw calls lie one behind the other like the
/// widgets in them: from far to near, then by depth, then in the order in which they were made.
/// </summary>
public sealed class UIDrawCall
{
    /// <summary>What happens at the edges of a panel.</summary>
    public enum Clipping
    {
        None,
        HardClip,
        AlphaClip,
        SoftClip,
    }

    private const int MostVertices = 65_000;

    private static readonly List<UIDrawCall> All = [];

    private readonly UIPanel panel;
    private Vector3[] places = [];
    private Vector2[] uvs = [];
    private Color32[] colors = [];
    private int vertexCount;

    internal UIDrawCall(UIPanel panel, UIPanel.RenderSet renderSet)
    {
        this.panel = panel;
        this.renderSet = renderSet;
        All.Add(this);
    }

    public UIPanel.RenderSet renderSet { get; }

    public Material material => renderSet.mat;

    /// <summary>The panel's, with a shader that can clip.</summary>
    public Clipping clipping => material.CanClip ? panel.clipping : Clipping.None;

    public int triangles => vertexCount / 2;

    /// <summary>Draws all that a camera sees.</summary>
    /// <param name="painter">Where to draw.</param>
    /// <param name="layers">One bit for each layer.</param>
    /// <param name="toScreen">From the kit's world space to that of the screen.</param>
    internal static void DrawAll(Painter painter, int layers, in Matrix4x4 toScreen)
    {
        Sort();
        foreach (UIDrawCall call in All)
            if (call.vertexCount > 0 && call.panel.IsRunning && (layers & 1 << call.panel.Object.Layer) != 0)
                call.Draw(painter, toScreen);
    }

    /// <summary>Next to nothing changes from one frame to the next.</summary>
    private static void Sort()
    {
        for (int i = 1; i < All.Count; i++)
            for (int at = i; at > 0 && LiesBehind(All[at].renderSet, All[at - 1].renderSet); at--)
                (All[at - 1], All[at]) = (All[at], All[at - 1]);
    }

    private static bool LiesBehind(UIPanel.RenderSet a, UIPanel.RenderSet b) => a.z != b.z ? a.z > b.z : a.depth < b.depth;

    /// <summary>Takes the quads over. The buffers are not copied: they are drawn as they are at the end of the frame.</summary>
    public void Set(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        Clear();
        if (verts.size == 0 || verts.size != uvs.size || verts.size != cols.size || verts.size % 4 != 0)
            DebugX.LogError((object)$"UIWidgets must fill the buffer with 4 vertices per quad. Found {verts.size}");
        else if (verts.size >= MostVertices)
            DebugX.LogError((object)$"Too many vertices on one panel: {verts.size}");
        else
            (places, this.uvs, colors, vertexCount) = (verts.buffer, uvs.buffer, cols.buffer, verts.size);
    }

    public void Clear() => vertexCount = 0;

    /// <summary>For the panel, when it goes.</summary>
    internal void Close() => All.Remove(this);

    private void Draw(Painter painter, in Matrix4x4 toScreen)
    {
        Matrix4x4 m = panel.Node.LocalToWorld * toScreen;
        // A panel that was moved out of sight is still there, high above the screen.
        if (m.M42 > Node.HiddenFrom)
            return;
        bool isClipped = clipping != Clipping.None;
        if (isClipped)
            painter.PushClip(ToScreen(panel.clipArea, m));
        Write(painter.AddQuads(material.Texture, vertexCount / 4), m);
        if (isClipped)
            painter.PopClip();
    }

    private void Write(Span<Vertex> corners, in Matrix4x4 m)
    {
        Vector2 right = new(m.M11, m.M12), up = new(m.M21, m.M22), away = new(m.M31, m.M32), origin = new(m.M41, m.M42);
        ReadOnlySpan<Vector3> places = this.places.AsSpan(0, corners.Length);
        ReadOnlySpan<Vector2> uvs = this.uvs.AsSpan(0, corners.Length);
        ReadOnlySpan<Color32> colors = this.colors.AsSpan(0, corners.Length);
        Color32 last = colors[0];
        Vector4 tint = Painter.Premultiply(last, material.Blend);
        for (int i = 0; i < corners.Length; i++)
        {
            if (colors[i] != last)
                tint = Painter.Premultiply(last = colors[i], material.Blend);
            Vector3 place = places[i];
            corners[i].Position = right * place.X + up * place.Y + away * place.Z + origin;
            corners[i].Color = tint;
            // Textures count their rows from the top, the kit from the bottom.
            corners[i].Uv = new(uvs[i].X, 1 - uvs[i].Y);
        }
    }

    private static Rect ToScreen(in Rect area, in Matrix4x4 m)
    {
        Vector2 a = Vector2.Transform(area.Min, m), b = Vector2.Transform(area.Max, m);
        Vector2 min = Vector2.Min(a, b), max = Vector2.Max(a, b);
        return Rect.FromEdges(min.X, min.Y, max.X, max.Y);
    }
}
