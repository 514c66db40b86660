namespace Kiln;

/// <summary>Components with a higher order run later within the same stage of a frame; the default is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RunOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
