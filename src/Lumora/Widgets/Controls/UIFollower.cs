namespace Lumora;

/// <summary>Stands where another object stands among its own siblings.</summary>
public class UIFollower : Component
{
    [LayoutField(Optional = true)] public SceneObject? target;

    protected override void LateUpdate()
    {
        if (target.IsAlive())
            Node.LocalPosition = target.Node.LocalPosition;
    }
}
