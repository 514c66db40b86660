using System.Numerics;

namespace Kiln;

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

internal static class Places
{
    /// <summary>0 to 1 in each axis, from the upper left corner.</summary>
    public static Vector2 Share(this Place place) => new((int)place % 3 * 0.5f, (int)place / 3 * 0.5f);
}
