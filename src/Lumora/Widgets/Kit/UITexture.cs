namespace Lumora;

/// <summary>
/// Shows a texture of its own, or a part of it. Each has its own material and so its own draw call, unless it shares
/// one with all others that show the same.
/// </summary>
public class UITexture : UIWidget
{
    /// <summary>A material for every widget that shows the same texture with the same shader.</summary>
    public sealed class TextureBatchData
    {
        private static readonly Dictionary<(Texture?, string), TextureBatchData> Map = [];

        public required Texture? Texture { get; init; }
        public required string Shader { get; init; }
        public required Material SharedMaterial { get; init; }

        /// <summary>How many use it; the last one takes it along.</summary>
        public int RefCount { get; private set; }

        public static TextureBatchData Open(Texture? texture, string shader)
        {
            if (!Map.TryGetValue((texture, shader), out TextureBatchData? entry))
                Map[(texture, shader)] = entry = new() { Texture = texture, Shader = shader, SharedMaterial = new(shader) { MainTexture = texture } };
            entry.RefCount++;
            return entry;
        }

        public static void Close(TextureBatchData? entry)
        {
            if (entry is not null && --entry.RefCount <= 0)
                Map.Remove((entry.Texture, entry.Shader));
        }
    }

    private TextureBatchData? batch;
    private Material? own;

    /// <summary>The part that is shown, in texture coordinates.</summary>
    [field: LayoutField]
    public Rect uvRect { get; set => Change(ref field, value); } = new(0, 0, 1, 1);

    /// <summary>Shares its material, and so its draw call.</summary>
    [field: LayoutField]
    public bool isBatchRendering { get; set => Show(ref field, value); }

    [field: LayoutField]
    public string shader { get; set => Show(ref field, value); } = "Unlit/Texture";

    public override Texture? mainTexture { get; set => Show(ref field, value); }

    /// <summary>A material from outside takes the place of the own one; while sharing, only its looks are taken over.</summary>
    public override Material? material
    {
        get
        {
            if (base.material is null)
                AutoOpenCloseBatchData(force: true);
            return base.material;
        }
        set
        {
            if (isBatchRendering)
            {
                (shader, mainTexture) = (value?.Shader ?? "Unlit/Texture", value?.MainTexture);
                return;
            }
            own = null;
            base.material = value;
        }
    }

    public bool hasDynamicMaterial => own is not null;

    protected override bool OnKeepMaterial => true;

    private void Show<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        AutoOpenCloseBatchData(force: true);
    }

    /// <summary>Chooses between the shared material and an own one.</summary>
    /// <param name="force">Also when nothing but texture or shader has changed.</param>
    public void AutoOpenCloseBatchData(bool force)
    {
        if (!force && isBatchRendering == (batch is not null))
            return;
        if (isBatchRendering)
            OpenBatchNode();
        else
            CloseBatchNode();
    }

    /// <summary>Takes the material of all that show the same.</summary>
    public void OpenBatchNode()
    {
        TextureBatchData? before = batch;
        // The new one first: it may be the same, and must not go meanwhile.
        batch = TextureBatchData.Open(mainTexture, shader);
        TextureBatchData.Close(before);
        own = null;
        base.material = batch.SharedMaterial;
        isChanged = true;
    }

    /// <summary>Takes a material of its own.</summary>
    public void CloseBatchNode()
    {
        TextureBatchData.Close(batch);
        batch = null;
        own ??= new(shader) { Name = Name };
        (own.Shader, own.MainTexture) = (shader, mainTexture);
        base.material = own;
        isChanged = true;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        TextureBatchData.Close(batch);
        batch = null;
    }

    public override void MakePixelPerfect()
    {
        if (mainTexture is { } texture)
            Node.LocalScale = new(uvRect.Size * new Vector2(texture.Width, texture.Height), 1);
        base.MakePixelPerfect();
    }

    protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols) => FillQuad(verts, uvs, cols, uvRect);
}
