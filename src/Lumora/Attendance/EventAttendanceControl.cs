namespace Lumora;

/// <summary>The calendars of events, of new players and of those who come back. There are none yet.</summary>
public static class EventAttendanceControl
{
    /// <summary>Shows the offers that belong to the calendar, if it has some.</summary>
    public static void OpenPopupStore(Action<bool>? callback, AttendanceType type) => callback?.Invoke(false);
}
