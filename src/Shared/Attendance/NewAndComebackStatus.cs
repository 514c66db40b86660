namespace Lumora;

/// <summary>How far a player is in a calendar of presents.</summary>
public sealed class NewAndComebackStatus
{
    public const int MostDays = 30;

    /// <summary>The calendar.</summary>
    public short comebackAttendanceID;
    [Numbered("isTakeReward", MostDays)] public bool[] taken = new bool[MostDays];

    /// <summary>Days on which the player came, with today.</summary>
    public short consecutiveCount;

    /// <summary>In milliseconds since 1970.</summary>
    public long endAt;
    public short attendanceToken;

    /// <summary>What the presents of a kind of calendar are given for.</summary>
    public static string TagOf(AttendanceType type) => type switch
    {
        AttendanceType.NEWBIE => "newAndComebackAttendance-new",
        AttendanceType.COMEBACK => "newAndComebackAttendance-comeback",
        _ => "newAndComebackAttendance-event",
    };
}
