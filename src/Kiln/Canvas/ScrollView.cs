using System.Numerics;

namespace Kiln;

/// <summary>Moves a content larger than its own rectangle, by drag, wheel or code.</summary>
public class ScrollView : Component
{
    /// <summary>What is moved; the child "Content" unless the layout names another.</summary>
    public CanvasNode? Content;

    public bool Horizontal;

    public bool Vertical = true;

    /// <summary>The share of its speed that a let-go content keeps after a second.</summary>
    public float DecelerationRate = 0.135f;

    /// <summary>The content follows past its ends and comes back.</summary>
    public bool IsSoft = true;

    /// <summary>Logical pixels a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>0, 0 at the lower left end of the way, 1, 1 at the upper right.</summary>
    public Vector2 NormalizedPosition { get; set; }

    public bool IsDragging { get; private protected set; }

    /// <summary>The content was moved, by whatever.</summary>
    public event Action? Scrolled;

    private protected void TellScrolled() => Scrolled?.Invoke();
}
