namespace Lumora;

/// <summary>On which days of this month the player was there.</summary>
public static class AttendanceSystemControl
{
    /// <summary>The day of which <see cref="Info"/> tells.</summary>
    public static DateTime LastOpenTime { get; private set; }

    /// <summary>Null until it was asked for.</summary>
    public static AttendanceInfo? Info { get; private set; }

    /// <summary>Nothing is known of this day yet.</summary>
    public static bool IsNewDay => Info is null || LastOpenTime.Date != TimeControl.CurrentTime.Date;

    /// <summary>Today's reward was taken, or there is none.</summary>
    public static bool IsTakeReward => IsTaken(LastOpenTime.Day) || AttendanceControl.Find(LastOpenTime) is null;

    public static void Open() => Close();

    public static void Close() => (Info, LastOpenTime) = (null, default);

    public static bool IsTaken(int day) => Info?.days.ElementAtOrDefault(day - 1) ?? false;

    /// <summary>Asks for this month; a failure leaves what was known.</summary>
    public static NetworkHandler GetAttendanceInfo() => Attendance.getAttendanceInfo(static (_, info) =>
    {
        if (info is not null)
            Set(info, TimeControl.CurrentTime);
    });

    internal static void Set(AttendanceInfo info, DateTime now) => (Info, LastOpenTime) = (info, now);
}
