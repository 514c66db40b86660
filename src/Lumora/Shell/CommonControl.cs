namespace Lumora;

/// <summary>The common values by their <see cref="CommonCodes"/>; there after login.</summary>
public abstract class CommonControl : Catalogue<short, CommonData, CommonControl.Data>
{
    public sealed class Data(CommonData row) : IEntry<CommonData, Data>
    {
        public static Data Of(CommonData row) => new(row);

        public short Code { get; } = row.code;

        public bool Enable { get; } = row.enable;

        public string[] stringArray { get; } = [row.strValue1 ?? "", row.strValue2 ?? "", row.strValue3 ?? "", row.strValue4 ?? "", row.strValue5 ?? ""];

        public int[] valueArray { get; } = row.Values;
    }

    /// <summary>The text at 0 to 4; empty for an unknown code.</summary>
    public static string GetString(short code, int index) => Find(code)?.stringArray[index] ?? "";

    /// <summary>The number at 0 to 4; 0 for an unknown code.</summary>
    public static int GetValue(short code, int index) => Find(code)?.valueArray[index] ?? 0;
}
