using System.Numerics;

namespace Kiln;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Canceled,
}

/// <summary>One finger in this frame; the mouse is finger 0.</summary>
public record struct Touch(int Finger, Vector2 Position, TouchPhase Phase)
{
    /// <summary>A canvas element took this finger when it came down; the game's own touch reading leaves it alone.</summary>
    public bool IsTaken { get; set; }
}
