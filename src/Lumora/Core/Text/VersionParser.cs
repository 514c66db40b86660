using System.Globalization;

namespace Ext.String;

/// <summary>Reads the numbers of a version like "1.20.3"; whatever is no number counts as 0.</summary>
public static class VersionParser
{
    public static int[] Parse(string? version) => string.IsNullOrEmpty(version) ? [] : [.. version.Split('.').Select(ToNumber)];

    public static int ParseAt(string? version, int at) => at >= 0 && Parse(version) is var numbers && at < numbers.Length ? numbers[at] : 0;

    public static int ParseMajor(string? version) => ParseAt(version, 0);

    public static int ParseMinor(string? version) => ParseAt(version, 1);

    private static int ToNumber(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
