namespace Lumora.Server;

/// <summary>The seasons of world records: each quarter of a year is one.</summary>
public static class SeasonTables
{
    private const int FirstYear = 2000, Quarters = 4, MonthsOfQuarter = 3;

    /// <summary>The game looks two years back.</summary>
    private const int Kept = 8;

    public static void Make(WorldDraft world)
    {
        int now = ((world.Today.Year - FirstYear) * Quarters) + ((world.Today.Month - 1) / MonthsOfQuarter);
        SourceRow reward = SourceTable.Read("seasons").Single();
        // The next one is known before it begins: games that run then have no newer table.
        world.Add(Enumerable.Range(now - Kept, Kept + 2).Select(season => new WorldRecordData
        {
            code = (short)season,
            seasonCode = (short)season,
            reward = reward.Goods("reward"),
            rewardAchieveCount = reward.Number<int>("songs"),
            timeStartAt = Start(season),
            timeEndAt = Start(season + 1) - 1,
        }));
    }

    private static long Start(int season) => ServerTime.Start(new(FirstYear + (season / Quarters), (season % Quarters * MonthsOfQuarter) + 1, 1));
}
