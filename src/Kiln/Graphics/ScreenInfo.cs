using System.Numerics;

namespace Kiln;

/// <summary>
/// The one logical screen that every layout is made for. The finished picture is scaled into the window; where the shapes
/// differ, what lies behind everything reaches beyond it. World space has its origin in the middle of this screen, y up, one unit a logical pixel.
/// </summary>
public static class ScreenInfo
{
    public const int Width = 1704;
    public const int Height = 960;

    /// <summary>
    /// Window pixels for one logical pixel; text and art are drawn at this sharpness. While the window is being
    /// resized, or <see cref="KeepsSharpness"/> holds, it keeps its value, and the picture is stretched instead.
    /// </summary>
    public static float PixelScale { get; private set; } = 1f;

    /// <summary>The picture's place in the window, in window pixels from the upper left.</summary>
    public static Rect Viewport { get; private set; } = new(0, 0, Width, Height);

    /// <summary>So much larger the picture would have to be to fill the window: 1 where the shapes agree.</summary>
    public static float Overhang { get; private set; } = 1f;

    /// <summary>Keeps the machine from switching the screen off.</summary>
    public static bool StaysAwake
    {
        get;
        set
        {
            field = value;
            Window.Current?.StayAwake(value);
        }
    }

    /// <summary>Has text and art stay as sharp as they are while the window changes: to draw all of them anew takes a moment.</summary>
    public static bool KeepsSharpness { get; set; }

    public static Vector2 Size => new(Width, Height);

    /// <summary>Window pixels for one logical pixel at this very moment.</summary>
    internal static float ViewportScale => Viewport.Width / Width;

    /// <summary>From logical pixels counted from the lower left corner, as touches have them, to world space.</summary>
    public static Vector2 ToWorld(Vector2 fromLowerLeft) => fromLowerLeft - Size / 2;

    /// <summary>From world space to logical pixels counted from the lower left corner.</summary>
    public static Vector2 FromWorld(Vector2 world) => world + Size / 2;

    /// <summary>From logical pixels counted from the lower left corner to window pixels counted from the upper left one.</summary>
    internal static Vector2 ToWindow(Vector2 fromLowerLeft)
        => new(Viewport.XMin + fromLowerLeft.X * ViewportScale, Viewport.YMax - fromLowerLeft.Y * ViewportScale);

    internal static Vector2 FromWindow(Vector2 fromUpperLeft)
        => new Vector2(fromUpperLeft.X - Viewport.XMin, Viewport.YMax - fromUpperLeft.Y) / ViewportScale;

    /// <summary>Puts the logical screen into the middle of a window, as large as it fits.</summary>
    internal static void Fit(int windowWidth, int windowHeight)
    {
        float scale = Math.Max(Math.Min(windowWidth / (float)Width, windowHeight / (float)Height), 0.01f);
        Vector2 size = new(MathF.Round(Width * scale), MathF.Round(Height * scale));
        Vector2 corner = new(MathF.Floor((windowWidth - size.X) / 2), MathF.Floor((windowHeight - size.Y) / 2));
        Viewport = new(corner.X, corner.Y, size.X, size.Y);
        // Nobody sees a line of a pixel.
        bool isFilled = windowWidth - size.X < 2 && windowHeight - size.Y < 2;
        Overhang = isFilled ? 1 : Math.Max(windowWidth / (Width * scale), windowHeight / (Height * scale));
    }

    /// <summary>Has all text and art drawn anew for the present size of the picture.</summary>
    internal static void Sharpen()
    {
        if (PixelScale == ViewportScale)
            return;
        PixelScale = ViewportScale;
        Atlas.Clear();
    }
}
