/*
 * Closes a week in the arena for the player. Steps fetches the result, shows the ranking that Rank
 * puts together, then the rewards, and reports true after both. Without a result it shows a notice
 * and ends without End(true).
 */
using System.Collections;

namespace Lumora;

/// <summary>Tells what has come of a week in the arena, and hands over what it brings.</summary>
public static class ArenaRewardAssist
{
    private const string Tag = "arenaReward";
    private const int Kind = 31011001, Ok = 31014001;

    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run<bool>(Steps, callback);

    private static IEnumerator Steps(Flow<bool> flow)
    {
        ArenaLeagueReward? week = null;
        // The code in the first argument is ignored; a week that is still null afterwards means
        // there is no result.
        yield return LoadingIndicator.While(Arena.getArenaReward((_, answer) => week = answer));
        if (week is null)
        {
            yield return Flow.Of(ViewControl.OpenArenaEndCalculatingPopup);
            yield break;
        }
        yield return ViewControl.Ask("Custom/Popup_Arena_League_Ranking", new ArenaRankingPopup.Params { ranking = Rank(week) });
        yield return RewardRoad.Show(ProvideControl.CreateList([.. week.reward]), new()
        {
            icon = LocaleControl.GetString(Kind),
            title = ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3),
            message = LocaleControl.GetString(LocaleCodes.REWARD_OBTAINED_MESSAGE),
            btnOkText = LocaleControl.GetString(Ok),
        }, tag: Tag);
        flow.End(true);
    }

    /// <summary>The best three, then who stood near the player.</summary>
    internal static ArenaRanking[] Rank(ArenaLeagueReward week)
    {
        List<ArenaRanking> near = [.. week.ranking.OfType<ArenaLeagueReward.Ranking>().Select(ToRanking)];
        // Highest score first, then the earlier update, then the smaller SortId. The places given
        // below rely on this order.
        near.Sort(ArenaRanking.Compare);
        ArenaRanking[] best = [.. week.rankingTop3.OfType<ArenaLeagueReward.Ranking>().Select(ToRanking)];
        // Places count from 0. With myRank 12 and the player at index 4, the list starts at 8,
        // which puts the player at 12 again. If the player is not in it, it continues straight
        // after the best.
        int mine = near.FindIndex(static it => it.IsMe), first = mine < 0 ? best.Length : week.myRank - mine;
        for (int i = 0; i < best.Length; i++)
            best[i].Rank = i;
        for (int i = 0; i < near.Count; i++)
            near[i].Rank = first + i;
        // The best must lead, as ArenaRankingPopup takes index 0 for the winner's.
        return [.. best, .. near];
    }

    /// <summary>
    /// Carries over the three values that ArenaRanking.Compare sorts by.
    /// </summary>
    private static ArenaRanking ToRanking(ArenaLeagueReward.Ranking row) =>
        new(row) { Score = row.totalScore, UpdatedTimeMs = row.updatedAt, SortId = row.sortId };
}
