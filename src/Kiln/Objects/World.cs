namespace Kiln;

/// <summary>All living objects, and the lists by which a frame calls their components.</summary>
public static class World
{
    private static readonly List<SceneObject> Roots = [];
    private static readonly List<EngineObject> Doomed = [];
    private static readonly RunList Starting = new(), Updating = new(), LateUpdating = new();

    public static IReadOnlyList<SceneObject> RootObjects => Roots;

    /// <summary>The first active object of that name in the whole tree, roots first; null when there is none.</summary>
    public static SceneObject? Find(string name)
    {
        foreach (SceneObject root in Roots)
            if (root.ActiveInHierarchy && root.Name == name)
                return root;
        foreach (SceneObject root in Roots)
            if (FindBelow(root, name) is { } found)
                return found;
        return null;

        static SceneObject? FindBelow(SceneObject at, string name)
        {
            if (!at.ActiveInHierarchy)
                return null;
            if (at.Name == name)
                return at;
            foreach (Node child in at.Node.ChildList)
                if (FindBelow(child.Object, name) is { } found)
                    return found;
            return null;
        }
    }

    /// <summary>Every component of that class or interface, in tree order.</summary>
    public static List<T> All<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        foreach (SceneObject root in Roots)
            root.CollectInChildren(found, includeInactive);
        return found;
    }

    public static T? First<T>(bool includeInactive = false) where T : class
    {
        foreach (SceneObject root in Roots)
            if (root.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>Destroys an object or a single component at the end of the frame.</summary>
    public static void DestroyLater(EngineObject? it)
    {
        if (it.IsAlive())
            Doomed.Add(it is Node node ? node.Object : it);
    }

    /// <summary>Destroys after a time, unless the object went before.</summary>
    public static void DestroyLater(EngineObject? it, float seconds)
    {
        if (it.IsAlive())
            FrameTasks.Start(Later(it, seconds));

        static System.Collections.IEnumerator Later(EngineObject it, float seconds)
        {
            yield return Until.Seconds(seconds);
            DestroyLater(it);
        }
    }

    internal static void AddRoot(SceneObject it) => Roots.Add(it);

    internal static void RemoveRoot(SceneObject it) => Roots.Remove(it);

    internal static int RootIndex(Node node) => Roots.IndexOf(node.Object);

    internal static void AddRunning(Component component)
    {
        ComponentTraits traits = ComponentTraits.Of(component);
        if (traits.HasStart && !component.IsStarted)
            Starting.Add(component, traits.Order);
        if (traits.HasUpdate)
            Updating.Add(component, traits.Order);
        if (traits.HasLateUpdate)
            LateUpdating.Add(component, traits.Order);
        if (component is ScreenLayer layer)
            Renderer.Add(layer);
    }

    internal static void RemoveRunning(Component component)
    {
        ComponentTraits traits = ComponentTraits.Of(component);
        if (traits.HasStart && !component.IsStarted)
            Starting.Remove(component);
        if (traits.HasUpdate)
            Updating.Remove(component);
        if (traits.HasLateUpdate)
            LateUpdating.Remove(component);
        if (component is ScreenLayer layer)
            Renderer.Remove(layer);
    }

    internal static void RunStarts()
    {
        // A component that a start creates is started in the same frame: its first update must not come before.
        while (Starting.TakeFirst() is { } component)
        {
            component.IsStarted = true;
            Guard(component, static it => it.Start());
        }
    }

    internal static void RunUpdates() => Updating.Run(static it => it.Update());

    internal static void RunLateUpdates() => LateUpdating.Run(static it => it.LateUpdate());

    internal static void RemoveDoomed()
    {
        for (int i = 0; i < Doomed.Count; i++)
        {
            if (!Doomed[i].IsAlive())
                continue;
            if (Doomed[i] is SceneObject it)
                it.DestroyNow();
            else if (Doomed[i] is Component component)
                component.Object.Remove(component);
            else
                Doomed[i].IsDestroyed = true;
        }
        Doomed.Clear();
    }

    /// <summary>Destroys every object that was not told to stay.</summary>
    internal static void Clear(bool keptToo)
    {
        foreach (SceneObject root in Roots.ToArray())
            if (keptToo || !root.IsKept)
                root.DestroyNow();
    }

    internal static void Tell(Action<Component> hook)
    {
        foreach (Component component in All<Component>())
            Guard(component, hook);
    }

    /// <summary>Runs one hook; a fault in it is reported and the frame goes on.</summary>
    internal static void Guard(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception fault)
        {
            Log.ErrorOnce($"{component.GetType().Name} on '{component.Name}'", fault);
        }
    }
}
