namespace Lumora;

/// <summary>Draws the quads of one or several batches as a single widget, in the order that they ask for.</summary>
public class UIBatchSpriteSorter : UIWidget
{
    public UIAtlas? Atlas;

    /// <summary>What a panel that clips takes for the widget's size.</summary>
    public Vector2 ClippingSize = Vector2.One;

    /// <summary>Off, the quads are drawn as they come.</summary>
    public bool IsSorting;

    /// <summary>The most quads of a frame; the buffers hold as many from the start.</summary>
    public int RectangleMaxNum;

    private long[] keys = [];
    private UIBatchSprite.IBatchSpritable[] unsorted = [];

    /// <summary>What is drawn in this frame.</summary>
    public BetterList<UIBatchSprite.IBatchSpritable> SpriteRenderOrder { get; } = new();

    public override Material? material
    {
        get
        {
            if (base.material is null && Atlas.IsAlive())
                base.material = Atlas.spriteMaterial;
            return base.material;
        }
        set => base.material = value;
    }

    public override Vector2 relativeSize => ClippingSize;

    public void SetAtlas(UIAtlas? atlas)
    {
        Atlas = atlas;
        material = atlas?.spriteMaterial;
    }

    protected override void OnStart()
    {
        Node.LocalScale = Vector3.One;
        SpriteRenderOrder.Reserve(RectangleMaxNum);
        if (IsSorting)
            MakeRoom();
    }

    public void BeginUpdate()
    {
        isChanged |= SpriteRenderOrder.size > 0;
        SpriteRenderOrder.Clear();
    }

    /// <summary>The list for the batches to add to.</summary>
    public BetterList<UIBatchSprite.IBatchSpritable> UpdateRenderingOrder()
    {
        isChanged = true;
        return SpriteRenderOrder;
    }

    public void EndUpdate()
    {
        if (IsSorting)
            Sort(SpriteRenderOrder.Span);
    }

    /// <summary>Sorts plain numbers, each an order with a place behind it: equal orders stay as they came.</summary>
    private void Sort(Span<UIBatchSprite.IBatchSpritable> list)
    {
        if (keys.Length < list.Length)
            MakeRoom();
        Span<long> order = keys.AsSpan(0, list.Length);
        for (int i = 0; i < order.Length; i++)
            order[i] = (long)list[i].Order << 32 | (uint)i;
        order.Sort();
        list.CopyTo(unsorted);
        for (int i = 0; i < order.Length; i++)
            list[i] = unsorted[(int)order[i]];
    }

    private void MakeRoom() => (keys, unsorted) = (new long[SpriteRenderOrder.Capacity], new UIBatchSprite.IBatchSpritable[SpriteRenderOrder.Capacity]);

    protected override int CalcVertexCapacity() => RectangleMaxNum * 4;

    protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        foreach (UIBatchSprite.IBatchSpritable it in SpriteRenderOrder.Span)
        {
            int from = it.Start * 4, count = it.Count * 4 - from;
            if (count <= 0)
                continue;
            Span<Vector3> places = verts.AddSlots(count);
            Span<Vector2> points = uvs.AddSlots(count);
            Span<Color32> colors = cols.AddSlots(count);
            if (it is UIBatchSprite.DefaultSpriteCache quad)
            {
                // Nearly all are of this kind, and asking them corner by corner takes most of the time.
                Vector2[] pos = quad.pos;
                (places[0], places[1], places[2], places[3]) = (new(pos[0], 0), new(pos[1], 0), new(pos[2], 0), new(pos[3], 0));
                quad.uv.CopyTo(points);
                colors.Fill(quad.color);
                continue;
            }
            for (int i = 0; i < count; i++)
            {
                places[i] = new(it.GetPosition(from + i), 0);
                points[i] = it.GetUV(from + i);
                colors[i] = it.GetColor(from + i);
            }
        }
    }

    /// <summary>The quads are where they shall be; there is no pivot.</summary>
    protected override void OnApplyTransform(UIGeometry geometry, in Matrix4x4 worldToPanel) => geometry.ApplyTransform(Node.LocalToWorld * worldToPanel);
}
