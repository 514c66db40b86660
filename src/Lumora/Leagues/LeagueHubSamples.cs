/*
 * Fills the league tables and LeagueControl with a made-up running week, then gives the parameters
 * of the hub and of the reward list. OpenWeek does the filling for the samples of the week's end
 * too. It writes to shared static state, so whatever was open there before is replaced.
 */
namespace Lumora;

internal static class LeagueHubSamples
{
    private const int Classes = 15, Places = 20, Class = (int)LeagueWeeklyClass.CLASS_G2;

    [Sample("Custom/Popup_League_Weekly")]
    private static Popup.Params Hub()
    {
        OpenWeek();
        // The type stays at its default, so the hub begins with WeeklyLeague.
        return new LeaguePopup.Params();
    }

    [Sample("Custom/Popup_League_Reward_Info")]
    private static Popup.Params Rewards()
    {
        OpenWeek();
        return new();
    }

    internal static void OpenWeek()
    {
        string[] colors = ["D9824EFF", "B7C2E2FF", "FFBE3FFF", "5FB4FFFF", "C86BFFFF"];
        // Three classes share a colour: league 14 takes colors[4], the last one.
        Storage<short, LeagueWeeklyInfoData>.Open(
        [
            .. from league in Enumerable.Range(0, Classes)
               select new LeagueWeeklyInfoData { code = (short)league, classColor = colors[league / 3], promote = 3, degrade = 3 },
        ], static row => row.code);
        // Place rows and class rows share one table, so place codes start after FirstPlaceCode,
        // apart from the class codes 0 to 14. For i = 47 the class is 2 and the grade 7, which
        // brings 11,000 - 3,500 = 7,500 points; grades 0 to 2 bring 50, 40 and 30 diamonds.
        Storage<short, LeagueWeeklyRewardData>.Open(
        [
            .. Enumerable.Range(0, Classes * Places).Select(static i => new LeagueWeeklyRewardData
            {
                code = (short)(LeagueWeeklyRewardData.FirstPlaceCode + 1 + i),
                leagueClass = (LeagueWeeklyClass)(i / Places),
                grade = i % Places,
                reward = i % Places < 3 ? new(PaymentCategory.FREE_DIAMOND, 50 - (i % Places * 10))
                    : new(PaymentCategory.FREE_RHYTHM_POINT, 11_000 - (i % Places * 500)),
            }),
            .. Enumerable.Range(0, Classes).Select(static league => new LeagueWeeklyRewardData
            {
                code = (short)league,
                leagueClass = (LeagueWeeklyClass)league,
            }),
        ], static row => row.code);
        LeagueWeeklyInfoControl.Open();
        LeagueWeeklyRewardControl.Open();
        // The end lies ahead, so IsReward stays false. ToRanking sums the songs, so a single
        // record carries the whole score.
        LeagueControl.Open(new()
        {
            leagueClass = (LeagueWeeklyClass)Class,
            lastWeekAverage = [.. Enumerable.Range(1, Classes).Select(static it => it * 612_480)],
            endAt = TimeControl.CurrentTime.AddDays(2.6).DateTimeToUnixTimeMs(),
            ranking = [.. RankingSamples.Week(Places).Select(static it => new LeagueWeeklyInfo.Ranking
            {
                objectID = it.Ranking.ObjectID,
                nickname = it.Ranking.Name,
                songs = [new(-1, it.Ranking.Score)],
            })],
        });
    }
}
