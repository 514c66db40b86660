namespace Lumora.Bench;

/// <summary>
/// Marks a static method without arguments that sets a case up and returns the step to be measured, an
/// <see cref="Action"/>: one frame, one call, one opening.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class BenchCaseAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    public int Steps { get; init; } = 600;

    /// <summary>Steps that run first and do not count: buffers grow in them.</summary>
    public int WarmUp { get; init; } = 120;

    /// <summary>Rest before each step, which does not count: time for what goes on beside the frames.</summary>
    public int RestMs { get; init; }
}
