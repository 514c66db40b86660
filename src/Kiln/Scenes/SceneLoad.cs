/*
 * Carries a request to Scenes and its completion back to whoever polls it.
 */
namespace Kiln;

/// <summary>The loading of one scene.</summary>
public sealed class SceneLoad(string name, bool additive) : IOperation
{
    public string Name { get; } = name;

    public bool IsAdditive { get; } = additive;

    /// <summary>
    /// Becomes true even when the build failed, just before Loaded is raised.
    /// </summary>
    public bool IsDone { get; internal set; }

    public float Progress => IsDone ? 1f : 0f;
}
