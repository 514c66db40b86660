using System.Numerics;

namespace Kiln;

/// <summary>Gives its object the size that its contents wish for.</summary>
public sealed class SizeFitter : Component
{
    public bool Width = true;

    public bool Height = true;

    public Vector2 Min;

    /// <summary>Largest size; 0 for no limit.</summary>
    public Vector2 Max;

    /// <summary>Added to the size of the contents.</summary>
    public Vector2 Padding;
}
