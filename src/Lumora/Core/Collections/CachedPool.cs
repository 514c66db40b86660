/*
 * Keeps two linked lists, one of live nodes and one of free ones, and moves nodes between them
 * instead of making new ones. The Alloc methods take a node through PopCache, which refills the
 * store when it is empty, and the Remove methods put it back. A node's object travels with it and
 * is not reset, so whoever allocates must expect the state of its last use.
 */
namespace Ext.Collection.AntiGC;

/// <summary>A linked list whose nodes, with the objects that they carry, go back to a store and come out of it again.</summary>
public class CachedPool<T>
{
    /// <summary>Makes the object of a new node.</summary>
    public delegate T TAllocator(CachedPool<T> pool);

    public const int DEFAULT_CAPACITY = 16;

    /// <summary>
    /// Leaves the Allocator null; it must be set before the first Reserve or Alloc that has to make
    /// nodes.
    /// </summary>
    public CachedPool() { }

    public CachedPool(TAllocator allocator) => Allocator = allocator;

    public CachedPool(int capacity, TAllocator allocator)
    {
        // Has to come before Reserve, which calls it for every node.
        Allocator = allocator;
        Reserve(capacity);
    }

    /// <summary>The free nodes.</summary>
    public LinkedList<T> AccessCache { get; } = new();

    /// <summary>The live nodes.</summary>
    public LinkedList<T> AccessPool { get; } = new();

    public int Capacity => FreeCount + Count;

    public int FreeCount => AccessCache.Count;

    public int Count => AccessPool.Count;

    public TAllocator? Allocator { get; set; }

    public LinkedListNode<T>? First => AccessPool.First;

    public LinkedListNode<T>? Last => AccessPool.Last;

    public LinkedListNode<T> AllocFirst()
    {
        LinkedListNode<T> node = PopCache();
        AccessPool.AddFirst(node);
        return node;
    }

    public LinkedListNode<T> AllocLast()
    {
        LinkedListNode<T> node = PopCache();
        AccessPool.AddLast(node);
        return node;
    }

    public LinkedListNode<T> AllocAfter(LinkedListNode<T> node)
    {
        LinkedListNode<T> added = PopCache();
        AccessPool.AddAfter(node, added);
        return added;
    }

    public LinkedListNode<T> AllocBefore(LinkedListNode<T> node)
    {
        LinkedListNode<T> added = PopCache();
        AccessPool.AddBefore(node, added);
        return added;
    }

    /// <summary>Makes nodes until there are that many in all.</summary>
    public void Reserve(int reserveCount)
    {
        // Live nodes count too: with 10 live and 2 free, Reserve(16) makes 4.
        while (Capacity < reserveCount)
            AccessCache.AddLast(Allocator!(this));
    }

    protected LinkedListNode<T> PopCache()
    {
        // An empty store means that all nodes are live, so this at least doubles the total: 0
        // becomes 16, 10 becomes 20, 16 becomes 32.
        if (FreeCount == 0)
            Reserve(Math.Max(DEFAULT_CAPACITY, Capacity * 2));
        // The node freed last is used first. It must leave this list before it can enter the
        // other, as a LinkedListNode belongs to one list at a time.
        LinkedListNode<T> node = AccessCache.Last!;
        AccessCache.RemoveLast();
        return node;
    }

    public LinkedListNode<T>? Find(T value) => AccessPool.Find(value);

    public LinkedListNode<T>? FindLast(T value) => AccessPool.FindLast(value);

    public LinkedListNode<T>? Find(Predicate<T> match)
    {
        LinkedListNode<T>? node = First;
        while (node is not null && !match(node.Value))
            node = node.Next;
        return node;
    }

    public LinkedListNode<T>? FindLast(Predicate<T> match)
    {
        LinkedListNode<T>? node = Last;
        while (node is not null && !match(node.Value))
            node = node.Previous;
        return node;
    }

    public void Remove(LinkedListNode<T> node)
    {
        // The node must be a live one of this pool, or the linked list throws. Afterwards it is
        // the last free node and its Next is null, so a loop that removes while it walks must read
        // Next beforehand.
        AccessPool.Remove(node);
        AccessCache.AddLast(node);
    }

    public bool Remove(T value)
    {
        // Searches from the front by default equality and frees only the first match.
        if (Find(value) is not { } node)
            return false;
        Remove(node);
        return true;
    }

    public void RemoveFirst() => Remove(First!);

    public void RemoveLast() => Remove(Last!);

    public void Clear()
    {
        // Frees node by node, so Capacity stays the same and the objects are kept.
        while (First is { } node)
            Remove(node);
    }

    /// <summary>Drops every node with its object.</summary>
    public void Purge()
    {
        // Capacity falls to 0; the next Alloc has to call the Allocator again.
        AccessPool.Clear();
        AccessCache.Clear();
    }

    public bool Contains(T value) => Find(value) is not null;
}
