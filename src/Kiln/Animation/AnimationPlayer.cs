namespace Kiln;

/// <summary>Plays clips by name on an object and all below it.</summary>
public sealed class AnimationPlayer : Component
{
    internal static void RunAll() { }
}
