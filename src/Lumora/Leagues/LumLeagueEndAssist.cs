/*
 * Runs the end of a week as one flow: it gets a current standing, claims the waiting reward, shows
 * the place the player reached and then the goods. The steps share LumoraLeagueControl.Rank, whose
 * flag decides whether anything is claimed at all. Only the path through both popups ends the flow
 * with true.
 */
using System.Collections;

namespace Lumora;

/// <summary>Tells what has come of a week in the league of the day, and hands over what it brings.</summary>
public static class LumLeagueEndAssist
{
    private const int Kind = 21700047, Title = 21700048, Ok = 21700049, NotGiven = 204, Close = 21700052;

    /// <param name="callback">Told whether there was a reward.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run<bool>(Steps, callback);

    private static IEnumerator Steps(Flow<bool> flow)
    {
        // A standing that was never fetched gives null here, and null != false holds, so it is
        // fetched just like one from an earlier day.
        if (LumoraLeagueControl.Rank?.IsExpired != false)
            yield return LoadingIndicator.While(Flow.Of<int>(LumoraLeagueControl.GetRank));
        if (LumoraLeagueControl.Rank is not { IsReceivedReward: true })
            yield break;
        Flow<LumoraLeagueReward?> claim = Flow.Of<LumoraLeagueReward?>(LumoraLeagueControl.GetReward);
        yield return LoadingIndicator.While(claim);
        // GetReward lowers the waiting flag only when an answer comes; after null it is still up,
        // so the standing has to be read anew.
        if (claim.Answer is not { } week)
        {
            yield return Flow.Of<bool>(static done => ViewControl.OpenNoticePopup(ViewControl.Texts(Kind, Title, NotGiven, Close), done));
            // It may have been taken on another machine.
            yield return Flow.Of<int>(LumoraLeagueControl.GetRank);
            yield break;
        }
        yield return ViewControl.Ask("Custom/Popup_LumLeague_Ranking", new LumLeagueRankingPopup.Params { itemParams = ToRow(week), rate = week.rate });
        yield return RewardRoad.Show(ProvideControl.CreateList([.. week.reward]), new()
        {
            icon = LocaleControl.GetString(Kind),
            title = LocaleControl.GetString(Title),
            message = LocaleControl.GetString(LocaleCodes.REWARD_OBTAINED_MESSAGE),
            btnOkText = LocaleControl.GetString(Ok),
        });
        flow.End(true);
    }

    private static RankingItem.Params ToRow(LumoraLeagueReward week)
    {
        User me = UserControl.Me!.ForOthers();
        me.leaderCard = week.leaderCard;
        // Rank goes on counting from 0, because the popup adds 1 itself: 4 becomes place 5.
        return new(new Ranking(me) { Rank = (int)week.rank, Score = (int)week.score }) { Rate = week.rate };
    }
}
