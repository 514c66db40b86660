namespace Kiln;

public enum ImageMode
{
    /// <summary>Stretched over the rectangle.</summary>
    Simple,

    /// <summary>The sprite's border keeps its size, the rest is stretched.</summary>
    Sliced,

    Tiled,

    /// <summary>Only the part of <see cref="Image.FillAmount"/> is shown.</summary>
    Filled,
}
