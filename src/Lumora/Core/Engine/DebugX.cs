using System.Diagnostics;
using System.Globalization;
using KilnLog = Kiln.Log;

namespace Ext;

/// <summary>
/// The way into the log for all of the game. Calls of the info level vanish with their arguments from builds
/// without the switch LOG_DEBUG.
/// </summary>
public static class DebugX
{
    private const string kTAG = "VEXA";

    [Conditional("LOG_DEBUG")]
    public static void Log(object? message) => KilnLog.Info(Line(message));

    [Conditional("LOG_DEBUG")]
    public static void Log(string format, params object?[] arguments) => KilnLog.Info(Line(Fill(format, arguments)));

    [Conditional("LOG_DEBUG")]
    public static void LogColor(object? message, string color) => KilnLog.Info(Line($"<color={color}>{message}</color>"));

    /// <summary>One line for each element.</summary>
    [Conditional("LOG_DEBUG")]
    public static void Logs<T>(IList<T> elements, Func<int, T, object?>? describe)
    {
        for (int i = 0; describe is not null && i < elements.Count; i++)
            KilnLog.Info(Line(describe(i, elements[i])));
    }

    public static void LogWarning(object? message) => KilnLog.Warning(Line(message));

    public static void LogWarning(string format, params object?[] arguments) => KilnLog.Warning(Line(Fill(format, arguments)));

    public static void LogError(object? message) => KilnLog.Error(Line(message));

    public static void LogError(string format, params object?[] arguments) => KilnLog.Error(Line(Fill(format, arguments)));

    // A plain text ends up in the format overloads too and may hold braces.
    private static string Fill(string format, object?[] arguments) =>
        arguments.Length == 0 ? format : string.Format(CultureInfo.CurrentCulture, format, arguments);

    private static string Line(object? message) => $"{kTAG}: " + message switch
    {
        null => "Null",
        IFormattable value => value.ToString(null, CultureInfo.InvariantCulture),
        _ => message.ToString(),
    };
}
