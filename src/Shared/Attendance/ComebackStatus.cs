namespace Lumora;

/// <summary>Which of these presents a player has.</summary>
public sealed class ComebackStatus
{
    /// <summary>The row of their table.</summary>
    public short comebackAttendanceID;
    [Numbered("isTakeReward", NewAndComebackStatus.MostDays)] public bool[] taken = new bool[NewAndComebackStatus.MostDays];

    /// <summary>In milliseconds since 1970.</summary>
    public long endAt;
}
