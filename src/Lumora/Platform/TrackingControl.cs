namespace Lumora;

/// <summary>Analytics. No service is connected.</summary>
public static class TrackingControl
{
    public static void Open(string versionString) { }

    public static void Close() { }

    public static void StartSession() { }

    public static void EndSession() { }
}
