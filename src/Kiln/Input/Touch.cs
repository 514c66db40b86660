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

/// <summary>
/// One finger in this frame; the mouse is finger 0 while its button is down. Positions are logical pixels counted
/// from the lower left corner of the screen.
/// </summary>
public record struct Touch(int Finger, Vector2 Position, TouchPhase Phase)
{
    /// <summary>When the device saw what <see cref="Phase"/> tells, in seconds as <see cref="Clock.Now"/> counts them.</summary>
    public double Time { get; internal set; }

    /// <summary>A canvas element took this finger when it came down; the game's own touch reading leaves it alone.</summary>
    public bool IsTaken { get; set; }

    /// <summary>The finger leaves with this frame.</summary>
    public readonly bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Canceled;
}
