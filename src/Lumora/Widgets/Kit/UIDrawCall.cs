namespace Lumora;

/// <summary>
/// The quads of one material of a panel, as they go to the screen. Draw calls lie one behind the other like the
/// widgets in them: from far to near, then by depth, then in the order in which they were made.
/// </summary>
public sealed class UIDrawCall : Component
{
    /// <summary>What happens at the edges of a panel.</summary>
    public enum Clipping
    {
        None,
        HardClip,
        AlphaClip,
        SoftClip,
    }

    public const string STR_tc = "Unlit/Transparent Colored";
    public const string STR_tsad1 = "Unlit/Transparent SrcAlpha One";
    public const string STR_ac = "Unlit/Additive Colored";

    private const int MostVertices = 65_000;

    /// <summary>Shaders with these words in their names have variants that clip.</summary>
    private static readonly string[] ClippingKeys = ["Transparent Colored", "SrcAlpha One", "Additive"];

    private readonly Mesh mesh = new();
    private readonly Material[] materials = new Material[1];
    private UIPanel panel = null!;
    private MeshDrawer drawer = null!;
    private Material? clippedMaterial;
    private Material? clippedFrom;

    public UIPanel.RenderSet renderSet { get; private set; } = null!;

    /// <summary>The panel's, with a shader that can clip.</summary>
    public Clipping clipping => panel.clipping != Clipping.None && CanClip(renderSet.mat.Shader) ? panel.clipping : Clipping.None;

    public int triangles => mesh.QuadCount * 2;

    internal static UIDrawCall Create(UIPanel panel, UIPanel.RenderSet renderSet)
    {
        SceneObject it = new($"_UIDrawCall [{renderSet.mat.Name}]", panel.Node, onCanvas: false) { Layer = panel.Object.Layer };
        UIDrawCall call = it.Add<UIDrawCall>();
        (call.panel, call.renderSet, call.drawer) = (panel, renderSet, it.Add<MeshDrawer>());
        (call.drawer.Mesh, call.drawer.Materials, call.drawer.BeforeDraw) = (call.mesh, call.materials, call.UpdateMaterials);
        return call;
    }

    private static bool CanClip(string shader)
    {
        foreach (string key in ClippingKeys)
            if (shader.Contains(key, StringComparison.Ordinal))
                return true;
        return false;
    }

    /// <summary>Takes the quads over. The buffers are not copied: they are drawn as they are at the end of the frame.</summary>
    public void Set(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        mesh.QuadCount = 0;
        if (verts.size == 0 || verts.size != uvs.size || verts.size != cols.size || verts.size % 4 != 0)
            DebugX.LogError($"UIWidgets must fill the buffer with 4 vertices per quad. Found {verts.size}");
        else if (verts.size >= MostVertices)
            DebugX.LogError($"Too many vertices on one panel: {verts.size}");
        else
        {
            (mesh.Vertices, mesh.Uvs, mesh.Colors, mesh.QuadCount) = (verts.buffer, uvs.buffer, cols.buffer, verts.size / 4);
            mesh.RecalculateBounds();
            drawer.Order = renderSet.depth;
        }
    }

    public void Clear() => mesh.QuadCount = 0;

    /// <summary>Chooses the material, which is a copy of its own where the panel clips.</summary>
    public void UpdateMaterials()
    {
        Material shared = renderSet.mat;
        materials[0] = shared;
        if (clipping == Clipping.None)
            return;
        string shader = $"{shared.Shader} ({clipping})";
        if (clippedMaterial is null || clippedFrom != shared || clippedMaterial.Shader != shader)
            (clippedMaterial, clippedFrom) = (new(shared) { Shader = shader }, shared);
        Rect area = panel.clipArea;
        clippedMaterial.MainTexture = shared.MainTexture;
        clippedMaterial.MainTextureOffset = -area.Center / (area.Size / 2);
        clippedMaterial.MainTextureScale = Vector2.One / (area.Size / 2);
        materials[0] = clippedMaterial;
    }
}
