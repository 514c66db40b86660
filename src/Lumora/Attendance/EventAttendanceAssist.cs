namespace Lumora;

/// <summary>One of the calendars of <see cref="EventAttendanceControl"/> on the screen.</summary>
public static class EventAttendanceAssist
{
    public static void Open(short code, bool isEvent, Action<bool>? callback) => callback?.Invoke(false);
}
