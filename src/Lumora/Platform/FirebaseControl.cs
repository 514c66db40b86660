namespace Lumora;

/// <summary>Crash reports. Until a service takes them, nothing is collected.</summary>
public static partial class FirebaseControl
{
    public static void Log(string value) { }

    public static void RecordCustomException(string a, string b, string c) { }

    public static void SetKeyValue(string key, string value) { }
}
