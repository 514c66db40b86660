namespace Ext.Event;

/// <summary>
/// Tells every receiver of a key that something changed, in the order in which they were added. Each pair of key
/// and argument type is a channel of its own.
/// </summary>
public static class BroadcastTunnel<K, V> where K : notnull
{
    private static Dictionary<K, Receivers>? map;

    public static void Add(K key, Action<V?> receiver) => Of(key, 16).Items.Add(receiver);

    public static void Adds(K key, Action<V?>[] receivers) => Of(key, receivers.Length).Items.AddRange(receivers);

    /// <summary>Calls the receivers that the key has now; those added meanwhile wait for the next notification.</summary>
    public static void Notify(K key, V? arg)
    {
        if (map is not null && map.TryGetValue(key, out Receivers? receivers))
            receivers.Notify(arg);
    }

    /// <summary>Takes the first receiver out that calls the same method on the same object.</summary>
    public static bool Remove(K key, Action<V?> value)
    {
        if (map is null || !map.TryGetValue(key, out Receivers? receivers) || !receivers.Remove(value))
            return false;
        if (receivers.Items.Count == 0)
            RemoveAllByKey(key);
        return true;
    }

    public static bool RemoveAllByKey(K key)
    {
        if (map is null || !map.Remove(key))
            return false;
        if (map.Count == 0)
            map = null;
        return true;
    }

    public static void RemoveAll() => map = null;

    private static Receivers Of(K key, int capacity)
    {
        map ??= [];
        if (!map.TryGetValue(key, out Receivers? receivers))
            map[key] = receivers = new(capacity);
        return receivers;
    }

    private sealed class Receivers(int capacity)
    {
        // Where each running notification stands and where it ends; they nest when a receiver notifies the same key.
        private readonly List<(int At, int End)> running = [];

        public List<Action<V?>> Items { get; } = new(capacity);

        public void Notify(V? arg)
        {
            int level = running.Count;
            running.Add((0, Items.Count));
            try
            {
                for (; running[level].At < running[level].End; running[level] = (running[level].At + 1, running[level].End))
                    Items[running[level].At](arg);
            }
            finally
            {
                running.RemoveAt(level);
            }
        }

        public bool Remove(Action<V?> value)
        {
            int index = Items.IndexOf(value);
            if (index < 0)
                return false;
            Items.RemoveAt(index);
            // The ones behind it move up: nobody may be skipped or called beyond the end for that.
            for (int i = 0; i < running.Count; i++)
            {
                (int at, int end) = running[i];
                running[i] = (index <= at ? at - 1 : at, index < end ? end - 1 : end);
            }
            return true;
        }
    }
}
