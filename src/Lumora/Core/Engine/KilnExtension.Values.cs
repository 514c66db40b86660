using System.Globalization;

namespace Ext.Kiln3D;

// Colours, shapes and pictures.
public static partial class KilnExtension
{
    /// <summary>The one logical screen, whatever the window's size.</summary>
    public static Vector2 ScreenSize { get; internal set; } = ScreenInfo.Size;

    public static float Floor(float value, int digits)
    {
        float power = MathF.Pow(10, digits);
        return MathF.Floor(value * power) / power;
    }

    /// <summary>Reads a colour written as RRGGBBAA; six digits are read as if two zeros stood before them.</summary>
    public static Color32 ToColor32(string? text)
    {
        if (text is null)
            return default;
        ReadOnlySpan<char> digits = text.StartsWith("0x", StringComparison.OrdinalIgnoreCase) ? text.AsSpan(2) : text;
        return ToColor32(uint.Parse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture));
    }

    public static Color32 ToColor32(uint number) => new((byte)(number >> 24), (byte)(number >> 16), (byte)(number >> 8), (byte)number);

    /// <summary>What stretches a box to the shape of the screen by lengthening one side.</summary>
    public static Vector2 CalcExpandAspectScale(Vector2 size)
    {
        float own = size.X / size.Y, screen = ScreenSize.X / ScreenSize.Y;
        return own < screen ? new(screen / own, 1) : new(1, own / screen);
    }

    public static Vector2 CalcExpandAspectSize(Vector2 size) => size * CalcExpandAspectScale(size);
}
