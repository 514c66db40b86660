/*
 * Static logging helpers that forward to the engine log at info, warning or error level. Each
 * public method is conditional on a symbol of the calling code: DEBUG_LOG for the log methods,
 * LOG_DEBUG for Pause and DEBUG_EXCEPTION for Assert. Without it the compiler drops the call
 * together with its arguments, so these must have no needed side effects.
 */
using System.Diagnostics;
using KilnLog = Kiln.Log;

namespace Tervik;

/// <summary>Untagged lines for the log; the calls vanish from builds without the switch DEBUG_LOG.</summary>
public abstract class DebugP
{
    [Conditional("DEBUG_LOG")]
    public static void Log(object? message, EngineObject? context = null) => KilnLog.Info(Line(message, context));

    [Conditional("DEBUG_LOG")]
    public static void Log(Func<string> message) => KilnLog.Info(message());

    /// <summary>
    /// Text with literal braces belongs in Log: string.Format reads them as placeholders and throws
    /// when one has no argument.
    /// </summary>
    [Conditional("DEBUG_LOG")]
    public static void LogFormat(string format, params object?[] arguments) => KilnLog.Info(string.Format(format, arguments));

    [Conditional("DEBUG_LOG")]
    public static void LogWarning(object? message, EngineObject? context = null) => KilnLog.Warning(Line(message, context));

    [Conditional("DEBUG_LOG")]
    public static void LogWarningFormat(string format, params object?[] arguments) => KilnLog.Warning(string.Format(format, arguments));

    [Conditional("DEBUG_LOG")]
    public static void LogError(object? message, EngineObject? context = null) => KilnLog.Error(Line(message, context));

    [Conditional("DEBUG_LOG")]
    public static void LogErrorFormat(string format, params object?[] arguments) => KilnLog.Error(string.Format(format, arguments));

    /// <summary>
    /// Message "Loaded" with a context named "Door" gives "Loaded (Door)"; a null message gives
    /// empty text.
    /// </summary>
    private static string Line(object? message, EngineObject? context) => context is null ? $"{message}" : $"{message} ({context.Name})";
}

/// <summary>The same under another name.</summary>
public abstract class DebugPU : DebugP;

/// <summary>The same with an assertion.</summary>
public abstract class Debug : DebugP
{
    /// <summary>
    /// Only writes a line; execution goes on.
    /// </summary>
    [Conditional("LOG_DEBUG")]
    public static void Pause(string format, params object?[] arguments) => KilnLog.Info("[Debugging] Pause: " + string.Format(format, arguments));

    /// <summary>
    /// Where the symbol is missing the condition is not even evaluated, so execution continues past
    /// a false one.
    /// </summary>
    [Conditional("DEBUG_EXCEPTION")]
    public static void Assert(bool condition, string message)
    {
        if (!condition)
            throw new InvalidOperationException(message);
    }
}
