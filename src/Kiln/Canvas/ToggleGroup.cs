namespace Kiln;

/// <summary>Keeps at most one of its toggles on. Toggles below its object belong to it unless they name another group.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>A press on the toggle that is on may switch it off.</summary>
    public bool AllowsNone;

    /// <summary>The toggle that is on.</summary>
    public Toggle? Chosen { get; internal set; }
}
