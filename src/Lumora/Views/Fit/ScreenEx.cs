namespace Lumora;

/// <summary>The screen against the size that the interface is laid out for.</summary>
public static class ScreenEx
{
    private static Vector2 ratio;

    public static Vector2 Real { get; private set; }

    public static Vector2 Manual => new(_2DSystem.ManialWidth, _2DSystem.ManialHeight);

    /// <summary>The screen is wider than the layout.</summary>
    public static bool IsAddHorizontal
    {
        get
        {
            ratio = Real / Manual;
            return ratio.X > ratio.Y;
        }
    }

    /// <summary>The scale at which the layout fits the screen.</summary>
    public static float Ratio => IsAddHorizontal ? ratio.Y : ratio.X;

    /// <summary>The whole screen in units of the layout.</summary>
    public static Vector2 Unreal => IsAddHorizontal ? Manual with { X = Real.X / Ratio } : Manual with { Y = Real.Y / Ratio };

    /// <summary>Remembers the screen's size, the first time.</summary>
    public static void Init()
    {
        if (Real == Vector2.Zero)
            Real = KilnExtension.ScreenSize;
    }

    public static new string ToString() =>
        $"[ScreenEx] real : {Real}, unreal : {Unreal}, ratio : {Ratio}\nmanual : {Manual}, xRatio : {ratio.X}, yRatio : {ratio.Y}";

    internal static void Reset() => Real = Vector2.Zero;
}
