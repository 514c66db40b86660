namespace Lumora;

/// <summary>The days of a month whose rewards a player has taken.</summary>
public sealed class AttendanceInfo
{
    [Numbered("day", 31)] public bool[] days = new bool[31];

    /// <summary>Days in a row, until today or yesterday.</summary>
    public short consecutiveCount;
    public short replenishmentCount;

    /// <summary>The most days in a row: what they have brought stays, whatever comes after.</summary>
    public int LongestRun()
    {
        int run = 0, longest = 0;
        foreach (bool isTaken in days)
            longest = Math.Max(longest, run = isTaken ? run + 1 : 0);
        return longest;
    }

    /// <summary>Days in a row that end with this one.</summary>
    public int RunUntil(int day)
    {
        int run = 0;
        while (run < day && days[day - run - 1])
            run++;
        return run;
    }
}
