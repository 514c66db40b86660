namespace Kiln;

/// <summary>The side at which something begins.</summary>
public enum Side
{
    Left,
    Right,
    Bottom,
    Top,
}
