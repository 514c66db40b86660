namespace Lumora;

/// <summary>Places copies of templates, each in place of the one of its name before it.</summary>
public sealed class SetupPrefab : View
{
    public sealed class Info : Component
    {
        public Node parent = null!;
        public SceneObject prefab = null!;

        /// <param name="name">The template's own when it is empty.</param>
        public SceneObject Setup(float pos_x, float pos_y, string name)
        {
            if (string.IsNullOrEmpty(name))
                name = prefab.Name;
            if (parent.Find(name)?.Object is { } before && before != prefab)
                before.DestroyNow();
            SceneObject copy = prefab.Clone(parent);
            copy.Name = name;
            copy.Node.LocalPosition = new(pos_x, pos_y, 0);
            copy.Node.LocalRotation = Quaternion.Identity;
            copy.Node.LocalScale = Vector3.One;
            return copy;
        }
    }

    [LayoutField(Optional = true)] private Info[] infos = [];

    public Info? Item => infos.FirstOrDefault();

    public IReadOnlyList<Info> InfoItems => infos;
}
