using System.Collections;

namespace Ext.Kiln3D;

/// <summary>Lends out a fixed number of prepared objects, for effects that show many pictures for a short time.</summary>
public class Pool : ManagedComponent, IEnumerable<PoolCache>
{
    private int nextIndexCounter;

    public PoolCache[] pool = [];

    /// <summary>Where the layout names fewer objects than this, copies of the first one join them.</summary>
    public int capacity;

    /// <summary>Parent of the objects.</summary>
    [field: LayoutField(Optional = true)]
    public Node? CacheBase { get; set; }

    /// <summary>Those that are lent out, the oldest first.</summary>
    protected CachedList<PoolCache> VisibledList { get; } = new();

    public int Count => pool.Length;

    public int RemainCount => Count - VisibledCount;

    public int VisibledCount => VisibledList.Count;

    public LinkedListNode<PoolCache>? VisibledFirstNode => VisibledList.First;

    public PoolCache? this[int index] => index >= 0 && index < Count ? pool[index] : null;

    /// <summary>A free object, looked for from the last one on; -1, with a warning, when all are out.</summary>
    public int NextIndex
    {
        get
        {
            for (int tries = 0; tries < Count; tries++)
            {
                nextIndexCounter %= Count;
                if (!pool[nextIndexCounter].Use)
                    return nextIndexCounter;
                nextIndexCounter++;
            }
            DebugX.LogWarning($"GRAHPIC_POOL_WARN:TOO_MANY_USING_CACHE:{GetType().Name}, POOL_COUNT:{Count}");
            return -1;
        }
    }

    public PoolCache? ShowCache(int index)
    {
        if (this[index] is not { } cache)
            return null;
        cache.Show();
        if (!cache.Use)
        {
            cache.InternalSetUse(true);
            VisibledList.AddLast(cache);
        }
        return cache;
    }

    /// <summary>True when it was lent out.</summary>
    public bool HideCache(int index)
    {
        if (this[index] is not { } cache)
            return false;
        cache.Hide();
        if (!cache.Use)
            return false;
        cache.InternalSetUse(false);
        return VisibledList.Remove(cache);
    }

    public void HideAll()
    {
        for (int i = 0; i < Count; i++)
            if (pool[i].Use)
                HideCache(i);
    }

    public IEnumerator<PoolCache> GetEnumerator() => ((IEnumerable<PoolCache>)pool).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => $"{{Type:{GetType().Name}, Name:{Name}, Count:{Count}, Remain:{RemainCount}}}";

    protected override void Awake()
    {
        if (pool.Length > 0 && pool.Length < capacity)
            pool = [.. pool, .. Enumerable.Range(pool.Length, capacity - pool.Length).Select(_ => pool[0].Object.Clone().Get<PoolCache>()!)];
        VisibledList.Reserve(Count);
        for (int i = 0; i < Count; i++)
        {
            pool[i].Join(this, i);
            HideCache(i);
        }
    }

    protected override void OnDestroy() => pool = [];
}
