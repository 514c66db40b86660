using System.Numerics;

namespace Kiln;

/// <summary>
/// The one logical screen that every layout is made for. The finished picture is scaled into the window, with bars
/// where the shapes differ. World space has its origin in the middle of this screen, y up, one unit a logical pixel.
/// </summary>
public static class ScreenInfo
{
    public const int Width = 1704;
    public const int Height = 960;

    /// <summary>Window pixels for one logical pixel; text and art are drawn at this sharpness.</summary>
    public static float PixelScale { get; internal set; } = 1f;

    /// <summary>The picture's place in the window, in window pixels from the upper left.</summary>
    public static Rect Viewport { get; internal set; } = new(0, 0, Width, Height);

    /// <summary>Keeps the machine from switching the screen off.</summary>
    public static bool StaysAwake { get; set; }

    public static Vector2 Size => new(Width, Height);

    /// <summary>From logical pixels counted from the lower left corner, as touches have them, to world space.</summary>
    public static Vector2 ToWorld(Vector2 fromLowerLeft) => fromLowerLeft - Size / 2;
}
