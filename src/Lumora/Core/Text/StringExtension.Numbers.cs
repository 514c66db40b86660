using System.Globalization;

namespace Ext.String;

// Numbers read the same on every machine, whatever its language.
public static partial class StringExtension
{
    /// <summary>The number with its digits in groups of three.</summary>
    /// <param name="value">The number.</param>
    /// <param name="separate">"," puts the separators between the groups.</param>
    /// <param name="digit">Has no effect on the size of a group.</param>
    /// <param name="isReal">Show decimals.</param>
    /// <param name="decimalDigit">The most decimals to show; -1 means one.</param>
    public static string ToSeparatedString<T>(this T value, char separate, int digit, bool isReal, int decimalDigit) where T : ISpanFormattable
    {
        // Counters change every frame, so the pattern is put together on the stack.
        Span<char> pattern = stackalloc char[64];
        Span<char> text = stackalloc char[512];
        int length = 0;
        pattern[length++] = '#';
        pattern[length++] = separate;
        for (int i = 1; i < Math.Min(digit, 24); i++)
            pattern[length++] = '#';
        pattern[length++] = '0';
        if (isReal)
        {
            pattern[length++] = '.';
            for (int i = decimalDigit == -1 ? 1 : Math.Min(decimalDigit, 24); i > 0; i--)
                pattern[length++] = '#';
        }
        return value.TryFormat(text, out int written, pattern[..length], CultureInfo.InvariantCulture)
            ? text[..written].ToString()
            : value.ToString(pattern[..length].ToString(), CultureInfo.InvariantCulture);
    }

    public static string ToCommaSeparatedStringS(this short value, int digit = 3) => ToSeparatedString(value, ',', digit, false, 2);
    public static string ToCommaSeparatedStringUS(this ushort value, int digit = 3) => ToSeparatedString(value, ',', digit, false, 2);
    public static string ToCommaSeparatedStringI(this int value, int digit = 3) => ToSeparatedString(value, ',', digit, false, 2);
    public static string ToCommaSeparatedStringUI(this uint value, int digit = 3) => ToSeparatedString(value, ',', digit, false, 2);
    public static string ToCommaSeparatedStringL(this long value, int digit = 3) => ToSeparatedString(value, ',', digit, false, 2);
    public static string ToCommaSeparatedStringUL(this ulong value, int digit = 3) => ToSeparatedString(value, ',', digit, false, 2);
    public static string ToCommaSeparatedStringF(this float value, int digit = 3) => ToSeparatedString(value, ',', digit, true, 2);
    public static string ToCommaSeparatedStringR(this double value, int digit = 3) => ToSeparatedString(value, ',', digit, true, 2);

    /// <summary>The prefix, as many zeros as make up the digit count, and the value; a minus stands before all.</summary>
    public static string ToZeroFilledString(this long value, int digitCount, long? prefix = null, bool isStrict = false)
    {
        string digits = Magnitude(value), head = prefix is { } before ? Magnitude(before) : "";
        int zeros = digitCount - head.Length - digits.Length;
        if (zeros < 0 && isStrict)
            throw new ArgumentOutOfRangeException(null, $"VALUE:{value}, DIGIT_COUNT:{digitCount}");
        return (value < 0 || prefix < 0 ? "-" : "") + head + new string('0', Math.Max(0, zeros)) + digits;

        static string Magnitude(long number) => Int128.Abs(number).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Reads a zero-filled number behind its prefix; 0 when there is none.</summary>
    public static long ToLong(this string? zeroFilledString, int trimCount)
    {
        if (string.IsNullOrEmpty(zeroFilledString))
            return 0;
        bool isNegative = trimCount >= 1 && zeroFilledString[0] == '-';
        int skipped = Math.Max(0, trimCount) + (isNegative ? 1 : 0);
        if (skipped >= zeroFilledString.Length
            || !long.TryParse(zeroFilledString.AsSpan(skipped), NumberStyles.Integer, CultureInfo.InvariantCulture, out long value))
            return 0;
        return isNegative && value >= 0 ? -value : value;
    }

    /// <summary>Wraps on overflow.</summary>
    public static int IntPow(this int x, uint pow)
    {
        int result = 1;
        for (; pow != 0; pow >>= 1, x *= x)
            if ((pow & 1) != 0)
                result *= x;
        return result;
    }
}
