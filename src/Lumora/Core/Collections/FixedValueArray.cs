namespace Ext.Collection.AntiGC;

/// <summary>A growable array of values that fails instead of growing: its owner sizes it once.</summary>
public sealed class FixedValueArray<T> : FastValueArray<T> where T : struct
{
    public FixedValueArray(int capacity) : base(capacity) => Fix = true;

    public FixedValueArray(int capacity, int count) : base(capacity, count) => Fix = true;
}
