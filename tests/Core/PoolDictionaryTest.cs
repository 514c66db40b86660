/*
 * Exercises a keyed cache that counts the users of each entry and bounds both the number of
 * entries and their total weight. Entries without users stay available until room is needed. The
 * handle tests add an object that takes a reference on opening and returns it on closing or, if it
 * is lost, through finalization followed by UpdateGarbages.
 */
using System.Runtime.CompilerServices;

namespace Lumora.Tests.Core;

public class PoolDictionaryTest
{
    private static PoolDictionary<string, string> Make(int capacity, int weight) => new(capacity, weight);

    [Fact]
    public void An_entry_is_released_by_its_last_user_and_taken_back()
    {
        PoolDictionary<string, string> cache = Make(10, 100);
        // Add counts as the first use, so Commit raises the count to 2 and only the second
        // Decommit releases the entry. Taking it back starts generation 2, which is why a return
        // made for generation 1 is refused.
        PoolDictionary<string, string>.RefData entry = cache.Add("k", "v", 5);
        cache.Commit("k");
        cache.Decommit("k");
        Assert.True(cache.IsCommitted("k"));
        cache.Decommit("k");
        Assert.True(cache.IsUncommitted("k"));
        Assert.Same(entry, cache.Commit("k"));
        Assert.Equal((1, 2), (entry.RefCount, entry.ForegroundGeneration));
        Assert.False(cache.DecommitWithGeneration("k", 1));
        Assert.Null(cache.Commit("none"));
    }

    [Fact]
    public void Room_is_made_by_dropping_the_oldest_released_entries()
    {
        PoolDictionary<string, string> cache = Make(2, 0);
        cache.Add("old", "", 0, isCommit: false);
        cache.Add("new", "", 0, isCommit: false);
        cache.Add("k", "", 0);
        // Entries in use are enumerated before released ones.
        Assert.Equal(["k", "new"], cache.Select(static entry => entry.Key));

        cache = Make(10, 100);
        cache.Add("released", "", 60, isCommit: false);
        cache.Add("k", "", 40);
        // The total must stay below 100: 60 + 40 already drops the released entry, 40 + 60 throws
        // because k is in use, and 40 + 59 fits. ModifyWeight is not held to the limit, giving 500
        // + 59 = 559.
        Assert.Equal((1, 40), (cache.Count, cache.WeightCurrent));
        Assert.Throws<InvalidOperationException>(() => cache.Add("big", "", 60));
        cache.Add("fits", "", 59);
        Assert.True(cache.ModifyWeight("k", 500));
        Assert.Equal(559, cache.WeightCurrent);
    }

    [Fact]
    public void A_handle_gives_back_only_what_it_took()
    {
        PoolDictionary<string, string> cache = Make(10, 0);
        PoolDictionaryAutoObj<string, string> first = new(), second = new();
        first.Open("k", "1", 0, cache);
        cache.Remove("k");
        second.Open("k", "2", 0, cache);
        // The key now belongs to second's entry, so closing first, even twice, must not lower that
        // count.
        first.Close();
        first.Close();
        Assert.Equal(1, second.RefCount);

        first.Commit("k", cache);
        cache.Decommit("k", force: true);
        Assert.True(second.Commit("k", cache));
        first.Close();
        // The forced release and second's new commit made first's reference stale, so second keeps
        // its 1; a closed handle reports -2 and -1.
        Assert.Equal((1, -2, -1), (second.RefCount, first.RefCount, first.Generation));
    }

    [Fact]
    public void A_lost_handle_gives_its_reference_back()
    {
        PoolDictionary<string, string> cache = Make(10, 0);
        Lose(cache);
        // A finalizer runs some time after collection, and its result reaches the cache in
        // UpdateGarbages, hence the order and the repeated rounds.
        for (int i = 0; i < 20 && cache.IsCommitted("k"); i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            cache.UpdateGarbages();
        }
        Assert.True(cache.IsUncommitted("k"));

        // Without inlining, no reference to the handle lingers in the caller's frame to keep it
        // alive.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static void Lose(PoolDictionary<string, string> cache) => new PoolDictionaryAutoObj<string, string>().Open("k", "v", 0, cache);
    }
}
