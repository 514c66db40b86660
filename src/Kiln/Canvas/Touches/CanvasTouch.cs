using System.Numerics;

namespace Kiln;

/// <summary>
/// A finger's way over the canvas, from the moment it comes down until it leaves. The same object tells of the next
/// one, so nobody keeps it.
/// </summary>
public sealed class CanvasTouch
{
    /// <summary>Now, in world space.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Where it came down.</summary>
    public Vector2 Start { get; internal set; }

    /// <summary>Way since the last frame.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>The front-most object where it came down.</summary>
    public SceneObject? Target { get; internal set; }

    /// <summary>Still over the object that it pressed.</summary>
    public bool IsOverPressed { get; internal set; }

    /// <summary>The press came to nothing: the finger drags something else, or what it pressed has gone.</summary>
    public bool IsCanceled { get; internal set; }

    /// <summary>Objects whose components hear of it.</summary>
    internal SceneObject? Pressed { get; set; }

    internal SceneObject? Dragged { get; set; }

    /// <summary>Came down on the canvas and has not left.</summary>
    internal bool IsDown { get; set; }

    /// <summary>Went so far that it looked for something to drag.</summary>
    internal bool IsDrag { get; set; }
}
