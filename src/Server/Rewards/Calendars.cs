namespace Lumora.Server;

/// <summary>
/// The calendars of events, of new players and of those who come back: each day on which the player is there opens one more present. Whoever looks at them is
/// there today.
/// </summary>
public sealed class Calendars
{
    private const int KeptOver = 6;

    private readonly Call call;
    private readonly SpecialDays special;
    private readonly AttendanceManagementData[] running;

    public Calendars(Call call)
    {
        (this.call, special) = (call, new(call));
        AttendanceType mine = special.Type;
        running = [.. call.World.Current<AttendanceManagementData>()
            .Where(it => it.attendanceGroup is not null && (it.attendanceType == AttendanceType.NONE || it.attendanceType == mine))];
        // The clock can be wrong: the last ones that are over stay.
        foreach (short over in Known.Keys.Except(running.Select(static it => it.attendanceGroup!.Value))
            .OrderByDescending(it => Known[it].Start).Skip(KeptOver))
            Known.Remove(over);
        foreach (AttendanceManagementData calendar in running)
        {
            AttendanceState.Visits visits = VisitsOf(calendar);
            if (Period.Turn(visits.Seen, call.Time.Today, out _))
                visits.Days = Math.Min(visits.Days + 1, DaysOf(calendar).Length);
        }
    }

    private Dictionary<short, Period<AttendanceState.Visits>> Known => call.Player.Attendance.Calendars;

    /// <summary>Null when there is no such calendar for this player now.</summary>
    public NewAndComebackStatus? Look(AttendanceType type, int? group)
    {
        if (Find(type, group) is not { } calendar)
            return null;
        AttendanceState.Visits visits = VisitsOf(calendar);
        NewAndComebackStatus status = new()
        {
            comebackAttendanceID = calendar.code,
            consecutiveCount = (short)visits.Days,
            endAt = type == AttendanceType.NONE ? calendar.timeEndAt ?? 0 : special.End,
        };
        foreach (int day in visits.Taken)
            status.taken[day - 1] = true;
        return status;
    }

    /// <exception cref="Refusal">It was taken, its day is still to come, or the calendar is over.</exception>
    public RecentProvide[] Take(AttendanceType type, int? group, int day)
    {
        if (Find(type, group) is not { } calendar || VisitsOf(calendar) is not { } visits || day < 1 || day > visits.Days)
            throw new Refusal(ResponseCode.ATTENDANCE_NOT_OPEN);
        if (visits.Taken.Contains(day))
            throw new Refusal(ResponseCode.ATTENDANCE_TAKEN);
        visits.Taken.Add(day);
        return call.Grant(NewAndComebackStatus.TagOf(type), DaysOf(calendar)[day - 1].rewards);
    }

    private AttendanceManagementData? Find(AttendanceType type, int? group) =>
        Array.Find(running, it => it.attendanceType == type && (group is null || it.attendanceGroup == group));

    private EventAttendanceData[] DaysOf(AttendanceManagementData calendar) =>
        [.. call.World.Rows<EventAttendanceData>().Where(it => it.attendanceGroup == calendar.attendanceGroup).OrderBy(static it => it.days)];

    /// <summary>A player can come back more than once, and begins anew then.</summary>
    private AttendanceState.Visits VisitsOf(AttendanceManagementData calendar)
    {
        short group = calendar.attendanceGroup!.Value;
        if (!Known.TryGetValue(group, out Period<AttendanceState.Visits>? visits))
            Known[group] = visits = new();
        return visits.At(ServerTime.DayOf(calendar.attendanceType == AttendanceType.NONE ? calendar.timeStartAt ?? 0 : special.Start));
    }
}
