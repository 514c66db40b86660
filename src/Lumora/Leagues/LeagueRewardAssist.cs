/*
 * Runs the end of a league week as a chain of coroutines that wait for each popup and server call
 * in turn. Steps fetches the reward, Tell shows ranking, class change and reward, and Jump lets a
 * ticket raise the class in between. At the end GetRank loads the current group into
 * LeagueControl, so the old week must be told before that. Flow answers carry results back: Open's
 * whether a reward came, Jump's whether the ticket worked.
 */
using System.Collections;

namespace Lumora;

/// <summary>Tells what has come of a week in the weekly league, hands over what it brings, and begins the next one.</summary>
public static class LeagueRewardAssist
{
    private const int Rewards = 121201001, TooEarly = 121211001, Taken = 121231001, Chance = 90013101, JumpRefused = 90013303, NoTicket = 15;

    /// <param name="callback">Told whether there was a reward.</param>
    public static Flow<bool> Open(Action<bool>? callback = null) => Flow.Run<bool>(Steps, callback);

    private static IEnumerator Steps(Flow<bool> flow)
    {
        if (!LeagueControl.IsReward(TimeControl.CurrentTime))
            yield break;
        int code = 0;
        LeagueWeeklyReward? week = null;
        // The callback fills both locals while the coroutine waits; week stays null when no reward
        // came.
        yield return LoadingIndicator.While(LeagueWeekly.getWeeklyReward((call, answer) => (code, week) = (call.code, answer)));
        if (week is not null)
            yield return Flow.Run<bool>(_ => Tell(week));
        else if (code is ResponseCode.LEAGUE_NOT_OVER or ResponseCode.LEAGUE_REWARD_TAKEN)
            yield return Say(NoticeAt(code == ResponseCode.LEAGUE_NOT_OVER ? TooEarly : Taken));
        // The next week knows nothing yet of the cards of the last one.
        UserControl.Me!.leaderCard = null;
        // Runs even when no reward came, for instance because it was taken already. Until a new
        // week is loaded, EndTime stays in the past and IsReward stays true.
        yield return LoadingIndicator.While(Flow.Of<int>(LeagueControl.GetRank));
        flow.End(week is not null);
    }

    private static IEnumerator Tell(LeagueWeeklyReward week)
    {
        // Places are worked out here from the total scores, by the same Rank that orders the
        // running group.
        IReadOnlyList<Ranking> ranking = LeagueControl.Rank(
            week.ranking.Select(static row => new Ranking(row) { Score = row.totalScore, UpdatedTimeMs = row.updatedAt }));
        // Rank calls NpcControl.Fill, so this stands after the old group is built and before
        // GetRank fills the next one.
        NpcControl.Renew();
        yield return ViewControl.Ask("Custom/Popup_League_Ranking", new LeagueRankingPopup.Params { leagueClass = week.leagueClass, ranking = ranking });
        LeagueWeeklyClass next = week.updateClass;
        // A jump is offered only if it leads higher than the week itself did.
        if (week.jumpedClass > next)
        {
            Flow<bool> jump = Flow.Run<bool>(flow => Jump(flow, week));
            yield return jump;
            next = jump.Answer ? week.jumpedClass : next;
        }
        // Compares with the class after the jump: from 6 down to 5 and back to 6 by ticket,
        // nothing has changed and no result is shown.
        if (next != week.leagueClass && ranking.FirstOrDefault(static it => it.IsMe) is { } mine)
            yield return ViewControl.Ask("Custom/Popup_League_Result",
                new LeagueResultPopup.Params { ranking = mine, leagueClass = week.leagueClass, updateClass = next });
        yield return RewardRoad.Show([.. week.reward], texts: Rewards);
    }

    /// <summary>Offers a higher class for a ticket, and leads whoever has none to where there are some.</summary>
    private static IEnumerator Jump(Flow<bool> flow, LeagueWeeklyReward week)
    {
        PopupAnswer offer = ViewControl.Ask("Custom/Popup_League_JumpUp", new LeagueJumpUpPopup.Params
        {
            ticketCount = UserControl.FindJumpUpTicketCount(),
            lastClass = week.leagueClass,
            updateClass = week.updateClass,
            jumpUpClass = week.jumpedClass,
        });
        yield return offer;
        // Each round asks again with a fresh count. With 0 tickets, an OK leads to the NoTicket
        // question and then to the store; on return answer is still OK, so the next round sees
        // what was bought. Any refusal ends the loop.
        for (PopupAnswer answer = offer; answer.IsOk;)
        {
            long tickets = UserControl.FindJumpUpTicketCount();
            answer = ViewControl.Ask("Custom/Popup_League_JumpUp_Use",
                new LeagueJumpUpUsePopup.Params { ticketCount = tickets, jumpUpClass = week.jumpedClass });
            yield return answer;
            if (answer.IsOk && tickets > 0)
            {
                NetworkHandler jump = LeagueWeekly.jumpUp(null);
                yield return LoadingIndicator.While(jump);
                // The local count drops only once the server has accepted. After a failure the
                // flow ends with false, and Tell keeps updateClass.
                if (jump.isSucceed)
                    UserControl.AddJumpUpTicketCount(-1);
                else
                    yield return Say(ViewControl.Texts(Chance, Chance + 100, JumpRefused, Rewards + 3000));
                flow.End(jump.isSucceed);
                yield break;
            }
            if (!answer.IsOk)
                yield break;
            answer = ViewControl.Ask(NoTicket);
            yield return answer;
            if (answer.IsOk)
                yield return Flow.Of(static done => StoreAssist.Open(StorePopup.TYPE.Special, done, null, PaymentCategory.JUMPUP_TICKET, -1));
        }
    }

    private static Flow<bool> Say(Popup.Params notice) => Flow.Of<bool>(done => ViewControl.OpenNoticePopup(notice, done));

    /// <summary>
    /// The four texts lie 1000 apart: 121211001 leads to 121212001, 121213001 and 121214001.
    /// </summary>
    private static Popup.Params NoticeAt(int texts) => ViewControl.Texts(texts, texts + 1000, texts + 2000, texts + 3000);
}
