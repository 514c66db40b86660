namespace Lumora;

/// <summary>What helps to find out why something went wrong, as lines in the log.</summary>
public static class CrashReport
{
    public static void Log(string value) => Kiln.Log.Info(value);

    public static void SetKeyValue(string key, string value) => Log($"{key}: {value}");

    public static void RecordCustomException(string kind, string name, string trace) => Log($"EXCEPTION_{kind}  : name: {name}  : trace: {trace}");
}
