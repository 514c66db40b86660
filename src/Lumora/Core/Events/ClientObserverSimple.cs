namespace Ext.Event;

/// <summary>Listeners that are told in the order in which they came. They may come and go while they are told.</summary>
public sealed class ClientObserverSimple<V>
{
    private readonly List<Action<V>> listeners = [];

    // Where each running notification stands and where it ends; they nest when a listener notifies again.
    private readonly List<(int At, int End)> running = [];

    public bool IsEmpty => listeners.Count == 0;

    public void regist(Action<V> listener) => listeners.Add(listener);

    /// <summary>Takes the first listener out that calls the same method on the same object.</summary>
    public bool unregist(Action<V> listener)
    {
        int index = listeners.IndexOf(listener);
        if (index < 0)
            return false;
        listeners.RemoveAt(index);
        // The ones behind it move up: nobody may be skipped or called beyond the end for that.
        for (int i = 0; i < running.Count; i++)
        {
            (int at, int end) = running[i];
            running[i] = (index <= at ? at - 1 : at, index < end ? end - 1 : end);
        }
        return true;
    }

    public void unregistAll()
    {
        while (!IsEmpty)
            unregist(listeners[^1]);
    }

    /// <summary>Calls the listeners that there are now; those added meanwhile wait for the next time.</summary>
    public void notifyAll(V value)
    {
        int level = running.Count;
        running.Add((0, listeners.Count));
        try
        {
            for (; running[level].At < running[level].End; running[level] = (running[level].At + 1, running[level].End))
                listeners[running[level].At](value);
        }
        finally
        {
            running.RemoveAt(level);
        }
    }
}
