namespace Ext.String;

public static partial class StringExtension
{
    /// <summary>The decimal number in a run of characters; whatever is no digit counts as 0.</summary>
    public static int ExtractInt(this string value, int start, int count)
    {
        int number = 0;
        foreach (char c in value.AsSpan(start, count))
            number = number * 10 + (char.IsAsciiDigit(c) ? c - '0' : 0);
        return number;
    }

    /// <summary>True for "yyyy.mm.dd" with a month up to 12 and a day up to 31.</summary>
    public static bool IsYYYY_MM_DD(this string? value)
    {
        if (value is not { Length: 10 })
            return false;
        for (int i = 0; i < value.Length; i++)
            if (i is 4 or 7 ? value[i] != '.' : !char.IsAsciiDigit(value[i]))
                return false;
        return ExtractInt(value, 5, 2) is >= 1 and <= 12 && ExtractInt(value, 8, 2) is >= 1 and <= 31;
    }

    /// <summary>Reads a date; a text that is none gives <see cref="YYYY_MM_DD.Empty"/>.</summary>
    public static YYYY_MM_DD ToYYYY_MM_DD(this string? value) =>
        value.IsYYYY_MM_DD() ? new(ExtractInt(value!, 0, 4), ExtractInt(value!, 5, 2), ExtractInt(value!, 8, 2)) : YYYY_MM_DD.Empty;

    /// <summary>A date as forms show and store it.</summary>
    public readonly record struct YYYY_MM_DD(int Year, int Month, int Day)
    {
        public const string DefaultText = "0000.01.01";

        public static readonly YYYY_MM_DD Empty = new(0, 1, 1);

        public override string ToString() => $"{Year:D4}.{Month:D2}.{Day:D2}";
    }
}
