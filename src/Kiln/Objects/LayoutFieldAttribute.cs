namespace Kiln;

/// <summary>
/// Marks a field that is not public as one that layouts fill and clones copy; public fields are so without it.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LayoutFieldAttribute : Attribute
{
    /// <summary>The layout may leave the field empty.</summary>
    public bool Optional { get; init; }
}

/// <summary>Keeps a public field out of layouts and clones.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotInLayoutAttribute : Attribute;

/// <summary>A small record that holds several references into one object, resolved once.</summary>
public interface IHandle
{
    SceneObject? Target { get; }

    void Bind(SceneObject? target);
}
