namespace Ext.Kiln3D;

/// <summary>
/// Converts between the sizes that screens are laid out for and the working size on the present screen, by the
/// screen's shape.
/// </summary>
public static class ScreenHelper
{
    public const float RATIO_16V9 = 0.54f;
    public const float RATIO_16V10 = 0.62f;

    /// <summary>The size that screens are laid out for.</summary>
    public static readonly Vector2 BaseSize = new(1136, 640);

    /// <summary>The largest size of screens that reach beyond it.</summary>
    public static readonly Vector2 MaxSize = new(1514, 852);

    private static readonly (float From, ScreenType Type)[] Ratios =
    [
        (0.74f, ScreenType.ratio_4v3),
        (0.66f, ScreenType.ratio_3v2),
        (0.60f, ScreenType.ratio_16v10),
        (0.54f, ScreenType.ratio_16v9),
        (0.50f, ScreenType.ratio_18v9),
        (0.48f, ScreenType.ratio_18_5v9),
        (0.47f, ScreenType.ratio_19v9),
        (0.45f, ScreenType.ratio_19_5v9),
    ];

    public enum ScreenType
    {
        Invaild,
        ratio_3v2,
        ratio_4v3,
        ratio_16v10,
        ratio_16v9,
        ratio_18v9,
        ratio_18_5v9,
        ratio_19v9,
        ratio_19_5v9,
        Unkwoun,
    }

    /// <summary>How the screen differs from the shape of <see cref="BaseSize"/>: not, wider or taller.</summary>
    public enum SizeType
    {
        Invalid,
        Horizontal,
        Vertical,
    }

    /// <summary>The width that the window shows, in the layouts' pixels: it may be more than the screen's.</summary>
    public static float SeenWidth => ScreenInfo.Width * (ScreenInfo.Viewport.XMin > 0 ? ScreenInfo.Overhang : 1);

    private static float Ratio => GetAspectRatio(KilnExtension.ScreenSize);

    public static ScreenType GetScreenRatio()
    {
        foreach ((float from, ScreenType type) in Ratios)
            if (Ratio >= from)
                return type;
        return ScreenType.Unkwoun;
    }

    public static bool IsEnableResolution() => GetScreenRatio() is not (ScreenType.ratio_16v9 or ScreenType.Unkwoun or ScreenType.Invaild);

    public static SizeType GetSizeType()
    {
        float difference = GetScreenRatio() == ScreenType.ratio_16v9 ? 0 : Ratio - GetAspectRatio(BaseSize);
        return difference > 0 ? SizeType.Vertical : difference < 0 ? SizeType.Horizontal : SizeType.Invalid;
    }

    /// <summary>The working size: <see cref="BaseSize"/>, made longer on the side where the screen has more room.</summary>
    public static Vector2 GetCurrentScreenSize() => GetSizeType() switch
    {
        SizeType.Horizontal => BaseSize with { X = MathF.Round(BaseSize.Y / Ratio) },
        SizeType.Vertical => BaseSize with { Y = MathF.Round(BaseSize.X * Ratio) },
        _ => BaseSize,
    };

    /// <summary>Scales a size up to the working size and keeps it at 16 to 9.</summary>
    public static void ConvertExtendSize(Vector2 origin, out Vector2 result, SizeType ignoredType)
    {
        SizeType type = GetSizeType();
        Vector2 scaled = origin * GetCurrentScreenSize() / BaseSize;
        result = type == ignoredType ? origin : type switch
        {
            SizeType.Vertical => new(scaled.Y * 16 / 9, scaled.Y),
            SizeType.Horizontal => new(scaled.X, scaled.X * 9 / 16),
            _ => origin,
        };
    }

    /// <summary>The working size with one unit to spare, so that no edge shows.</summary>
    public static Vector2 GetScreenPosition() => Ratio > RATIO_16V9
        ? BaseSize with { Y = BaseSize.X * Ratio + 1 }
        : BaseSize with { X = BaseSize.Y / Ratio + 1 };

    /// <summary>Height over width.</summary>
    public static float GetAspectRatio(Vector2 size) => size.Y / size.X;

    public static float GetAspectRatio(float width, float height) => height / width;

    /// <summary>True when the second size covers more area than the first.</summary>
    public static bool IsGreat(Vector2 reference, Vector2 size) => size.X * size.Y > reference.X * reference.Y;

    /// <summary>The reference in another shape: same width at 0, same height at 1, in between a mixture.</summary>
    public static Vector2 CalcResolutionWithAspectRatio(Vector2 reference, float aspectRatio, float matchWidthOrHeight) => Vector2.Lerp(
        reference with { Y = reference.X * aspectRatio },
        reference with { X = reference.Y / aspectRatio },
        Math.Clamp(matchWidthOrHeight, 0, 1));
}
