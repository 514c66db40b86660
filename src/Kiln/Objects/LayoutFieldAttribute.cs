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
