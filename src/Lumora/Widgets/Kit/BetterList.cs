using System.Collections;

namespace Lumora;

/// <summary>
/// The kit's growable array. Whoever is in a hurry reads the buffer itself; its slots from <see cref="size"/> on keep
/// what was there last.
/// </summary>
public class BetterList<T> : IEnumerable<T>
{
    private const int LeastGrowth = 32;

    public T[] buffer;
    public int size;

    public BetterList() => buffer = [];

    public BetterList(int capacity) => buffer = new T[capacity];

    public int Capacity => buffer.Length;

    /// <summary>The entries in use.</summary>
    public Span<T> Span => buffer.AsSpan(0, size);

    /// <summary>Any slot of the buffer, in use or not.</summary>
    public T this[int index]
    {
        get => buffer[index];
        set => buffer[index] = value;
    }

    public void Add(T item)
    {
        if (size == buffer.Length)
            AllocateMore();
        buffer[size++] = item;
    }

    /// <summary>Room for further entries at the end, to be filled at once.</summary>
    public Span<T> AddSlots(int count)
    {
        while (size + count > buffer.Length)
            AllocateMore();
        size += count;
        return buffer.AsSpan(size - count, count);
    }

    public void AllocateMore() => Array.Resize(ref buffer, Math.Max(buffer.Length * 2, LeastGrowth));

    public void Reserve(int capacity)
    {
        if (capacity > buffer.Length)
            Array.Resize(ref buffer, capacity);
    }

    /// <summary>Empties the list; the buffer stays as it is.</summary>
    public void Clear() => size = 0;

    /// <summary>Empties the list and forgets what was in it.</summary>
    public void ClearAndFillDefault()
    {
        Span.Clear();
        size = 0;
    }

    /// <summary>Gives the buffer up too.</summary>
    public void Release()
    {
        size = 0;
        buffer = [];
    }

    public void Insert(int index, T item)
    {
        Add(item);
        Array.Copy(buffer, index, buffer, index + 1, size - 1 - index);
        buffer[index] = item;
    }

    public T[] ToArray() => Span.ToArray();

    public void Sort(Comparison<T> comparer) => Span.Sort(comparer);

    public int IndexOf(T item) => Array.IndexOf(buffer, item, 0, size);

    public bool Contains(T item) => IndexOf(item) >= 0;

    public bool Remove(T item)
    {
        int index = IndexOf(item);
        RemoveAt(index);
        return index >= 0;
    }

    /// <summary>Nothing happens when there is no such entry.</summary>
    public void RemoveAt(int index)
    {
        if ((uint)index >= (uint)size)
            return;
        size--;
        Array.Copy(buffer, index + 1, buffer, index, size - index);
        buffer[size] = default!;
    }

    public IEnumerator<T> GetEnumerator()
    {
        for (int i = 0; i < size; i++)
            yield return buffer[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
