using System.Globalization;

namespace Lumora;

/// <summary>The characters that players may enter; there after login.</summary>
public static class InputControl
{
    public sealed class Data(InputCharRangeData row)
    {
        public short Code { get; } = row.code;

        public int Min { get; } = int.Parse(row.min, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);

        public int Max { get; } = int.Parse(row.max, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
    }

    public static bool IsOpened => Map is not null;

    public static Dictionary<short, Data>? Map { get; private set; }

    public static void Open()
    {
        Close();
        Map = [];
        foreach (InputCharRangeData row in Storage<short, InputCharRangeData>.Values)
        {
            try
            {
                Map.Add(row.code, new(row));
            }
            catch (FormatException)
            {
                DebugX.LogError($"The character range {row.code} is unreadable: {row.min} to {row.max}");
            }
        }
    }

    public static void Close() => Map = null;

    public static bool IsVaild(int charNum) => Map?.Values.Any(range => charNum >= range.Min && charNum <= range.Max) ?? false;

    /// <summary>Lets every text pass as it is; <see cref="IsVaild"/> tests single characters.</summary>
    public static string Filtering(string text) => text;
}
