namespace Lumora;

/// <summary>Groups open tables under a tag, so that one call closes them all.</summary>
public static class DisposeMap
{
    private static Dictionary<string, List<IDisposable>> map = [];

    public static void AddObject(string tag, IDisposable it)
    {
        if (!map.TryGetValue(tag, out List<IDisposable>? group))
            map[tag] = group = [];
        group.Add(it);
    }

    public static bool RemoveObject(string tag, IDisposable it) => map.TryGetValue(tag, out List<IDisposable>? group) && group.Remove(it);

    /// <summary>Closes the whole group; false when there is none.</summary>
    public static bool DisposeAllByTag(string tag)
    {
        // The group goes first: its members take themselves out while they close.
        if (!map.Remove(tag, out List<IDisposable>? group))
            return false;
        foreach (IDisposable it in group)
            it.Dispose();
        return true;
    }

    public static void DisposeAll()
    {
        Dictionary<string, List<IDisposable>> all = map;
        Reset();
        foreach (IDisposable it in all.Values.SelectMany(static group => group))
            it.Dispose();
    }

    /// <summary>Forgets every group and closes nothing.</summary>
    public static void Reset() => map = [];
}
