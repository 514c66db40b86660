namespace Kiln;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>The one way out for messages; the console shows them and anyone may listen.</summary>
public static class Log
{
    private static readonly HashSet<string> KnownFaults = [];

    /// <summary>Raised for each message, on the thread that wrote it.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>Messages below this level are not printed; listeners still get them.</summary>
    public static LogLevel ConsoleLevel { get; set; } = LogLevel.Info;

    public static void Info(string message) => Write(LogLevel.Info, message);

    public static void Warning(string message) => Write(LogLevel.Warning, message);

    public static void Error(string message) => Write(LogLevel.Error, message);

    public static void Error(string what, Exception cause) => Write(LogLevel.Error, $"{what}: {cause}");

    /// <summary>For what runs in every frame: a fault that keeps coming back from the same place is written once.</summary>
    public static void ErrorOnce(string what, Exception cause)
    {
        if (KnownFaults.Add($"{what} {cause.GetType()} {cause.StackTrace}"))
            Error(what, cause);
    }

    internal static void Reset() => KnownFaults.Clear();

    private static void Write(LogLevel level, string message)
    {
        if (level >= ConsoleLevel)
            (level == LogLevel.Info ? Console.Out : Console.Error)
                .WriteLine(level == LogLevel.Info ? message : $"{level.ToString().ToLowerInvariant()}: {message}");
        Written?.Invoke(level, message);
    }
}
