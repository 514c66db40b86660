namespace Kiln;

/// <summary>How the program runs; all of it can be asked for on the command line.</summary>
public sealed record AppOptions
{
    public string Title { get; init; } = "Kiln";

    /// <summary>Art that stands for the program in the title bar and the task bar, as <see cref="VectorArt.Get"/> names it.</summary>
    public string? Icon { get; init; }

    /// <summary>Size of the window; as large as fits on the display, up to the logical screen's size, when left at 0.</summary>
    public (int Width, int Height) WindowSize { get; init; }

    /// <summary>Runs beside the opening of the window: reads what the first frames need, and touches no objects.</summary>
    public Action? Prepare { get; init; }

    /// <summary>Saves one frame as a PNG picture under this name and leaves.</summary>
    public string? Shot { get; init; }

    /// <summary>Which frame to save, counted from 1.</summary>
    public int ShotFrame { get; init; } = 1;

    /// <summary>Someone reads the screen: it is laid out in every frame, also where nobody sees it.</summary>
    public bool IsRead { get; init; }

    /// <summary>Nobody has to sit before the window: it makes no difference whether another one is in front.</summary>
    public bool PlaysItself { get; init; }

    /// <summary>Nothing appears on the screen and no frame waits for its time.</summary>
    public bool Headless { get; init; }
}
