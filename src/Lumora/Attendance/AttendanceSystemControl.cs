namespace Lumora;

/// <summary>The calendars of daily presents. There are none yet.</summary>
public static class AttendanceSystemControl
{
    public static void Open() { }

    public static void Close() { }
}
