namespace Kiln;

/// <summary>A small record that holds several references into one object, resolved once.</summary>
public interface IHandle
{
    SceneObject? Target { get; }

    void Bind(SceneObject? target);
}
