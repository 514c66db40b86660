using System.Globalization;

namespace Lumora;

/// <summary>The characters that players may enter; there after login.</summary>
public abstract class InputControl : Catalogue<short, InputCharRangeData, InputControl.Data>
{
    public sealed class Data(InputCharRangeData row) : IEntry<InputCharRangeData, Data>
    {
        public static Data Of(InputCharRangeData row) => new(row);

        public short Code { get; } = row.code;

        public int Min { get; } = int.Parse(row.min, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);

        public int Max { get; } = int.Parse(row.max, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
    }

    public static bool IsVaild(int charNum) => Map.Values.Any(range => charNum >= range.Min && charNum <= range.Max);

    /// <summary>Lets every text pass as it is; <see cref="IsVaild"/> tests single characters.</summary>
    public static string Filtering(string text) => text;
}
