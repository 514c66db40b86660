using System.Collections;

namespace Ext.Collection.AntiGC;

/// <summary>
/// A growable array for hot paths. The number of slots in use is kept apart from the buffer, which is handed out
/// without copying and stays when the array is emptied; filling it again allocates nothing.
/// </summary>
public abstract class FastArrayBase<T> : IList<T>
{
    /// <summary>Makes the element for a slot.</summary>
    public delegate T Creator(int index);

    /// <summary>Positive when the key lies behind the element, 0 when they match.</summary>
    public delegate int SearchComparison<T2>(T element, T2 key);

    private const int LeastGrowth = 32;

    private T[] pool = [];
    private int count;

    protected FastArrayBase(int capacity) => pool = new T[Math.Max(capacity, 1)];

    /// <summary>Takes the array over as its buffer: both see the same slots until the buffer has to grow.</summary>
    private protected FastArrayBase(T[] items)
    {
        ArgumentNullException.ThrowIfNull(items);
        pool = items;
        count = items.Length;
    }

    /// <summary>The buffer itself; only the first <see cref="Count"/> slots are in use.</summary>
    public T[] Pool => pool;

    public int Capacity => pool.Length;

    public int Count => count;

    /// <summary>Growing by itself is an error.</summary>
    public bool Fix { get; private protected init; }

    public bool IsReadOnly => false;

    /// <summary>Any slot of the buffer, in use or not.</summary>
    public T this[int idx]
    {
        get => pool[idx];
        set => pool[idx] = value;
    }

    private string TypeName => typeof(T).IsValueType ? "FastValueArray" : "FastArray";

    /// <summary>Sets the number of slots in use and leaves what they hold.</summary>
    public void Resize(int count)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        if (count > pool.Length)
        {
            AllocateMore();
            Reserve(count);
        }
        this.count = count;
    }

    /// <summary>Makes room for that many elements in all, also in a fixed array.</summary>
    public void Reserve(int reserveCount)
    {
        if (reserveCount > pool.Length)
            Array.Resize(ref pool, reserveCount);
    }

    protected void AllocateMore()
    {
        if (Fix)
            throw new OverflowException($"ERROR: {TypeName}.AllocateMore() failed. capacity:{pool.Length}, count:{count}");
        Reserve(Math.Max(count * 2, LeastGrowth));
    }

    public void Add(T item)
    {
        if (count == pool.Length)
            AllocateMore();
        pool[count++] = item;
    }

    public void AddAt(T item, int idx)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)idx, (uint)count, nameof(idx));
        if (count == pool.Length)
            AllocateMore();
        Array.Copy(pool, idx, pool, idx + 1, count - idx);
        pool[idx] = item;
        count++;
    }

    public void Insert(int index, T item) => AddAt(item, index);

    public void AddRange(T[] items, int start, int count)
    {
        for (int i = 0; i < count; i++)
            Add(items[start + i]);
    }

    public void AddAtRange(T[] items, int idx, int start, int count)
    {
        for (int i = 0; i < count; i++)
            AddAt(items[start + i], idx + i);
    }

    /// <summary>Makes the elements of a run of slots within the buffer.</summary>
    public void Fill(int idx, int count, Creator creator)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(idx);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(idx + count, pool.Length, nameof(count));
        this.count = Math.Max(this.count, idx + count);
        for (int i = idx; i < idx + count; i++)
            pool[i] = creator(i);
    }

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
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)idx, (uint)count, nameof(idx));
        Forget(idx, 1);
        count--;
        Array.Copy(pool, idx + 1, pool, idx, count - idx);
    }

    /// <summary>Removes a run; a negative count, or one that reaches too far, means all to the end.</summary>
    public void RemoveRange(int startIdx, int count)
    {
        if (startIdx < 0 || startIdx > this.count)
            throw new ArgumentOutOfRangeException(null, $"ERROR: {TypeName}.RemoveRange() failed. start idx:{startIdx}, count:{this.count}");
        if (count < 0 || count > this.count - startIdx)
            count = this.count - startIdx;
        Forget(startIdx, count);
        this.count -= count;
        Array.Copy(pool, startIdx + count, pool, startIdx, this.count - startIdx);
    }

    /// <summary>Empties the array and keeps the buffer.</summary>
    public void Clear()
    {
        Forget(0, count);
        count = 0;
    }

    private void Forget(int start, int count)
    {
        if (!typeof(T).IsValueType)
            Array.Clear(pool, start, count);
    }

    private protected void ReplaceBuffer(int capacity, int count)
    {
        if (capacity < 1)
            throw new InvalidOperationException($"ERROR: {TypeName}.Purge() failed. capacity:{capacity}");
        ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)count, (uint)capacity, nameof(count));
        pool = new T[capacity];
        this.count = count;
    }

    public int IndexOf(T item) => IndexOf(item, 0, count);

    public int IndexOf(T item, int startIdx) => IndexOf(item, startIdx, count - startIdx);

    public int IndexOf(T item, int startIdx, int count) => count <= 0 ? -1 : Array.IndexOf(pool, Existing(item), startIdx, count);

    public int LastIndexOf(T item) => LastIndexOf(item, 0, count);

    /// <summary>Searches from the end down to the start index.</summary>
    public int LastIndexOf(T item, int startIdx) => LastIndexOf(item, startIdx, count - startIdx);

    public int LastIndexOf(T item, int startIdx, int count) => count <= 0 ? -1 : Array.LastIndexOf(pool, Existing(item), startIdx + count - 1, count);

    private static T Existing(T item) => item is null ? throw new ArgumentNullException(nameof(item)) : item;

    public bool Contains(T item) => IndexOf(item) >= 0;

    public void Reverse() => Reverse(0, count);

    public void Reverse(int startIdx, int count) => Array.Reverse(pool, startIdx, count);

    public void Sort(Comparison<T> comparison) => Sort(0, count, comparison);

    /// <summary>Equal elements may change their order.</summary>
    public void Sort(int startIdx, int count, Comparison<T> comparison) => pool.AsSpan(startIdx, count).Sort(comparison);

    public int BinarySearch<T2>(T2 item, SearchComparison<T2> comparison) => BinarySearch(0, count, item, comparison);

    /// <summary>An index with a matching element, or -1.</summary>
    public int BinarySearch<T2>(int startIdx, int count, T2 item, SearchComparison<T2> comparison)
    {
        while (count > 0)
        {
            int half = count / 2, result = comparison(pool[startIdx + half], item);
            if (result == 0)
                return startIdx + half;
            if (result > 0)
            {
                startIdx += half + 1;
                count -= half + 1;
            }
            else
                count = half;
        }
        return -1;
    }

    /// <summary>The buffer itself, longer than the used part.</summary>
    public T[] ToArray() => pool;

    /// <summary>A new array of just these elements.</summary>
    public T[] Trim(int start, int count)
    {
        if (start + count > this.count)
            throw new InvalidOperationException($"ERROR: {TypeName}.Trim() failed. list.count:{this.count}, start:{start}, count:{count}, max:{start + count}");
        return pool.AsSpan(start, count).ToArray();
    }

    public void CopyTo(int sourceIndex, T[] destination, int destinationIndex, int count)
    {
        if (destination.Length < destinationIndex + count)
            throw new ArgumentOutOfRangeException(null,
                $"ERROR: {TypeName}.CopyTo() failed. out of range:dest.Length:{destination.Length}, end:{destinationIndex + count})");
        Array.Copy(pool, sourceIndex, destination, destinationIndex, count);
    }

    public void CopyTo(T[] array, int arrayIndex)
    {
        string failure = $"ERROR: {TypeName}.CopyTo() failed.";
        if (array is null)
            throw new ArgumentNullException(null, $"{failure} array is null");
        if (arrayIndex < 0)
            throw new ArgumentOutOfRangeException(null, $"{failure} arrayIndex is negative:{arrayIndex}");
        if (arrayIndex >= array.Length)
            throw new ArgumentException($"{failure} invalid arrayIndex:{arrayIndex}, array.Length:{array.Length}");
        if (array.Length - arrayIndex < count)
            throw new ArgumentException(
                $"{failure} remain array size:{array.Length - arrayIndex}, list.Count:{count}, arrayIndex:{arrayIndex}, array.Length:{array.Length}");
        Array.Copy(pool, 0, array, arrayIndex, count);
    }

    /// <summary>Visits the elements that are there when it begins, whatever happens to the array meanwhile.</summary>
    public Enumerator GetEnumerator() => new(this);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(FastArrayBase<T> array) : IEnumerator<T>
    {
        private int at = -1, end;

        public readonly T Current => array.pool[at];

        readonly object? IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (at < 0)
                end = array.count;
            return ++at < end;
        }

        public readonly void Reset() => throw new NotSupportedException();

        public readonly void Dispose() { }
    }
}
