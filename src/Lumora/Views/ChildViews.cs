/*
 * Keeps the child views of a parent in linked lists by tag, and finds, walks and cleans them. The
 * state lies in the parent's ViewMap, which ListOf creates on demand and RemoveTag sets back to
 * null when the last tag goes. As each child is itself a parent, Walk, WalkTag and Sweep can call
 * themselves for the levels below. Nothing here destroys a view; the lists only let go of it.
 */
namespace com.vexmoor.project.app.view;

/// <summary>A view that keeps child views in lists by tag; the map is null while there are none.</summary>
public interface IParentView<T> where T : Component, IParentView<T>
{
    Dictionary<string, LinkedList<T>>? ViewMap { get; set; }
}

/// <summary>What both kinds of views do with their children. Destroyed children stay in the lists and are passed over.</summary>
internal static class ChildViews
{
    /// <summary>
    /// A null or destroyed view is refused before ListOf runs, so it creates neither map nor list.
    /// A view added twice stands in the list twice.
    /// </summary>
    public static void Add<T>(IParentView<T> parent, string tag, T? view) where T : Component, IParentView<T>
    {
        if (view.IsAlive())
            ListOf(parent, tag).AddLast(view);
    }

    /// <summary>
    /// The sequence must not be a lazy walk over this same list, because adding to a LinkedList
    /// while it is enumerated throws.
    /// </summary>
    public static void AddAll<T>(IParentView<T> parent, string tag, IEnumerable<T?> views) where T : Component, IParentView<T>
    {
        LinkedList<T> list = ListOf(parent, tag);
        foreach (T? view in views)
            if (view.IsAlive())
                list.AddLast(view);
    }

    public static bool Remove<T>(IParentView<T> parent, string tag, T view) where T : Component, IParentView<T>
    {
        // Takes out the first match only, so a view that was added twice is still there once.
        if (Find(parent, tag) is not { } list || !list.Remove(view))
            return false;
        // Taking the only view from the only tag empties the list, then the map, and ViewMap ends
        // as null.
        if (list.Count == 0)
            RemoveTag(parent, tag);
        return true;
    }

    public static bool RemoveTag<T>(IParentView<T> parent, string tag) where T : Component, IParentView<T>
    {
        if (parent.ViewMap is not { } map || !map.Remove(tag))
            return false;
        if (map.Count == 0)
            parent.ViewMap = null;
        return true;
    }

    /// <summary>
    /// Hands out the stored list itself, destroyed views included, or null for an unknown tag.
    /// </summary>
    public static LinkedList<T>? Find<T>(IParentView<T> parent, string tag) where T : Component, IParentView<T>
        => parent.ViewMap?.GetValueOrDefault(tag);

    /// <summary>Depth first, parents before their children.</summary>
    public static IEnumerable<T> Walk<T>(IParentView<T> parent, bool withHierarchy) where T : Component, IParentView<T>
    {
        // Runs lazily, while the caller loops. Whoever adds to or removes from a list being walked
        // must copy the result first, or the next step throws.
        if (parent.ViewMap is null)
            yield break;
        foreach (LinkedList<T> list in parent.ViewMap.Values)
            foreach (T view in list)
            {
                // The branch below a destroyed view is passed over with it.
                if (!view.IsAlive())
                    continue;
                yield return view;
                if (withHierarchy)
                    foreach (T below in Walk(view, true))
                        yield return below;
            }
    }

    /// <summary>The views that stand under this tag here or, with the hierarchy, anywhere below.</summary>
    public static IEnumerable<T> WalkTag<T>(IParentView<T> parent, string tag, bool withHierarchy) where T : Component, IParentView<T>
    {
        if (parent.ViewMap is null)
            yield break;
        if (Find(parent, tag) is { } own)
            foreach (T view in own)
            {
                if (!view.IsAlive())
                    continue;
                yield return view;
                if (withHierarchy)
                    foreach (T below in WalkTag(view, tag, true))
                        yield return below;
            }
        if (!withHierarchy)
            yield break;
        // The tag's own list was done above and would give its descendants twice. If B stands
        // under another tag and has C under this one, C is returned but B is not.
        foreach ((string other, LinkedList<T> list) in parent.ViewMap)
            if (other != tag)
                foreach (T view in list)
                    if (view.IsAlive())
                        foreach (T below in WalkTag(view, tag, true))
                            yield return below;
    }

    /// <summary>Drops destroyed children and answers how many there were.</summary>
    public static int Sweep<T>(IParentView<T> parent, bool withHierarchy) where T : Component, IParentView<T>
    {
        if (parent.ViewMap is null)
            return 0;
        int removed = 0;
        // Loops over a copy, because RemoveTag below takes tags out of the map and may set ViewMap
        // to null.
        foreach ((string tag, LinkedList<T> list) in parent.ViewMap.ToArray())
        {
            for (LinkedListNode<T>? at = list.First, next; at is not null; at = next)
            {
                // Read before the removal, since a removed node loses its Next and the loop would
                // stop early.
                next = at.Next;
                if (!at.Value.IsAlive())
                {
                    list.Remove(at);
                    // Counts entries, so a destroyed view that stands in two lists counts as two.
                    removed++;
                }
                else if (withHierarchy)
                    removed += Sweep(at.Value, true);
            }
            if (list.Count == 0)
                RemoveTag(parent, tag);
        }
        return removed;
    }

    private static LinkedList<T> ListOf<T>(IParentView<T> parent, string tag) where T : Component, IParentView<T>
    {
        parent.ViewMap ??= [];
        if (!parent.ViewMap.TryGetValue(tag, out LinkedList<T>? list))
            parent.ViewMap[tag] = list = new();
        return list;
    }
}
