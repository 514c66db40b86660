/*
 * Adds values to the node store of CachedPool: each Add method takes a free node from the base
 * class, links it in and then writes the value. Copies and Poll carry over values only, so nodes
 * never pass from one list to another. A removed node keeps its old value until it is used again,
 * which keeps a referenced object alive that long.
 */
namespace Ext.Collection.AntiGC;

/// <summary>A linked list of values that uses its nodes again.</summary>
public sealed class CachedList<T> : CachedPool<T>
{
    private static readonly TAllocator Empty = static _ => default!;

    public CachedList(int capacity = 0) : base(capacity, Empty) { }

    public LinkedListNode<T> AddFirst(T value) => With(AllocFirst(), value);

    public LinkedListNode<T> AddLast(T value) => With(AllocLast(), value);

    public LinkedListNode<T> AddAfter(LinkedListNode<T> node, T value) => With(AllocAfter(node), value);

    public LinkedListNode<T> AddBefore(LinkedListNode<T> node, T value) => With(AllocBefore(node), value);

    private static LinkedListNode<T> With(LinkedListNode<T> node, T value)
    {
        node.Value = value;
        return node;
    }

    public CachedList<T> Clone() => Copy(this);

    public static CachedList<T> Copy(CachedList<T> src)
    {
        // Reserves as many nodes as the source has in all, so that AddAll needs no further ones.
        CachedList<T> copy = new(src.Capacity);
        copy.AddAll(src);
        return copy;
    }

    public void CopyTo(T[] array, int index)
    {
        if (index + Count > array.Length)
            throw new ArgumentOutOfRangeException(null,
                $"ERROR: CachedPool.CopyTo() failed. out of range(dst len = {array.Length}, end idx = {index + Count})");
        AccessPool.CopyTo(array, index);
    }

    /// <summary>Moves the values of another list to the end of this one.</summary>
    public void Poll(CachedList<T>? buffer)
    {
        if (buffer is null)
            return;
        // The buffer must be another list: a list added to itself would grow ahead of the walk
        // without end.
        AddAll(buffer);
        buffer.Clear();
    }

    private void AddAll(CachedList<T> from)
    {
        for (LinkedListNode<T>? node = from.First; node is not null; node = node.Next)
            AddLast(node.Value);
    }
}
