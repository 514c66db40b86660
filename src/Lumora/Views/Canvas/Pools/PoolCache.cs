namespace Ext.Kiln3D;

/// <summary>One object of a pool. It is shown and hidden by switching it on and off.</summary>
public class PoolCache : ManagedComponent
{
    private static long uniqueKeyCounter;

    /// <summary>Its place in the pool.</summary>
    public int Index { get; private set; } = -1;

    public Pool? Pool { get; private set; }

    /// <summary>It is lent out.</summary>
    public bool Use { get; private set; }

    /// <summary>Another one each time that it is lent out: who kept the object can tell whether it is still his.</summary>
    public long UniqueKey { get; private set; }

    public override void Show() => Active();

    public override void Hide() => Inactive();

    public void InternalSetUse(bool value)
    {
        if (Use == value)
            return;
        Use = value;
        if (value)
            UniqueKey = ++uniqueKeyCounter;
    }

    public override string ToString() => $"{{Type:{GetType().Name}, Index:{Index}, UniqueKey:{UniqueKey}, Used:{Use}}}";

    internal void Join(Pool pool, int index) => (Pool, Index) = (pool, index);
}
