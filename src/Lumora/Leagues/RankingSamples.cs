/*
 * Fills the league views found under a scene object with fixed sample data; Week yields ranking
 * rows one by one, and Parts pairs them with the row components.
 */
namespace Lumora;

internal static class RankingSamples
{
    [Sample("Show/Leagues")]
    private static void Parts(SceneObject shown)
    {
        int league = 0;
        // Integer division spreads the indices unevenly: 0, 2, 5, 8, 11 for the first five badges.
        foreach (LeagueClassView badge in shown.GetAllInChildren<LeagueClassView>())
            badge.Index = league++ * 14 / 5;
        RankingItem[] rows = [.. shown.GetAllInChildren<RankingItem>()];
        // Week needs the exact number of rows, because it treats its last item differently.
        foreach ((RankingItem row, RankingItem.Params item) in rows.Zip(Week(rows.Length)))
            row.Show(item);
        if (!MusicControl.IsOpened)
            MusicControl.SetBuiltIn();
        foreach (LeagueRecordView songs in shown.GetAllInChildren<LeagueRecordView>())
            songs.Show([new(1004, 1_047_780), RecordInfo.None, new(1002, 941_205)]);
        foreach (LeagueLumClassView badge in shown.GetAllInChildren<LeagueLumClassView>())
            badge.Ranking = "12";
    }

    /// <summary>The first places of a week, and the last.</summary>
    internal static IEnumerable<RankingItem.Params> Week(int count)
    {
        string[] names =
        [
            "ねこじた", "星のピアノ", "みかん大福", "밤하늘별",
            "そらまめ", "檸檬貓咪と長い名前のひと", "カゼヨミ",
        ];
        // The last row jumps to rank 19, shown as place 20; with seven rows the others hold ranks
        // 0 to 5.
        for (int i = 0; i < count; i++)
            yield return new(
                new Ranking(new User { objectID = i + 1, nickname = names[i % names.Length] }) { Rank = i == count - 1 ? 19 : i,
                    Score = 4_812_640 - (i * 157_520) },
                i < 3 ? RankingItem.TYPE.Promote : i == count - 1 ? RankingItem.TYPE.Degrade : RankingItem.TYPE.None)
            {
                // Set outright, since the default, Ranking.IsMe, depends on the login.
                IsMine = i == 4,
                Reward = i < 3 ? new(PaymentCategory.FREE_DIAMOND, 50 - (i * 10)) : new(PaymentCategory.FREE_RHYTHM_POINT, 11_000 - (i * 1000)),
            };
    }
}
