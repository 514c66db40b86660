namespace Ext.Event;

/// <summary>
/// Hears what <see cref="BroadcastTunnel{K,V}"/> tells for as long as its object lives. What goes wrong in a receiver stays
/// there: whoever told may have others waiting for it.
/// </summary>
public sealed class Listeners : Component
{
    private Action? ends;

    public void Add<K, V>(K key, Action<V?> receiver) where K : notnull => ends += Begin(key, receiver);

    /// <returns>Ends it.</returns>
    internal static Action Begin<K, V>(K key, Action<V?> receiver) where K : notnull
    {
        BroadcastTunnel<K, V>.Add(key, Hear);
        return () => BroadcastTunnel<K, V>.Remove(key, Hear);

        void Hear(V? told)
        {
            try
            {
                receiver(told);
            }
            catch (Exception fault)
            {
                Log.Error($"Who hears of {key}", fault);
            }
        }
    }

    protected override void OnDestroy() => ends?.Invoke();
}

public static class ListenersExtension
{
    /// <summary>Adds a receiver that goes with the owner; to be called once the owner is awake.</summary>
    public static void Listen<K, V>(this Component owner, K key, Action<V?> receiver) where K : notnull
        => owner.Object.GetOrAdd<Listeners>().Add(key, receiver);
}
