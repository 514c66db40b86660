namespace Ext.Collection.AntiGC;

/// <summary>A growable array of values, stored side by side.</summary>
public class FastValueArray<T> : FastArrayBase<T> where T : struct
{
    public FastValueArray(int capacity) : base(capacity) { }

    public FastValueArray(int capacity, int count) : base(capacity) => Resize(count);

    public FastValueArray(int capacity, T[] items) : base(capacity) => AddRange(items, 0, items.Length);

    private FastValueArray(T[] items) : base(items) { }

    /// <summary>Makes the plain array the buffer of a new one; nothing is copied.</summary>
    public static FastValueArray<T> Cast(T[] items) => new(items);

    public static explicit operator FastValueArray<T>(T[] items) => Cast(items);

    public static FastValueArray<T> Copy(FastValueArray<T> src)
    {
        FastValueArray<T> copy = new(src.Capacity);
        copy.AddRange(src.Pool, 0, src.Count);
        return copy;
    }

    public FastValueArray<T> Clone() => Copy(this);
}
