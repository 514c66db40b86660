namespace Lumora;

/// <summary>
/// Sprites for a changing number of things, each known by a key: whoever is not named again in a frame disappears.
/// </summary>
public class UISpriteSet : Component
{
    /// <summary>A sprite and what it shows now.</summary>
    public sealed class SpriteCache(UISprite sprite)
    {
        public readonly UISprite sprite = sprite;
        public int key;

        /// <summary>Named in this frame.</summary>
        public bool use;
        public float deltaTime;
        public int sprIdx;
    }

    public UIAtlas Atlas = null!;
    public UIPanel Panel = null!;

    /// <summary>Where the sprites hang; below the panel if nothing is set.</summary>
    [LayoutField(Optional = true)] public SceneObject? ObjectBase;

    /// <summary>How many are made at the start.</summary>
    public int SpriteMaxCount;
    public string[] SpriteNames = [];
    public string SpriteNamePrefix = "";
    public UIWidget.Pivot SpritePivot = UIWidget.Pivot.Center;

    private string[] names = [];

    public CachedPool<SpriteCache> Pool { get; private set; } = null!;

    public int SpriteRenderCount => Pool.Count;

    protected override void Awake()
    {
        names = [.. SpriteNames.Select(it => SpriteNamePrefix + it)];
        OnMakePool();
    }

    protected virtual void OnMakePool() => Pool = new(SpriteMaxCount, Create);

    private SpriteCache Create(CachedPool<SpriteCache> pool)
    {
        UISprite sprite = TESSELTools.AddSprite(ObjectBase ?? Panel.Object, Atlas, Atlas.spriteList[0].name);
        sprite.Name = $"{Name}_s{pool.Capacity:D3}";
        sprite.pivot = SpritePivot;
        sprite.Object.SetActive(false);
        return new(sprite);
    }

    public void BeginUpdate()
    {
        for (LinkedListNode<SpriteCache>? at = Pool.First; at is not null; at = at.Next)
            at.Value.use = false;
    }

    public UISprite RenderSprite(int key, Vector2 pos, float w, float h, int sprIdx, int depth)
    {
        SpriteCache it = GetSpriteCache(key);
        it.sprIdx = sprIdx;
        it.sprite.spriteName = names[sprIdx];
        return Place(it.sprite, pos, w, h, depth);
    }

    /// <summary>Goes through all pictures, so many a second.</summary>
    public UISprite RenderSpriteAutoAnim(int key, Vector2 pos, float w, float h, float fps, int depth)
    {
        if (names.Length < 2)
            throw new InvalidOperationException($"ERROR: spriteset animate error. sprite len = {names.Length}");
        SpriteCache it = GetSpriteCache(key);
        if (fps > 0)
        {
            it.deltaTime += Clock.Delta;
            if (it.deltaTime > 1 / fps)
            {
                it.deltaTime -= 1 / fps;
                it.sprIdx = (it.sprIdx + 1) % names.Length;
                it.sprite.spriteName = names[it.sprIdx];
            }
        }
        return Place(it.sprite, pos, w, h, depth);
    }

    /// <summary>A picture in texture coordinates, with its edges moved by pixels of the atlas; nothing for one that is missing.</summary>
    public Rect CalcSpriteUV(int sprIdx, int xMinOffset, int yMinOffset, int xMaxOffset, int yMaxOffset)
        => Atlas.GetSprite(names[sprIdx]) is { } picture
            ? Atlas.ToTexCoords(TESSELMath.MoveEdges(picture.outer, new(xMinOffset, yMinOffset, xMaxOffset, yMaxOffset))) : default;

    private static UISprite Place(UISprite sprite, Vector2 pos, float w, float h, int depth)
    {
        sprite.Node.LocalPosition = new(pos, 1);
        sprite.Node.LocalScale = new(w, h, 1);
        sprite.depth = depth;
        return sprite;
    }

    /// <summary>Hides what was not named.</summary>
    public void EndUpdate()
    {
        for (LinkedListNode<SpriteCache>? at = Pool.Last, before; at is not null; at = before)
        {
            before = at.Previous;
            if (at.Value.use)
                continue;
            at.Value.sprite.Object.SetActive(false);
            Pool.Remove(at);
        }
    }

    public SpriteCache GetSpriteCache(int key)
    {
        LinkedListNode<SpriteCache>? at = Pool.First;
        while (at is not null && at.Value.key != key)
            at = at.Next;
        if (at is null)
        {
            at = Pool.AllocLast();
            at.Value.key = key;
            at.Value.sprite.Object.SetActive(true);
        }
        at.Value.use = true;
        return at.Value;
    }
}
