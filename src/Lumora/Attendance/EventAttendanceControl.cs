namespace Lumora;

/// <summary>The calendars of events, of new players and of those who come back. There are none yet.</summary>
public abstract class EventAttendanceControl : Catalogue<short, EventAttendanceData, EventAttendanceControl.Data>
{
    public sealed class Data(EventAttendanceData model) : IEntry<EventAttendanceData, Data>
    {
        public static Data Of(EventAttendanceData row) => new(row);

        public short Code => model.code;
    }

    /// <summary>The picture of a present.</summary>
    public static short GiftBoxCode { get; set; } = 1504;

    /// <summary>Shows the offers that belong to the calendar, if it has some.</summary>
    public static void OpenPopupStore(Action<bool>? callback, AttendanceType type) => callback?.Invoke(false);
}
