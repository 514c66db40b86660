namespace Ext.Event;

/// <summary>Sends to the one receiver of a key, where <see cref="BroadcastTunnel{K,V}"/> tells many.</summary>
public static class EventTunnel<K, V> where K : notnull
{
    private static readonly Dictionary<K, Action<V>> map = [];

    /// <exception cref="ArgumentException">The key has its receiver already.</exception>
    public static void Regist(K key, Action<V> receiver) => map.Add(key, receiver);

    public static void Send(K key, V param) => map.GetValueOrDefault(key)?.Invoke(param);

    public static bool Unregist(K key) => map.Remove(key);

    /// <summary>Empties the whole channel, whatever is passed.</summary>
    public static void UnregistAll(K key, V values) => map.Clear();
}
