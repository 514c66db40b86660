namespace Lumora.Server.Calls;

/// <summary>The calendars of daily rewards.</summary>
public sealed partial class Attendance(Call call)
{
    private int Today => call.Time.Today.Day;

    public AttendanceInfo getAttendanceInfo()
    {
        AttendanceInfo month = call.Player.Attendance.Month.At(call.Time.Month);
        month.consecutiveCount = (short)month.RunUntil(month.days[Today - 1] ? Today : Today - 1);
        return month;
    }

    /// <summary>Gives what today brings, and a bonus when so many days in a row are reached for the first time in this month.</summary>
    public RecentProvide[] checkAttendance()
    {
        AttendanceInfo month = getAttendanceInfo();
        if (month.days[Today - 1])
            throw new Refusal(ResponseCode.ATTENDANCE_TAKEN);
        int longest = month.LongestRun();
        month.days[Today - 1] = true;
        int run = month.consecutiveCount = (short)month.RunUntil(Today);
        return
        [
            .. call.Grant("attendanceReward", call.World.Find<AttendanceData>(AttendanceTables.CodeOf(call.Time.Today))!.rewards),
            .. call.Grant("attendanceConsecutiveReward", call.World.Rows<AttendanceConsecutiveData>()
                .Where(it => it.months == call.Time.Today.Month && it.consecutive == run && run > longest).Select(static it => it.reward!)),
        ];
    }
}
