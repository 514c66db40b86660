namespace Lumora.Server.Calls;

// The calendars of events, of new players and of those who come back, and what the time played brings.
public sealed partial class Attendance
{
    /// <summary>In the order of the groups; those that are not for this player are left out.</summary>
    public NewAndComebackStatus[] getNewAndComebackAttendanceInfo(AttendanceType type, short[] groups)
    {
        Calendars calendars = new(call);
        return [.. groups.Select(group => calendars.Look(type, group)).OfType<NewAndComebackStatus>()];
    }

    /// <summary>The player is there today.</summary>
    public void checkEventAttendanceInfo(short[] groups) => _ = new Calendars(call);

    public NewAndComebackStatus getEventAttendanceInfo(AttendanceType type, int? group) =>
        new Calendars(call).Look(type, group) ?? throw new Refusal(ResponseCode.ATTENDANCE_NOT_OPEN);

    /// <param name="type">Of the calendar.</param>
    /// <param name="group">The calendar; null for the only one of its type.</param>
    /// <param name="day">From 1 on.</param>
    public RecentProvide[] newAndComebackAttendance(AttendanceType type, int? group, int day) => new Calendars(call).Take(type, group, day);

    public ComebackResponse comebackAttendanceGetAndTake() => new ReturnGifts(call).Take();

    public PlaytimeAttendance getPlayTimeAttendanceInfo(short code) => new PlayTimeGifts(call).Look();

    /// <param name="code">The row of these presents.</param>
    /// <param name="step">From 1 on.</param>
    public RecentProvide[] playtimeAttendance(short code, short step) => new PlayTimeGifts(call).Take(code, step);
}
