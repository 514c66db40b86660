/*
 * Keeps one ClientObserverSimple per key, made at the key's first listener, which holds the order
 * and copes with changes during a notification.
 */
namespace Ext.Event;

/// <summary>Listeners by a key.</summary>
public sealed class ClientObserver<K, V> where K : notnull
{
    private readonly Dictionary<K, ClientObserverSimple<V>> map = [];

    public void regist(K key, Action<V> listener)
    {
        if (!map.TryGetValue(key, out ClientObserverSimple<V>? listeners))
            map[key] = listeners = new();
        listeners.regist(listener);
    }

    /// <summary>Takes the first listener out that calls the same method on the same object.</summary>
    public bool unregist(K key, Action<V> listener)
    {
        if (!map.TryGetValue(key, out ClientObserverSimple<V>? listeners) || !listeners.unregist(listener))
            return false;
        // Drops the emptied list so that keys without listeners don't pile up.
        if (listeners.IsEmpty)
            map.Remove(key);
        return true;
    }

    public bool unregistAllByKey(K key) => map.Remove(key);

    public void unregistAll() => map.Clear();

    public void notify(K key, V value) => map.GetValueOrDefault(key)?.notifyAll(value);

    public void notifyAll(V value)
    {
        // Copied, since a listener may add or remove keys meanwhile; a list taken out then is
        // still told.
        foreach (ClientObserverSimple<V> listeners in map.Values.ToArray())
            listeners.notifyAll(value);
    }
}
