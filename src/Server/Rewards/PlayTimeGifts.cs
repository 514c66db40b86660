namespace Lumora.Server;

/// <summary>What the time played today brings. The game alone counts it; what it tells must be possible.</summary>
public sealed class PlayTimeGifts(Call call)
{
    private readonly PlaytimeAttendanceData? presents = call.World.Current<AttendanceManagementData>()
        .FirstOrDefault(static it => it.attendanceType == AttendanceType.PLAYTIME)
        is { playtimeAttendanceCode: { } code } ? call.World.Find<PlaytimeAttendanceData>(code) : null;

    /// <summary>The highest step that was reached today; 0 for none.</summary>
    public int Reached => Today.Reached;

    private AttendanceState.TimePlayed Today
    {
        get
        {
            AttendanceState.TimePlayed day = call.Player.Attendance.Day.At(call.Time.Today);
            // Who plays past midnight has been there since the day began.
            if (day.Since == 0 || day.Since > call.Time.Now)
                day.Since = Math.Clamp(call.Player.Me.lastLogin, ServerTime.Start(call.Time.Today), call.Time.Now);
            return day;
        }
    }

    public void Reach(int step)
    {
        if (presents?.minutes.ElementAtOrDefault(step - 1) is { } minutes && call.Time.Now - Today.Since >= minutes * ServerTime.Minute)
            Today.Reached = Math.Max(Today.Reached, step);
    }

    public PlaytimeAttendance Look()
    {
        PlaytimeAttendance status = new() { createdAt = Today.Since };
        foreach (int step in Today.Taken)
            status.taken[step - 1] = true;
        return status;
    }

    /// <exception cref="Refusal">It was taken, or not reached.</exception>
    public RecentProvide[] Take(int code, int step)
    {
        if (presents?.code != code || step < 1 || step > Today.Reached)
            throw new Refusal(ResponseCode.ATTENDANCE_NOT_OPEN);
        if (Today.Taken.Contains(step))
            throw new Refusal(ResponseCode.ATTENDANCE_TAKEN);
        Today.Taken.Add(step);
        return call.Grant("playtimeAttendance", presents.rewards[step - 1]);
    }
}
