using System.Diagnostics.CodeAnalysis;

namespace Kiln;

/// <summary>
/// Anything that the engine can destroy. References to a destroyed object stay where they are, so code asks
/// <see cref="EngineObjects.IsAlive"/> and never only for null.
/// </summary>
public abstract class EngineObject
{
    /// <summary>Free text that belongs to the game: it looks objects up by name and writes data into names.</summary>
    public virtual string Name { get; set; } = "";

    public bool IsDestroyed { get; internal set; }

    public override string ToString() => Name;
}

public static class EngineObjects
{
    /// <summary>False for a missing object and for one that was destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this EngineObject? it) => it is { IsDestroyed: false };
}
