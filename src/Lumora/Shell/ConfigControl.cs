using System.Globalization;

namespace Lumora;

/// <summary>
/// The values by which the game is tuned. Readers name a default, which holds whenever the key or its value is missing;
/// the table that comes after login replaces the built-in one as a whole.
/// </summary>
public static class ConfigControl
{
    public static void Open() => BuiltInData.Open<int, GameConfigData>(static () => BuiltInTables.Settings, static row => row.code32);

    private static GameConfigData? Find(GameConfig key) => Storage<int, GameConfigData>.IsOpened ? Storage<int, GameConfigData>.Find((int)key) : null;

    public static int GetSafe(int defaultValue, GameConfig key) =>
        Find(key) is { } row ? row.integerValue ?? (int?)row.floatValue ?? defaultValue : defaultValue;

    public static long GetSafe(long defaultValue, GameConfig key) =>
        Find(key) is { } row ? row.integerValue ?? (long?)row.floatValue ?? defaultValue : defaultValue;

    public static short GetSafe(short defaultValue, GameConfig key) => (short)GetSafe((int)defaultValue, key);

    public static float GetSafe(float defaultValue, GameConfig key) => Find(key) is { } row ? row.floatValue ?? row.integerValue ?? defaultValue : defaultValue;

    public static double GetSafe(double defaultValue, GameConfig key) =>
        Find(key) is { } row ? row.floatValue ?? row.integerValue ?? defaultValue : defaultValue;

    public static string GetSafe(string defaultValue, GameConfig key) => Find(key)?.stringValue is { Length: > 0 } text ? text : defaultValue;

    public static bool GetSafe(bool defaultValue, GameConfig key) => Find(key)?.booleanValue ?? defaultValue;

    /// <summary>A colour written as the number 0xRRGGBBAA or as its hexadecimal digits.</summary>
    public static Color32 GetSafe(Color32 defaultValue, GameConfig key)
    {
        if (Find(key) is not { } row)
            return defaultValue;
        if (row.integerValue is { } number)
            return KilnExtension.ToColor32((uint)number);
        return uint.TryParse(row.stringValue, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint digits)
            ? KilnExtension.ToColor32(digits) : defaultValue;
    }

    /// <summary>Takes no other type of number in its place.</summary>
    public static int GetSafeValue(int defaultValue, GameConfig key) => Find(key)?.integerValue ?? defaultValue;

    public static float GetSafeValue(float defaultValue, GameConfig key) => Find(key)?.floatValue ?? defaultValue;

    public static bool IsIntegerHasValue(GameConfig key) => Storage<int, GameConfigData>.Find((int)key)?.integerValue is not null;

    public static bool IsFloatHasValue(GameConfig key) => Storage<int, GameConfigData>.Find((int)key)?.floatValue is not null;

    /// <summary>The start and end of an event; the default unless both can be read.</summary>
    public static (DateTime Start, DateTime End) GetSafeEventAt((DateTime Start, DateTime End) defaultValue, GameConfig startAtKey, GameConfig endAtKey)
    {
        string start = GetSafe("", startAtKey), end = GetSafe("", endAtKey);
        if (start.Length == 0 || end.Length == 0)
            return defaultValue;
        if (DateTime.TryParse(start, CultureInfo.InvariantCulture, out DateTime startAt)
            && DateTime.TryParse(end, CultureInfo.InvariantCulture, out DateTime endAt))
            return (startAt, endAt);
        DebugX.LogWarning($"The period {startAtKey} to {endAtKey} is unreadable: {start} to {end}");
        return defaultValue;
    }
}
