/*
 * Holds a compiled layout as data and makes scene objects from it. Build creates the objects in
 * the order of Parts, gives them components and values, connects the links, writes the coded texts
 * and only then activates the root. When a layout is read anew, HasShapeOf tells whether existing
 * objects can be kept, and Change then writes just the differences between the two plans. Parts,
 * components and objects are matched by index throughout, so their order must not change between
 * these steps.
 */
namespace Kiln;

/// <summary>A layout read, checked and ready to be built any number of times.</summary>
internal sealed class LayoutPlan
{
    /// <summary>A component with the values it starts with.</summary>
    internal sealed record ComponentPlan(Type Type, List<Assignment> Values);

    /// <summary>
    /// The source line is kept so that a value refused at build time can be logged with its place
    /// in the file.
    /// </summary>
    internal readonly record struct Assignment(LayoutMember Member, object? Value, SourceLine At);

    /// <summary>One object; parents come before their children.</summary>
    internal sealed record Part(string Name, SourceLine At, int Parent, LayoutPlace Place)
    {
        /// <summary>The file names it; other objects are called after their element and bind to nothing.</summary>
        public bool IsNamed { get; init; }

        public bool IsActive { get; init; }

        public string Tag { get; init; } = "";

        public int Layer { get; init; }

        public List<ComponentPlan> Components { get; init; } = [];

        /// <summary>
        /// Filled after the part is made, because the compiler reads clips among the children.
        /// </summary>
        public List<AnimationClip> Clips { get; } = [];
    }

    /// <summary>A member that refers to other parts.</summary>
    internal sealed record Link(int Part, int Component, LayoutMember Member, List<int> Targets);

    /// <summary>
    /// Parent, Link.Part and Link.Targets are indexes into this list, and Build returns its objects
    /// in the same order.
    /// </summary>
    public required List<Part> Parts { get; init; }

    /// <summary>
    /// A target of -1 is a place in a list for which no node was given.
    /// </summary>
    public required List<Link> Links { get; init; }

    /// <summary>Every file that the layout is made from.</summary>
    public required HashSet<string> Files { get; init; }

    public required List<LayoutProblem> Problems { get; init; }

    /// <summary>Makes the objects; nothing in them wakes before all is in place.</summary>
    public SceneObject[] Build(Node? parent)
    {
        // At least the root part is needed, since the first object is activated at the end.
        SceneObject[] objects = new SceneObject[Parts.Count];
        for (int i = 0; i < objects.Length; i++)
        {
            Part part = Parts[i];
            // The root starts inactive whatever its part says, which keeps everything below it
            // asleep while values and links are still missing. A parent's object already exists
            // here because parents come first.
            SceneObject it = objects[i] = new(part.Name, i == 0 ? parent : objects[part.Parent].Node, onCanvas: true, active: i > 0 && part.IsActive)
            {
                Tag = part.Tag,
                Layer = part.Layer,
            };
            // Added in the order of the plan, because Connect and Change find a component by its
            // index.
            foreach (ComponentPlan component in part.Components)
            {
                Component made = it.Add(component.Type);
                foreach (Assignment value in component.Values)
                    Assign(made, value);
            }
            // The player comes after the planned components, so one that is added here does not
            // shift their indexes.
            foreach (AnimationClip clip in part.Clips)
                it.GetOrAdd<AnimationPlayer>().AddClip(clip);
            part.Place.Apply(it.CanvasNode!);
        }
        // Waits for all objects, as a link may point to a part further down the list.
        foreach (Link link in Links)
            Connect(link, objects);
        WriteTexts(objects);
        objects[0].SetActive(Parts[0].IsActive);
        return objects;
    }

    /// <summary>Same objects with the same components and links: one can become the other without being built anew.</summary>
    public bool HasShapeOf(LayoutPlan other)
        => Parts.Count == other.Parts.Count && Links.Count == other.Links.Count
            && Parts.Zip(other.Parts).All(static it => it.First.Parent == it.Second.Parent && it.First.Name == it.Second.Name
                && it.First.Clips.Count == it.Second.Clips.Count
                && it.First.Components.Select(static c => c.Type).SequenceEqual(it.Second.Components.Select(static c => c.Type)))
            && Links.Zip(other.Links)
                .All(static it => it.First.Part == it.Second.Part && it.First.Member == it.Second.Member && it.First.Targets.SequenceEqual(it.Second.Targets));

    /// <summary>Writes what this plan says otherwise than the one the objects were built from; what the game has set since stays.</summary>
    public void Change(SceneObject[] objects, LayoutPlan from)
    {
        // The objects must come from a plan for which HasShapeOf holds, or the indexes into the
        // other plan would not fit.
        for (int i = 0; i < objects.Length; i++)
        {
            // The game may have destroyed some of the objects since they were built.
            if (!objects[i].IsAlive())
                continue;
            // Places are records and compare by value, so an element that the game has moved stays
            // there unless its place in the file changed.
            if (Parts[i].Place != from.Parts[i].Place)
                Parts[i].Place.Apply(objects[i].CanvasNode!);
            foreach (AnimationClip clip in Parts[i].Clips)
                objects[i].Get<AnimationPlayer>()?.AddClip(clip);
            // If both plans say 5 and the game has set 9, the 9 stays; if the new plan says 7, 7
            // is written. Arrays are equal only as the same instance, so one that was read anew is
            // written again.
            for (int c = 0; c < Parts[i].Components.Count; c++)
                foreach (Assignment value in Parts[i].Components[c].Values)
                    if (!from.Parts[i].Components[c].Values.Exists(it => it.Member == value.Member && Equals(it.Value, value.Value)))
                        Assign(objects[i].Components[c], value);
        }
        WriteTexts(objects);
    }

    /// <summary>
    /// Comes after the assignments, because a TextCode gets its code, member and owner as ordinary
    /// values.
    /// </summary>
    private static void WriteTexts(SceneObject[] objects)
    {
        foreach (SceneObject it in objects)
            foreach (Component component in it.Components)
                (component as TextCode)?.Apply();
    }

    private static void Assign(Component component, Assignment it)
    {
        try
        {
            // Each object gets its own array; otherwise a change in one would reach the plan and
            // all later builds.
            it.Member.Set(component, it.Value is Array array ? array.Clone() : it.Value);
        }
        catch (Exception fault)
        {
            // One refused value is logged and the rest goes on. The inner exception is preferred
            // because reflection wraps what a setter throws.
            Log.Error($"{it.At.File}:{it.At.Line}: {component.GetType().Name}.{it.Member.Name}", fault.InnerException ?? fault);
        }
    }

    private static void Connect(Link link, SceneObject[] objects)
    {
        Component owner = objects[link.Part].Components[link.Component];
        Type kind = link.Member.NodeKind!;
        if (!link.Member.IsList)
        {
            link.Member.Set(owner, Reference(objects[link.Targets[0]], kind));
            return;
        }
        // Places with the target -1 keep the element type's default.
        Array array = Array.CreateInstance(kind, link.Targets.Count);
        for (int i = 0; i < array.Length; i++)
            if (link.Targets[i] >= 0)
                array.SetValue(Reference(objects[link.Targets[i]], kind), i);
        // The variable has the type Array, so it is passed as one argument and reaches the List
        // constructor that copies a sequence. An object[] would be spread out into separate
        // arguments.
        link.Member.Set(owner, link.Member.Type.IsArray ? array : Activator.CreateInstance(link.Member.Type, array));
    }

    /// <summary>
    /// Turns a part's object into what the member holds: the object itself, its node, its first
    /// component of that kind, or a new handle bound to it.
    /// </summary>
    private static object? Reference(SceneObject it, Type kind)
    {
        if (kind == typeof(SceneObject))
            return it;
        if (typeof(Node).IsAssignableFrom(kind))
            return it.Node;
        if (typeof(Component).IsAssignableFrom(kind))
            return it.Components.FirstOrDefault(kind.IsInstanceOfType);
        IHandle handle = (IHandle)Activator.CreateInstance(kind)!;
        handle.Bind(it);
        return handle;
    }
}
