using System.Numerics;

namespace Kiln;

/// <summary>The place of a scene object in the tree: parent, ordered children, position, rotation and scale.</summary>
public class Node : EngineObject
{
    /// <summary>Objects are hidden by moving them this far up; whatever lies beyond is neither drawn nor touched.</summary>
    public const float HiddenFrom = 1_000_000f;

    private readonly List<Node> children = [];
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 world;
    private bool worldKnown;

    internal Node(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    public override string Name
    {
        get => Object.Name;
        set => Object.Name = value;
    }

    public Node? Parent { get; private set; }

    public IReadOnlyList<Node> Children => children;

    /// <summary>The same for loops that run each frame: they must not make an enumerator.</summary>
    internal List<Node> ChildList => children;

    public int ChildCount => children.Count;

    public Node Root => Parent is null ? this : Parent.Root;

    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value)
                return;
            localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value)
                return;
            localRotation = value;
            MarkMoved();
        }
    }

    /// <summary>Rotation in the plane of the screen, in degrees, counter-clockwise.</summary>
    public float LocalAngle
    {
        get => MathF.Atan2(2 * (localRotation.W * localRotation.Z + localRotation.X * localRotation.Y),
            1 - 2 * (localRotation.Y * localRotation.Y + localRotation.Z * localRotation.Z)) * (180f / MathF.PI);
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, value * (MathF.PI / 180f));
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;
            localScale = value;
            MarkMoved();
        }
    }

    /// <summary>Takes points of this node to world space (row vectors: point * matrix).</summary>
    public Matrix4x4 LocalToWorld
    {
        get
        {
            if (worldKnown)
                return world;
            world = LocalToParent;
            if (Parent is not null)
                world *= Parent.LocalToWorld;
            worldKnown = true;
            return world;
        }
    }

    private protected virtual Matrix4x4 LocalToParent
    {
        get
        {
            Matrix4x4 matrix = Matrix4x4.CreateScale(localScale);
            if (!localRotation.IsIdentity)
                matrix *= Matrix4x4.CreateFromQuaternion(localRotation);
            matrix.Translation = LocalPosition;
            return matrix;
        }
    }

    /// <summary>The way back; the identity for a node that is scaled to nothing.</summary>
    public Matrix4x4 WorldToLocal => Matrix4x4.Invert(LocalToWorld, out Matrix4x4 inverse) ? inverse : Matrix4x4.Identity;

    public Vector3 WorldPosition
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent is null ? value : Vector3.Transform(value, Parent.WorldToLocal);
    }

    public Quaternion WorldRotation
    {
        get => Parent is null ? localRotation : Parent.WorldRotation * localRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.WorldRotation) * value;
    }

    /// <summary>Product of all scales up to the root; exact as long as no rotated node is scaled unevenly.</summary>
    public Vector3 WorldScale => Parent is null ? localScale : localScale * Parent.WorldScale;

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    public Vector3 ToLocal(Vector3 worldPoint) => Vector3.Transform(worldPoint, WorldToLocal);

    /// <summary>Moved out of sight, itself or with a parent.</summary>
    public bool IsHidden => LocalPosition.Y >= HiddenFrom || (Parent?.IsHidden ?? false);

    public int SiblingIndex
    {
        get => Parent is null ? World.RootIndex(this) : Parent.children.IndexOf(this);
        set
        {
            if (Parent is null)
                return;
            List<Node> siblings = Parent.children;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    public void MoveToBack() => SiblingIndex = 0;

    /// <summary>Puts the node below another one (none: at the root), as its last child.</summary>
    /// <param name="parent">The new parent, or null.</param>
    /// <param name="keepWorld">Keep the place on the screen instead of the local position.</param>
    public void SetParent(Node? parent, bool keepWorld = true)
    {
        if (parent == Parent || parent == this)
            return;
        for (Node? at = parent; at is not null; at = at.Parent)
            if (at == this)
                throw new InvalidOperationException($"'{Name}' cannot be put below its own child '{parent!.Name}'");

        Vector3 position = WorldPosition, scale = WorldScale;
        Quaternion rotation = WorldRotation;

        if (Parent is null)
            World.RemoveRoot(Object);
        else
            Parent.children.Remove(this);
        Parent = parent;
        if (parent is null)
            World.AddRoot(Object);
        else
            parent.children.Add(this);
        MarkMoved(force: true);
        OnParentChanged();

        if (keepWorld)
        {
            WorldRotation = rotation;
            Vector3 above = parent?.WorldScale ?? Vector3.One;
            LocalScale = new(Divide(scale.X, above.X), Divide(scale.Y, above.Y), Divide(scale.Z, above.Z));
            WorldPosition = position;
        }
        Object.RefreshActive();
    }

    /// <summary>The node at a path of child names parted by "/"; inactive ones count. Null when there is none.</summary>
    public Node? Find(string path)
    {
        Node at = this;
        foreach (Range part in path.AsSpan().Split('/'))
        {
            Node? next = at.FindChild(path.AsSpan(part));
            if (next is null)
                return null;
            at = next;
        }
        return at;
    }

    private Node? FindChild(ReadOnlySpan<char> name)
    {
        foreach (Node child in children)
            if (name.SequenceEqual(child.Name))
                return child;
        return null;
    }

    internal void RemoveChild(Node child) => children.Remove(child);

    /// <summary>Forgets the world matrix of this node and of all below it.</summary>
    protected void MarkMoved(bool force = false)
    {
        if (!worldKnown && !force)
            return;
        worldKnown = false;
        foreach (Node child in children)
            child.MarkMoved(force);
    }

    protected virtual void OnParentChanged() { }

    private static float Divide(float value, float by) => by == 0 ? 0 : value / by;
}
