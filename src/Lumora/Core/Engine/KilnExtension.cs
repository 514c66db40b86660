namespace Ext.Kiln3D;

/// <summary>
/// Short operations on scene objects that every screen uses. Where any of a scene object, its node or one of its
/// components will do, the parameter is an <see cref="EngineObject"/>; a missing or destroyed one finds nothing.
/// </summary>
public static partial class KilnExtension
{
    private const float HideDistance = 1_100_000f;

    private static Node? NodeOf(EngineObject? it) => !it.IsAlive() ? null : it switch
    {
        Node node => node,
        SceneObject found => found.Node,
        Component component => component.Node,
        _ => null,
    };

    public static void HideTransform(this Node? node)
    {
        if (!IsHideTransform(node))
            node!.LocalPosition += new Vector3(0, HideDistance, 0);
    }

    public static void ShowTransform(this Node? node)
    {
        if (node.IsAlive() && IsHideTransform(node))
            node.LocalPosition -= new Vector3(0, HideDistance, 0);
    }

    /// <summary>Also true for a missing node.</summary>
    public static bool IsHideTransform(this Node? node) => !node.IsAlive() || node.LocalPosition.Y >= Node.HiddenFrom;

    /// <summary>Hides sideways, for parts that a vertical layout moves.</summary>
    public static void HideTransformVer2(this Node? node)
    {
        if (!IsHideTransformVer2(node))
            node!.LocalPosition += new Vector3(HideDistance, 0, 0);
    }

    public static void ShowTransformVer2(this Node? node)
    {
        if (node.IsAlive() && IsHideTransformVer2(node))
            node.LocalPosition -= new Vector3(HideDistance, 0, 0);
    }

    public static bool IsHideTransformVer2(this Node? node) => !node.IsAlive() || node.LocalPosition.X >= Node.HiddenFrom;

    /// <summary>The node at a path of child names parted by "/".</summary>
    public static Node? FindTransform(this EngineObject? from, string path) => NodeOf(from)?.Find(path);

    public static SceneObject? FindObject(this EngineObject? from, string path) => FindTransform(from, path)?.Object;

    /// <summary>The component at a path; an empty path means the object itself.</summary>
    public static T? FindComponent<T>(this EngineObject? from, string path = "") where T : class => At(from, path)?.Object.Get<T>();

    /// <summary>The first component on or below the node at a path, depth first, among active objects.</summary>
    public static T? FindComponentInChildren<T>(this EngineObject? from, string path = "") where T : class => At(from, path)?.Object.GetInChildren<T>();

    private static Node? At(EngineObject? from, string path) => path.Length == 0 ? NodeOf(from) : FindTransform(from, path);

    /// <summary>The first node of that name below the given one: its children first, then each child's subtree.</summary>
    public static Node? Search(this Node node, string name) => Search(node, name, partial: false);

    /// <summary>As <see cref="Search(Node, string)"/>, for a part of the name.</summary>
    public static Node? SearchPartial(this Node node, string name) => Search(node, name, partial: true);

    private static Node? Search(Node node, string name, bool partial)
    {
        foreach (Node child in node.Children)
            if (Fits(child, name, partial))
                return child;
        foreach (Node child in node.Children)
            if (Search(child, name, partial) is { } found)
                return found;
        return null;
    }

    /// <summary>The direct children of that name.</summary>
    public static List<Node> FindAll(this Node node, string name) => Collect(node, name, partial: false, deep: false, new(32));

    public static List<Node> FindPartialAll(this Node node, string name) => Collect(node, name, partial: true, deep: false, new(32));

    /// <summary>All nodes of that name below the given one.</summary>
    public static List<Node> SearchAll(this Node node, string name) => Collect(node, name, partial: false, deep: true, new(32));

    public static List<Node> SearchPartialAll(this Node node, string name) => Collect(node, name, partial: true, deep: true, new(32));

    private static List<Node> Collect(Node node, string name, bool partial, bool deep, List<Node> found)
    {
        foreach (Node child in node.Children)
            if (Fits(child, name, partial))
                found.Add(child);
        if (deep)
            foreach (Node child in node.Children)
                Collect(child, name, partial, deep, found);
        return found;
    }

    private static bool Fits(Node node, string name, bool partial) => partial ? node.Name.Contains(name, StringComparison.Ordinal) : node.Name == name;

    /// <summary>The component of the highest object that has one, from the given object up to the root.</summary>
    public static T? GetComponentInParentRoot<T>(this EngineObject? from) where T : class
    {
        T? highest = null;
        for (Node? at = NodeOf(from); at is not null; at = at.Parent)
            highest = at.Object.Get<T>() ?? highest;
        return highest;
    }

    /// <summary>The topmost components of each branch: nothing below a found one is looked at.</summary>
    public static T[] GetComponentsInFirstChildren<T>(this EngineObject? from, bool childrenOnly = false, bool includeInactive = false) where T : class
    {
        List<T> found = new(32);
        if (NodeOf(from) is { } top)
        {
            if (!childrenOnly)
                Visit(top);
            else
                foreach (Node child in top.Children)
                    Visit(child);
        }
        return [.. found];

        void Visit(Node node)
        {
            if (!includeInactive && !node.Object.ActiveSelf)
                return;
            if (node.Object.Get<T>() is { } component)
                found.Add(component);
            else
                foreach (Node child in node.Children)
                    Visit(child);
        }
    }

    /// <summary>The names from the root down to the object, parted by "/".</summary>
    /// <param name="from">The object to name.</param>
    /// <param name="skipParent">How many names at the root end are left out.</param>
    public static string GetHirarchyPath(this EngineObject from, int skipParent = 0)
    {
        List<string> names = [];
        for (Node? at = NodeOf(from); at is not null; at = at.Parent)
            names.Insert(0, at.Name);
        return string.Join('/', names.Skip(Math.Clamp(skipParent, 0, Math.Max(0, names.Count - 1))));
    }

    /// <summary>Destroys the object at a child path at once.</summary>
    public static void DestroyChild(this Node parent, string name) => parent.Find(name)?.Object.DestroyNow();

    public static void Destroy(EngineObject? it) => World.DestroyLater(it);

    /// <summary>Lets an inactive object wake once, so that its components are ready before it is shown.</summary>
    public static void ForceAwake(this SceneObject it)
    {
        if (it.ActiveSelf)
            return;
        it.SetActive(true);
        it.SetActive(false);
    }

    public static T CreateObject<T>(string name, Node? parent = null, Vector3 position = default, Vector3? scale = null, Quaternion? rotation = null)
        where T : Component, new()
    {
        SceneObject created = new(name, parent);
        created.Node.LocalPosition = position;
        created.Node.LocalScale = scale ?? Vector3.One;
        created.Node.LocalRotation = rotation ?? Quaternion.Identity;
        return created.Add<T>();
    }

    public static T CreateObject<T>(string name, Vector3 position, Vector3? scale = null) where T : Component, new() =>
        CreateObject<T>(name, null, position, scale);

    public static T CreateObject<T>(string name, Quaternion rotation) where T : Component, new() =>
        CreateObject<T>(name, null, rotation: rotation);

    public static T CreateObject<T>(string name, Node? parent, Quaternion rotation) where T : Component, new() =>
        CreateObject<T>(name, parent, Vector3.Zero, rotation: rotation);
}
