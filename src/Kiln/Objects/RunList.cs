namespace Kiln;

/// <summary>
/// Components in the order in which a stage of the frame calls them. Components may come and go while it runs:
/// those that go are skipped, those that come wait for the next run.
/// </summary>
internal sealed class RunList
{
    private readonly List<(Component? Component, int Order)> entries = [];
    private readonly List<(Component? Component, int Order)> arrivals = [];
    private bool running;
    private bool hasGaps;

    public void Add(Component component, int order)
    {
        if (running)
            arrivals.Add((component, order));
        else
            Insert(component, order);
    }

    public void Remove(Component component)
    {
        int index = Find(arrivals, component);
        if (index >= 0)
        {
            arrivals.RemoveAt(index);
            return;
        }
        index = Find(entries, component);
        if (index < 0)
            return;
        if (running)
        {
            entries[index] = (null, entries[index].Order);
            hasGaps = true;
        }
        else
            entries.RemoveAt(index);
    }

    public Component? TakeFirst()
    {
        if (entries.Count == 0)
            return null;
        Component? first = entries[0].Component;
        entries.RemoveAt(0);
        return first;
    }

    public void Run(Action<Component> hook)
    {
        running = true;
        for (int i = 0; i < entries.Count; i++)
            if (entries[i].Component is { } component)
                World.Guard(component, hook);
        running = false;

        if (hasGaps)
            entries.RemoveAll(static it => it.Component is null);
        hasGaps = false;
        foreach ((Component? component, int order) in arrivals)
            Insert(component!, order);
        arrivals.Clear();
    }

    /// <summary>Objects are switched on and off all the time: a search with a function of its own would leave garbage behind.</summary>
    private static int Find(List<(Component? Component, int Order)> list, Component component)
    {
        for (int i = 0; i < list.Count; i++)
            if (list[i].Component == component)
                return i;
        return -1;
    }

    private void Insert(Component component, int order)
    {
        int at = entries.Count;
        while (at > 0 && entries[at - 1].Order > order)
            at--;
        entries.Insert(at, (component, order));
    }
}
