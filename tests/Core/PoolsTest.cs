/*
 * Tests three containers that reuse their storage: a pool of fixed size, a pool built on linked
 * list nodes, and a linked list of values. The cases follow objects through allocation, removal
 * and renewed allocation, and check identity, order and counts at each stage.
 */
namespace Lumora.Tests.Core;

public class PoolsTest
{
    private sealed class Item;

    /// <summary>
    /// An empty record makes all instances equal by value, so index lookups pass only if the pool
    /// compares references.
    /// </summary>
    private sealed record Twin;

    [Fact]
    public void A_fixed_pool_tells_twins_apart_and_can_change_while_it_is_walked()
    {
        FixedPool<Twin> pool = new(4, 4, static _ => new());
        Twin first = pool.Alloc(), second = pool.Alloc();
        Assert.Equal((0, 1, 1), (pool.IndexOf(first), pool.IndexOf(second), pool.LastIndexOf(second)));

        List<Twin> seen = [];
        // The first pass grows the pool from two items to three, the second removes the third
        // again, and the walk ends after two. The cast to object forces a reference comparison,
        // since the twins are equal as records.
        foreach (Twin it in pool)
        {
            seen.Add(it);
            if (it == (object)first)
                pool.Alloc();
            else
                pool.RemoveAt(pool.Count - 1);
        }
        Assert.Equal(2, seen.Count);
    }

    [Fact]
    public void A_fixed_pool_hands_the_same_objects_out_again()
    {
        FixedPool<Item> pool = new(3, 3, static _ => new());
        Item a = pool.Alloc(), b = pool.Alloc(), c = pool.AllocAt(1);
        // AllocAt(1) puts c between a and b, and the pool of three is then full.
        Assert.Equal([a, c, b], pool.Trim());
        Assert.Throws<OverflowException>(() => pool.Alloc());

        pool.RemoveAt(1);
        Assert.Same(c, pool.Alloc());
        Assert.True(pool.Remove(a));
        Assert.False(pool.Remove(a));
        pool.Clear();
        Assert.Equal((3, 0, 3), (pool.FreeCount, pool.Count, pool.AllocCount));
        // The object freed last comes out first: c stood at the end when the pool was cleared.
        Assert.Same(c, pool.Alloc());

        pool.Purge();
        Assert.DoesNotContain(pool.Alloc(), new[] { a, b, c });
        // One of three places is taken, so reserving three more overflows; the safe variant stops
        // at the limit instead.
        Assert.Throws<OverflowException>(() => pool.ReserveAdd(3));
        pool.ReserveAddSafe(3);
        Assert.Equal(3, pool.AllocCount);
    }

    [Fact]
    public void A_cached_pool_keeps_nodes_and_objects_together()
    {
        CachedPool<Item> pool = new(static _ => new());
        LinkedListNode<Item> node = pool.AllocLast();
        Item item = node.Value;
        Assert.Equal(16, pool.Capacity);
        pool.Remove(node);
        Assert.Same(node, pool.AllocFirst());
        Assert.Same(item, node.Value);
        // A node waiting in the cache is not in use and cannot be removed again.
        Assert.Throws<InvalidOperationException>(() => pool.Remove(pool.AccessCache.First!));

        for (int i = 0; i < 16; i++)
            pool.AllocLast();
        // With the node already out, this loop makes 17, so the capacity doubles from 16 to 32 and
        // leaves 15 free.
        Assert.Equal((32, 15), (pool.Capacity, pool.FreeCount));
        pool.Clear();
        Assert.Equal((32, 0), (pool.FreeCount, pool.Count));
    }

    [Fact]
    public void A_cached_list_moves_values_between_lists()
    {
        CachedList<string> list = new(20), other = new();
        list.AddAfter(list.AddLast("a"), "c");
        list.AddBefore(list.Last!, "b");
        other.AddLast("d");
        list.Poll(other);
        Assert.Equal(0, other.Count);

        string[] values = new string[5];
        CachedList<string>.Copy(list).CopyTo(values, 1);
        Assert.Equal([null, "a", "b", "c", "d"], values);
        // Four values fit five slots from index 1, but not from index 2.
        Assert.Throws<ArgumentOutOfRangeException>(() => list.CopyTo(values, 2));
    }
}
