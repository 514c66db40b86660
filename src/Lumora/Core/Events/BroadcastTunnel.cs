namespace Ext.Event;

/// <summary>
/// Tells every receiver of a key that something changed, in the order in which they were added. Each pair of key
/// and argument type is a channel of its own.
/// </summary>
public static class BroadcastTunnel<K, V> where K : notnull
{
    private static readonly ClientObserver<K, V?> receivers = new();

    public static void Add(K key, Action<V?> receiver) => receivers.regist(key, receiver);

    public static void Adds(K key, Action<V?>[] receivers)
    {
        foreach (Action<V?> receiver in receivers)
            Add(key, receiver);
    }

    /// <summary>Calls the receivers that the key has now; those added meanwhile wait for the next notification.</summary>
    public static void Notify(K key, V? arg) => receivers.notify(key, arg);

    /// <summary>Takes the first receiver out that calls the same method on the same object.</summary>
    public static bool Remove(K key, Action<V?> value) => receivers.unregist(key, value);

    public static bool RemoveAllByKey(K key) => receivers.unregistAllByKey(key);

    public static void RemoveAll() => receivers.unregistAll();
}
