namespace Lumora;

/// <summary>
/// Hands out the quads of one frame from a fixed store: no object, no widget for each. A
/// <see cref="UIBatchSpriteSorter"/> draws them.
/// </summary>
public partial class UIBatchSprite : Component
{
    /// <summary>Something that the sorter draws: quads of four corners each.</summary>
    public interface IBatchSpritable
    {
        /// <summary>Lower ones are drawn first.</summary>
        int Order { get; set; }

        /// <summary>The end of the quads to draw.</summary>
        int Count { get; }

        /// <summary>The first quad to draw.</summary>
        int Start { get; }

        Vector2 GetPosition(int idx);

        Vector2 GetUV(int idx);

        Color32 GetColor(int idx);
    }

    /// <summary>A part of one of the batch's pictures.</summary>
    public sealed class UVSet
    {
        public int Index;
        public int xMinOffset;
        public int xMaxOffset;
        public int yMinOffset;
        public int yMaxOffset;
        public Rect UV;
    }

    private static readonly string[] NoNames = [];

    private Rect[] spriteUVs = [];

    public UIAtlas Atlas = null!;

    /// <summary>How many quads there are for a frame.</summary>
    public int SpriteMaxCount;

    public string[] SpriteNames = NoNames;

    public string SpriteNamePrefix = "";

    /// <summary>For whoever places the quads.</summary>
    public UIWidget.Pivot SpriteDefaultPivot = UIWidget.Pivot.Center;

    [NotInLayout] public UVSet[] UVSets = [];

    /// <summary>The place in the atlas for each name, -1 for one that is not there.</summary>
    public FixedValueArray<int>? SpriteIndexes { get; private set; }

    public FixedArray<string>? SpriteNamesFinished { get; private set; }

    public FixedPool<IBatchSpritable>? Pool { get; private set; }

    public bool IsAvailablePool => Ready.IsAvailablePool;

    public int SpriteRenderCount => Ready.Count;

    private FixedPool<IBatchSpritable> Ready
    {
        get
        {
            if (Pool is null)
                Reset();
            return Pool!;
        }
    }

    protected override void Start() => _ = Ready;

    public void Reset()
    {
        Pool ??= OnMakePool();
        ChangeSpriteNames();
        ResetUVSets();
        Clear();
    }

    protected virtual FixedPool<IBatchSpritable> OnMakePool() => new(SpriteMaxCount, SpriteMaxCount, static _ => new DefaultSpriteCache());

    public void ChangeSpriteNames()
    {
        SpriteNamesFinished = new(SpriteNames.Length);
        foreach (string name in SpriteNames)
            SpriteNamesFinished.Add(SpriteNamePrefix + name);
        LoadIndexes();
    }

    public void LoadIndexes()
    {
        if (SpriteIndexes is null || SpriteIndexes.Capacity < SpriteNamesFinished!.Count)
            SpriteIndexes = new(SpriteNamesFinished!.Count);
        SpriteIndexes.Clear();
        foreach (string name in SpriteNamesFinished)
            SpriteIndexes.Add(Atlas.IsAlive() ? Atlas.FindSpriteIndex(name) : -1);
        spriteUVs = [.. Enumerable.Range(0, SpriteIndexes.Count).Select(it => CalcSpriteUV(it, 0, 0, 0, 0))];
    }

    /// <returns>The atlas before.</returns>
    public UIAtlas ChangeAtlas(UIAtlas atlas)
    {
        UIAtlas before = Atlas;
        Atlas = atlas;
        LoadIndexes();
        return before;
    }

    public void ResetUVSets()
    {
        foreach (UVSet set in UVSets)
            set.UV = CalcSpriteUV(set.Index, set.xMinOffset, set.xMaxOffset, set.yMinOffset, set.yMaxOffset);
    }

    public void Clear() => Pool?.Clear();

    /// <summary>Takes all quads of the last frame back.</summary>
    public virtual void BeginUpdate() => Clear();

    /// <summary>One more quad; ask <see cref="IsAvailablePool"/> first.</summary>
    public virtual IBatchSpritable RenderSprite(int order)
    {
        IBatchSpritable taken = Ready.Alloc();
        taken.Order = order;
        return taken;
    }

    /// <summary>Hands all quads of this frame over, in the order in which they were taken.</summary>
    public virtual void EndUpdate(BetterList<IBatchSpritable> buffer)
    {
        Span<IBatchSpritable> slots = buffer.AddSlots(Ready.Count);
        for (int i = 0; i < slots.Length; i++)
            slots[i] = Pool![i];
    }

    /// <summary>A picture in texture coordinates; nothing for one that is missing.</summary>
    public Rect GetSpriteUV(int sprIdx) => (uint)sprIdx < (uint)spriteUVs.Length ? spriteUVs[sprIdx] : default;

    /// <summary>The same with its edges moved by pixels of the atlas.</summary>
    public Rect CalcSpriteUV(int sprIdx, int xMinOffset, int xMaxOffset, int yMinOffset, int yMaxOffset)
    {
        if (SpriteIndexes is null || (uint)sprIdx >= (uint)SpriteIndexes.Count || !Atlas.IsAlive())
            return default;
        int index = SpriteIndexes[sprIdx];
        if ((uint)index >= (uint)Atlas.spriteList.Count)
            return default;
        return Atlas.ToTexCoords(TESSELMath.MoveEdges(Atlas.spriteList[index].outer, new(xMinOffset, yMinOffset, xMaxOffset, yMaxOffset)));
    }

    /// <summary>From a quad's place to its upper left corner, in shares of its size.</summary>
    public static Vector2 CalcPivotOffset(UIWidget.Pivot pivot) => new((int)pivot % 3 * -0.5f, (int)pivot / 3 * 0.5f);
}
