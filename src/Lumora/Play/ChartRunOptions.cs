namespace Lumora;

public sealed record ChartRunOptions
{
    public required string Chart { get; init; }
    public IngameView.DIFFICULT_MODE Difficulty { get; init; }

    /// <summary>Every note is pressed by itself.</summary>
    public bool Auto { get; init; }

    /// <summary>A file of fingers, as <see cref="TouchScript"/> reads it.</summary>
    public string? Touches { get; init; }

    public AppOptions App { get; init; } = new();
}
