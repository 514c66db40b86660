namespace Ext.Event;

/// <summary>Hears what <see cref="BroadcastTunnel{K,V}"/> tells for as long as its object lives.</summary>
public sealed class Listeners : Component
{
    private Action? ends;

    public void Add<K, V>(K key, Action<V?> receiver) where K : notnull
    {
        BroadcastTunnel<K, V>.Add(key, receiver);
        ends += () => BroadcastTunnel<K, V>.Remove(key, receiver);
    }

    protected override void OnDestroy() => ends?.Invoke();
}

public static class ListenersExtension
{
    /// <summary>Adds a receiver that goes with the owner; to be called once the owner is awake.</summary>
    public static void Listen<K, V>(this Component owner, K key, Action<V?> receiver) where K : notnull
        => owner.Object.GetOrAdd<Listeners>().Add(key, receiver);
}
