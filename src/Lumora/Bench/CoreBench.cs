/*
 * Exercises the containers and the event bus by themselves, without a scene or a frame. Each setup
 * creates its objects once and the step only fills and empties or calls them, so growth falls into
 * the warm-up and the bytes printed show what is still allocated afterwards.
 */
namespace Lumora.Bench;

/// <summary>What the hot paths keep their things in: none of it may allocate once it is warm.</summary>
internal static class CoreBench
{
    private sealed class Item;

    [BenchCase("growable array: fill and sort 1,000 values")]
    private static Action Arrays()
    {
        FastValueArray<int> numbers = new(0);
        return () =>
        {
            numbers.Clear();
            // 7919 shares no factor with 1000, so each value from 0 to 999 comes once, out of
            // order: 0, 919, 838.
            for (int i = 0; i < 1000; i++)
                numbers.Add(i * 7919 % 1000);
            // The subtraction cannot overflow with values below 1000.
            numbers.Sort(static (a, b) => a - b);
        };
    }

    [BenchCase("pools: take and return 1,000 objects")]
    private static Action Pools()
    {
        FixedPool<Item> objects = new(1000, 1000, static _ => new());
        CachedList<int> list = new(1000);
        return () =>
        {
            for (int i = 0; i < 1000; i++)
            {
                objects.Alloc();
                list.AddLast(i);
            }
            objects.Clear();
            list.Clear();
        };
    }

    [BenchCase("event bus: 1,000 notifications of 10 receivers")]
    private static Action Events()
    {
        int heard = 0;
        // The bus is static, so receivers left on it would add to the ten counted here.
        BroadcastTunnel<string, int>.RemoveAll();
        for (int i = 0; i < 10; i++)
            BroadcastTunnel<string, int>.Add("bench", value => heard += value);
        return () =>
        {
            for (int i = 0; i < 1000; i++)
                BroadcastTunnel<string, int>.Notify("bench", i);
        };
    }

    [BenchCase("shared cache: take and release 1,000 entries")]
    private static Action Cache()
    {
        PoolDictionary<int, Item> cache = new(100, 0);
        PoolDictionaryAutoObj<int, Item> handle = new();
        for (int i = 0; i < 10; i++)
            cache.Add(i, new(), 0, isCommit: false);
        return () =>
        {
            for (int i = 0; i < 1000; i++)
            {
                // Stays within the ten keys added above; one handle takes each of them 100 times a
                // step.
                handle.Commit(i % 10, cache);
                handle.Close();
            }
            cache.UpdateGarbages();
        };
    }
}
