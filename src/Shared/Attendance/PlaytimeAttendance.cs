namespace Lumora;

/// <summary>Which presents for the time played a player has taken today.</summary>
public sealed class PlaytimeAttendance
{
    [Numbered("isTakeReward", PlaytimeAttendanceData.MostSteps)] public bool[] taken = new bool[PlaytimeAttendanceData.MostSteps];

    /// <summary>When this day began for the player, in milliseconds since 1970.</summary>
    public long createdAt;
}
