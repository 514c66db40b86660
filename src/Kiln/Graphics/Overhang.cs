namespace Kiln;

/// <summary>How something is drawn beyond the screen, in a window of another shape.</summary>
internal enum Overhang
{
    None,

    /// <summary>From the middle of the screen, as pictures are.</summary>
    Enlarged,

    /// <summary>Only what touches an edge of the screen goes on to that of the window.</summary>
    Stretched,
}
