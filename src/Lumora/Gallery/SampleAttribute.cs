namespace Lumora;

/// <summary>
/// Marks a static method that gives a layout something to show in the gallery. It stands beside what it fills and either
/// returns a popup's record or takes the <see cref="SceneObject"/> that is shown.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class SampleAttribute(string layout) : Attribute
{
    public string Layout { get; } = layout;
}
