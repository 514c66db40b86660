using System.Numerics;

namespace Kiln;

public enum Flow
{
    Row,
    Column,
    Grid,
}

/// <summary>A place in a rectangle.</summary>
public enum Place
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

/// <summary>Places its active children one after the other, each frame before they are drawn.</summary>
public sealed class LayoutGroup : Component
{
    public Flow Flow;

    /// <summary>Room inside the edges: left, top, right, bottom.</summary>
    public Vector4 Padding;

    /// <summary>Room between children: along a row or column, and between a grid's lines.</summary>
    public Vector2 Gap;

    /// <summary>Where the children stand when they don't fill the rectangle.</summary>
    public Place Align = Place.TopLeft;

    /// <summary>Children are stretched over the rectangle's height (row) or width (column).</summary>
    public bool Stretch;

    /// <summary>Size of a grid's cells; 0 takes that of the first child.</summary>
    public Vector2 Cell;

    /// <summary>Cells in a grid's line; 0 for as many as fit.</summary>
    public int Columns;
}
