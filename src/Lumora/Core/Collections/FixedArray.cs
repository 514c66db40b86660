namespace Ext.Collection.AntiGC;

/// <summary>A growable array that fails instead of growing: its owner sizes it once.</summary>
public sealed class FixedArray<T> : FastArray<T> where T : class
{
    public FixedArray(int capacity) : base(capacity) => Fix = true;

    public FixedArray(int capacity, int count) : base(capacity, count) => Fix = true;
}
