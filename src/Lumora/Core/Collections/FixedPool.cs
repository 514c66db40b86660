namespace Ext.Collection.AntiGC;

/// <summary>
/// Hands out at most a fixed number of objects and takes them back. Live objects have an order; returned ones wait
/// on a stack and are handed out again as they are.
/// </summary>
public sealed class FixedPool<T> where T : class
{
    /// <summary>Makes one more object.</summary>
    public delegate T TAllocator(FixedPool<T> pool);

    private readonly T[] free = [];
    private readonly FixedArray<T> live = new(1);

    public FixedPool() { }

    public FixedPool(int capacity) : this(capacity, 0, null) { }

    /// <param name="capacity">The most objects that it ever holds.</param>
    /// <param name="reserveCount">How many to make now.</param>
    /// <param name="allocator">Makes them, and the others on demand.</param>
    public FixedPool(int capacity, int reserveCount, TAllocator? allocator)
    {
        if (capacity < 1 || reserveCount < 0)
            throw new InvalidOperationException(
                $"ERROR: new FixedPool create failed. invalid param. capacity = {capacity}, reserveCount = {reserveCount}");
        if (capacity < reserveCount)
            throw new InvalidOperationException(
                $"ERROR: new FixedPool create failed. capacity < reserveCount. capacity = {capacity}, reserveCount = {reserveCount}");
        Capacity = capacity;
        free = new T[capacity];
        live = new(capacity);
        Allocator = allocator;
        if (reserveCount > 0)
            ReserveAdd(reserveCount);
    }

    public int Capacity { get; }

    public int AllocCount => FreeCount + Count;

    public int FreeCount { get; private set; }

    public int Count => live.Count;

    public TAllocator? Allocator { get; set; }

    public bool IsAvailablePool => Count < Capacity;

    /// <summary>A live object.</summary>
    public T this[int idx] => live[idx];

    /// <summary>Hands out an object at the end of the live ones.</summary>
    public T Alloc()
    {
        if (Count >= Capacity)
            throw new OverflowException($"ERROR: FixedPool.Add() failed. capacity = {Capacity}, count = {Count}");
        T item = TakeFree();
        live.Add(item);
        return item;
    }

    public T AllocAt(int idx)
    {
        if (idx < 0 || idx > Count)
            throw new ArgumentOutOfRangeException(null, $"ERROR: FixedPool.AddAt() failed. idx = {idx}, count = {Count}");
        if (Count >= Capacity)
            throw new OverflowException($"ERROR: FixedPool.AddAt() failed. capacity = {Capacity}, count = {Count}");
        T item = TakeFree();
        live.AddAt(item, idx);
        return item;
    }

    private T TakeFree()
    {
        if (FreeCount == 0)
            ReserveAdd(1);
        T item = free[--FreeCount];
        free[FreeCount] = null!;
        return item;
    }

    /// <summary>Makes more objects ahead of their use.</summary>
    public void ReserveAdd(int reserveCount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(reserveCount);
        if (AllocCount + reserveCount > Capacity)
            throw new OverflowException($"ERROR: FixedPool.ReserveAdd() failed. capacity = {Capacity}, alloc count = {AllocCount}, "
                + $"add count = {reserveCount}, alloc count + add count = {AllocCount + reserveCount}");
        if (Allocator is null)
            throw new InvalidOperationException("ERROR: FixedPool.ReserveAdd() failed. the allocator is null");
        for (int i = 0; i < reserveCount; i++)
        {
            T made = Allocator(this);
            free[FreeCount++] = made;
        }
    }

    /// <summary>As many of them as there is room for.</summary>
    public void ReserveAddSafe(int reserveCount) => ReserveAdd(Math.Min(reserveCount, Capacity - AllocCount));

    public bool Remove(T item)
    {
        int idx = IndexOf(item);
        if (idx < 0)
            return false;
        RemoveAt(idx);
        return true;
    }

    public void RemoveAt(int idx)
    {
        if (idx < 0 || idx >= Count)
            throw new ArgumentOutOfRangeException(null, $"ERROR: FixedPool.RemoveAt() failed. idx = {idx}, count = {Count}");
        free[FreeCount++] = live[idx];
        live.RemoveAt(idx);
    }

    public void RemoveRange(int startIdx, int count)
    {
        if (count == 0)
            return;
        if (startIdx < 0 || count < 0 || startIdx + count > Count)
            throw new ArgumentOutOfRangeException(null,
                $"ERROR: FixedPool.RemoveRange() failed. start idx = {startIdx}, end idx = {startIdx + count}, count = {Count}");
        live.CopyTo(startIdx, free, FreeCount, count);
        FreeCount += count;
        live.RemoveRange(startIdx, count);
    }

    /// <summary>Takes every live object back.</summary>
    public void Clear() => RemoveRange(0, Count);

    /// <summary>Drops all objects; new ones are made on demand.</summary>
    public void Purge()
    {
        live.Clear();
        Array.Clear(free);
        FreeCount = 0;
    }

    public bool Contains(T item) => IndexOf(item) >= 0;

    public int IndexOf(T item) => IndexOf(item, 0, Count);

    public int IndexOf(T item, int startIdx) => startIdx > Count
        ? throw new IndexOutOfRangeException($"ERROR: FixedPool.IndexOf(startIdx) failed. start idx = {startIdx}, count = {Count}")
        : IndexOf(item, startIdx, Count - startIdx);

    /// <summary>Objects that say they are equal are still two.</summary>
    public int IndexOf(T item, int startIdx, int count)
    {
        for (int i = startIdx; i < startIdx + count; i++)
            if (ReferenceEquals(live[i], item))
                return i;
        return -1;
    }

    public int LastIndexOf(T item) => LastIndexOf(item, 0, Count);

    /// <summary>Searches from the last live object down to the start index.</summary>
    public int LastIndexOf(T item, int startIdx) => startIdx > Count
        ? throw new IndexOutOfRangeException($"ERROR: FixedPool.LastIndexOf(startIdx) failed. start idx = {startIdx}, count = {Count}")
        : LastIndexOf(item, startIdx, Count - startIdx);

    public int LastIndexOf(T item, int startIdx, int count)
    {
        for (int i = startIdx + count - 1; i >= startIdx; i--)
            if (ReferenceEquals(live[i], item))
                return i;
        return -1;
    }

    public int BinarySearch<T2>(T2 item, FastArrayBase<T>.SearchComparison<T2> comparison) => live.BinarySearch(item, comparison);

    public int BinarySearch<T2>(int startIdx, int count, T2 item, FastArrayBase<T>.SearchComparison<T2> comparison) =>
        live.BinarySearch(startIdx, count, item, comparison);

    public void ForEach(Action<T> action)
    {
        for (int i = 0; i < Count; i++)
            action(live[i]);
    }

    /// <summary>Visits what is live at each step: objects may come and go meanwhile.</summary>
    public Enumerator GetEnumerator() => new(this);

    public void Reverse() => live.Reverse();

    public void Reverse(int startIdx, int count) => live.Reverse(startIdx, count);

    public void Sort(Comparison<T> comparison) => live.Sort(comparison);

    public void Sort(int startIdx, int count, Comparison<T> comparison) => live.Sort(startIdx, count, comparison);

    /// <summary>The array of live objects itself, with empty slots at its end.</summary>
    public T[] ToArray() => live.Pool;

    /// <summary>A new array of just the live objects.</summary>
    public T[] Trim() => live.Trim(0, Count);

    public struct Enumerator(FixedPool<T> pool)
    {
        private int at = -1;

        public readonly T Current => pool.live[at];

        public bool MoveNext() => ++at < pool.Count;
    }
}
