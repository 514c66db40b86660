namespace Lumora.Server;

/// <summary>The seasons of world records: each quarter of a year is one.</summary>
public static class SeasonTables
{
    private const int FirstYear = 2000, Quarters = 4, MonthsOfQuarter = 3;

    /// <summary>The rewards of one season have codes of a hundred.</summary>
    private const int CodesOfSeason = 100;

    /// <summary>The game looks two years back.</summary>
    private const int Kept = 8;

    public static void Make(WorldDraft world)
    {
        int now = ((world.Today.Year - FirstYear) * Quarters) + ((world.Today.Month - 1) / MonthsOfQuarter);
        List<SourceRow> rewards = SourceTable.Read("seasons");
        // The next one is known before it begins: games that run then have no newer table.
        world.Add(
            from season in Enumerable.Range(now - Kept, Kept + 2)
            from reward in rewards.Index()
            select new WorldRecordData
            {
                code = (short)((season * CodesOfSeason) + reward.Index),
                seasonCode = (short)season,
                version = true,
                rank = reward.Item.Number<int>("place"),
                rewards = reward.Item.AllGoods("rewards"),
                rewardAchieveCount = rewards[0].Number<int>("songs"),
                timeStartAt = Start(season),
                timeEndAt = Start(season + 1) - 1,
            });
    }

    private static long Start(int season) => ServerTime.Start(new(FirstYear + (season / Quarters), (season % Quarters * MonthsOfQuarter) + 1, 1));
}
