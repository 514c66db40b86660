namespace Kiln;

/// <summary>A thing in the scene: a name, a place (<see cref="Node"/>) and the components that make it something.</summary>
public sealed class SceneObject : EngineObject
{
    private readonly List<Component> components = [];
    private string name;

    /// <param name="name">The object's name; paths are made of names.</param>
    /// <param name="parent">Where it hangs; null puts it at the root.</param>
    /// <param name="onCanvas">Give it a rectangle; by default it has one when its parent has one.</param>
    /// <param name="active">Its own flag; a template starts inactive, so that nothing in it wakes.</param>
    public SceneObject(string name, Node? parent = null, bool? onCanvas = null, bool active = true)
    {
        this.name = name;
        ActiveSelf = active;
        Node = onCanvas ?? parent is CanvasNode ? new CanvasNode(this) : new Node(this);
        World.AddRoot(this);
        if (parent is not null)
            Node.SetParent(parent, keepWorld: false);
        else
            RefreshActive();
    }

    public override string Name
    {
        get => name;
        set => name = value;
    }

    public Node Node { get; }

    public CanvasNode? CanvasNode => Node as CanvasNode;

    public string Tag { get; set; } = "";

    /// <summary>Cameras choose by layer what they draw.</summary>
    public int Layer { get; set; }

    /// <summary>The object's own flag, whatever its parents say.</summary>
    public bool ActiveSelf { get; private set; }

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Survives the loading of another scene, with everything below it.</summary>
    public bool IsKept { get; private set; }

    public IReadOnlyList<Component> Components => components;

    /// <summary>The same for loops that run each frame: they must not make an enumerator.</summary>
    internal List<Component> ComponentList => components;

    public void SetActive(bool active)
    {
        if (ActiveSelf == active || IsDestroyed)
            return;
        ActiveSelf = active;
        RefreshActive();
    }

    /// <summary>Lets the object live on when a scene is loaded in place of the present one.</summary>
    public void Keep()
    {
        Node.SetParent(null);
        IsKept = true;
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    private Component Add(Component component)
    {
        component.Object = this;
        components.Add(component);
        if (ActiveInHierarchy)
            RefreshComponent(component);
        return component;
    }

    /// <summary>The first component of that class or interface on this very object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (Component component in components)
            if (component is T { } found && !component.IsDestroyed)
                return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first match on this object or below it, depth first.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (Node child in Node.ChildList)
            if (child.Object.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>The first match on this object or on the nearest parent that has one.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (Node? at = Node; at is not null; at = at.Parent)
            if (at.Object.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Every match on this object and below it, depth first.</summary>
    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        CollectInChildren(found, includeInactive);
        return found;
    }

    internal void CollectInChildren<T>(List<T> into, bool includeInactive) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return;
        foreach (Component component in components)
            if (component is T match && !component.IsDestroyed)
                into.Add(match);
        foreach (Node child in Node.ChildList)
            child.Object.CollectInChildren(into, includeInactive);
    }

    /// <summary>A copy with all components, layout fields and the references within; placed beside the original unless told otherwise.</summary>
    public SceneObject Clone(Node? parent = null) => Cloner.Clone(this, parent ?? Node.Parent);

    /// <summary>Goes at the end of this frame; until then it stays as it is.</summary>
    public void Destroy() => World.DestroyLater(this);

    /// <summary>Goes at once, with everything below it.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed)
            return;
        SetActive(false);
        DestroyTree();
        if (Node.Parent is { } parent)
            parent.RemoveChild(Node);
        else
            World.RemoveRoot(this);
    }

    private void DestroyTree()
    {
        for (int i = Node.ChildCount - 1; i >= 0; i--)
            Node.Children[i].Object.DestroyTree();
        // The last words of a component may add another one.
        for (int i = 0; i < components.Count; i++)
            Retire(components[i]);
        IsDestroyed = true;
        Node.IsDestroyed = true;
    }

    internal void Remove(Component component)
    {
        Stop(component);
        Retire(component);
        components.Remove(component);
    }

    private static void Retire(Component component)
    {
        if (component.IsDestroyed)
            return;
        if (component.IsAwake)
            World.Guard(component, static it => it.OnDestroy());
        component.IsDestroyed = true;
        FrameTasks.StopAll(component);
    }

    internal void RefreshActive()
    {
        bool active = ActiveSelf && (Node.Parent?.Object.ActiveInHierarchy ?? true);
        if (active == ActiveInHierarchy)
            return;
        ActiveInHierarchy = active;
        // Hooks may add components or children; those that come meanwhile find the new state themselves.
        for (int i = 0; i < components.Count; i++)
            RefreshComponent(components[i]);
        for (int i = 0; i < Node.ChildCount; i++)
        {
            Node child = Node.Children[i];
            child.Object.RefreshActive();
            // One that leaves moves the others up: once more, those that are done have nothing left to do.
            if (i >= Node.ChildCount || Node.Children[i] != child)
                i = -1;
        }
    }

    internal void RefreshComponent(Component component)
    {
        if (component.IsDestroyed)
            return;
        if (ActiveInHierarchy && !component.IsAwake)
        {
            component.IsAwake = true;
            World.Guard(component, static it => it.Awake());
        }
        bool run = ActiveInHierarchy && component.Enabled && !component.IsDestroyed;
        if (run == component.IsRunning)
            return;
        if (!run)
        {
            Stop(component);
            return;
        }
        component.IsRunning = true;
        World.AddRunning(component);
        World.Guard(component, static it => it.OnEnable());
    }

    private static void Stop(Component component)
    {
        if (!component.IsRunning)
            return;
        component.IsRunning = false;
        World.RemoveRunning(component);
        World.Guard(component, static it => it.OnDisable());
    }
}
