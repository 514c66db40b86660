using System.Globalization;

namespace Lumora;

// Ranges, angles, and colours written as numbers: red in the highest byte, alpha in the lowest.
public static partial class TESSELMath
{
    public static float Lerp(float from, float to, float factor) => float.Lerp(from, to, factor);

    /// <summary>The nearest index in a list of that length.</summary>
    public static int ClampIndex(int val, int max) => Math.Clamp(val, 0, Math.Max(max - 1, 0));

    /// <summary>An index that begins again behind either end.</summary>
    public static int RepeatIndex(int val, int max) => max < 1 ? 0 : (val % max + max) % max;

    public static float Wrap01(float val) => val - MathF.Floor(val);

    /// <summary>The same angle between -180 and 180 degrees.</summary>
    public static float WrapAngle(float angle) => MathF.IEEERemainder(angle, 360);

    /// <summary>Turns an angle towards another one the short way round.</summary>
    public static float RotateTowards(float from, float to, float maxAngle) => from + Math.Clamp(WrapAngle(to - from), -maxAngle, maxAngle);

    /// <summary>The value of one hexadecimal digit.</summary>
    public static int HexToDecimal(char ch) => int.Parse([ch], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);

    public static char DecimalToHexChar(int num) => num.ToString("X", CultureInfo.InvariantCulture)[^1];

    public static string DecimalToHex8(int num) => (num & 0xFF).ToString("X2", CultureInfo.InvariantCulture);

    public static string DecimalToHex24(int num) => (num & 0xFFFFFF).ToString("X6", CultureInfo.InvariantCulture);

    public static string DecimalToHex32(int num) => num.ToString("X8", CultureInfo.InvariantCulture);

    public static int ColorToInt(Color c)
    {
        Color32 bytes = c;
        return bytes.R << 24 | bytes.G << 16 | bytes.B << 8 | bytes.A;
    }

    public static Color IntToColor(int val) => HexToColor((uint)val);

    public static Color HexToColor(uint val) => KilnExtension.ToColor32(val);

    /// <summary>The lowest bits of a number as ones and zeros.</summary>
    public static string IntToBinary(int val, int bits) => Convert.ToString(val, 2).PadLeft(bits, '0')[^bits..];
}
