namespace Lumora;

/// <summary>What the server counts of a player, for a week or a month.</summary>
public enum StatisticsInfoType
{
    WeeklyBestScoreMusic,
    WeeklyMostPlayMusic,

    /// <summary>The best score with one card.</summary>
    WeeklyLumora,
    MonthlyAllSuperPerpectMusicCount,
    MonthlyPlayCount,
    MonthlyMyRecordCount,
    MonthlyAttendanceCount,
    BestCardbook,
}
