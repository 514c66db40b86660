namespace Lumora;

/// <summary>Analytics. No service is connected.</summary>
public static class TrackingControl
{
    /// <summary>Kept on this machine.</summary>
    public static bool iOSDebugEventOn
    {
        get => Prefs.GetInt("iOS_DebugEvent_On") == 1;
        set => Prefs.SetInt("iOS_DebugEvent_On", value ? 1 : 0);
    }

    public static void Open(string versionString) { }

    public static void Close() { }

    public static void StartSession() { }

    public static void EndSession() { }
}
