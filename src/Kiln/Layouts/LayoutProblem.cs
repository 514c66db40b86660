namespace Kiln;

/// <summary>Something wrong in a layout or style file.</summary>
/// <param name="File">Path below the assets.</param>
public readonly record struct LayoutProblem(string File, int Line, string Text)
{
    public override string ToString() => $"{File}:{Line}: {Text}";
}
