namespace Ext.Collection.AntiGC;

/// <summary>A growable array of references.</summary>
public class FastArray<T> : FastArrayBase<T> where T : class
{
    public FastArray(int capacity) : base(capacity) { }

    public FastArray(int capacity, int count) : base(capacity) => Resize(count);

    public FastArray(int capacity, T[] items) : base(capacity) => AddRange(items, 0, items.Length);

    private FastArray(T[] items) : base(items) { }

    /// <summary>Makes the plain array the buffer of a new one; nothing is copied.</summary>
    public static FastArray<T> Cast(T[] items) => new(items);

    public static explicit operator FastArray<T>(T[] items) => Cast(items);

    public static FastArray<T> Copy(FastArray<T> src)
    {
        FastArray<T> copy = new(src.Capacity);
        copy.AddRange(src.Pool, 0, src.Count);
        return copy;
    }

    public FastArray<T> Clone() => Copy(this);

    /// <summary>Starts again with an empty buffer of that size.</summary>
    public void Purge(int capacity, int count = 0) => ReplaceBuffer(capacity, count);
}
