/*
 * Takes a player through the end of a week against the real server, including answers that fail or
 * never arrive. A test writes a finished week into the save, logs in again so that the game learns
 * of it, and restarts the server with the failure it needs. End and Confirm then click through the
 * popups and return their names in order. Compare closes a test by checking that game and server
 * agree on class, player and tickets.
 */
using Lumora.Server;
using Lumora.Tests.ServerSide;

namespace Lumora.Tests.Leagues;

/// <summary>The end of a week in the weekly league, at the game's own server.</summary>
public sealed class WeekEndTest : RealServerTest
{
    /// <summary>
    /// Enough to rise from CLASS_S1 to CLASS_G2, while a score of 1 falls to CLASS_B3.
    /// </summary>
    private const int Best = 100_000_000;

    public WeekEndTest() => Begin(static () =>
    {
        OpenTables();
        LoginWithCards();
    });

    private static LeagueWeeklyClass ClassAtServer => AtServer(static it => it.League.Class!.Value);

    /// <summary>The player has played last week, and comes back.</summary>
    private static void ComeBack(int score, int tickets)
    {
        DateOnly week = ServerTime.WeekOf(DateOnly.FromDateTime(TimeControl.CurrentTime)).AddDays(-7);
        AtServer(it =>
        {
            (it.League.Class, it.League.Ended) = (LeagueWeeklyClass.CLASS_S1, new() { Week = week, Songs = { [1002] = new(score, 0) } });
            it.Things.AddTickets(PaymentCategory.JUMPUP_TICKET, code: 0, tickets);
            it.Save();
            return true;
        });
        // The save was changed behind the game's back, so only a new login brings the week and the
        // tickets into the game.
        UserControl.Close();
        Assert.Equal(1000, Login());
        // Makes sure the prepared state has arrived; otherwise a later test could pass with
        // nothing to claim.
        Assert.Equal((true, (long)tickets), (LeagueControl.IsReward(TimeControl.CurrentTime), UserControl.FindJumpUpTicketCount()));
    }

    /// <summary>Goes through the end of the week.</summary>
    /// <param name="refused">The popup that the player closes; all others are confirmed.</param>
    /// <param name="watch">Runs with each frame.</param>
    /// <returns>The popups that came.</returns>
    private static string End(string refused = "", Action? watch = null)
    {
        Flow<bool> end = LeagueRewardAssist.Open();
        string seen = Confirm(() => end.IsDone, refused, watch);
        // The flow answers true exactly when a reward popup was shown.
        Assert.Equal(seen.Contains("Reward"), end.Answer);
        return seen;
    }

    /// <summary>
    /// Answers popups until isOver holds and returns their names without the prefix, separated by
    /// blanks.
    /// </summary>
    private static string Confirm(Func<bool> isOver, string refused = "", Action? watch = null)
    {
        List<string> seen = [];
        StepUntil(() =>
        {
            watch?.Invoke();
            // A popup that is still opening, or whose OK is off, is left for a later frame. The
            // end is checked here too, as a flow may finish without any popup.
            if (Popup.Focused is not { IsOpened: true, BtnOkEnable: true } popup)
                return isOver();
            seen.Add(popup.Name.Split("Popup_")[^1]);
            if (seen[^1] == refused)
                popup.OnX();
            else
                popup.OnOk();
            // Lets the answered popup go before the next look, so that it is not counted twice.
            Step(2);
            return isOver();
        });
        return string.Join(' ', seen);
    }

    private static void Compare()
    {
        Assert.Equal(ClassAtServer, LeagueControl.LeagueClass);
        // Comparing the whole player as JSON also finds differences in fields that no test names.
        Assert.Equal(AtServer(static it => Json.Write(it.Me)), Json.Write(UserControl.Me));
        Assert.Equal(AtServer(TicketsOf), UserControl.FindJumpUpTicketCount());

        // Someone without tickets may have no entry at all, which counts as 0.
        static long TicketsOf(PlayerState it) => it.Things.Tickets.Find(static held => held.paymentCategory == PaymentCategory.JUMPUP_TICKET)?.count ?? 0;
    }

    /// <summary>
    /// The score alone leads to CLASS_G2, and a ticket adds one step, to CLASS_G3, leaving one of
    /// two. Closing the offer, having no ticket or a failed jump keeps CLASS_G2 and the tickets. A
    /// score of 1 brings no offer. If the reward call itself fails, the class stays CLASS_S1, with
    /// a notice for two of the codes and silently for the third.
    /// </summary>
    [Theory]
    [InlineData(Best, 2, "", "", "League_Ranking League_JumpUp League_JumpUp_Use League_Result Reward", LeagueWeeklyClass.CLASS_G3, 1)]
    [InlineData(Best, 2, "League_JumpUp", "", "League_Ranking League_JumpUp League_Result Reward", LeagueWeeklyClass.CLASS_G2, 2)]
    [InlineData(Best, 0, "Notice_2Btn", "", "League_Ranking League_JumpUp League_JumpUp_Use Notice_2Btn League_Result Reward",
        LeagueWeeklyClass.CLASS_G2, 0)]
    [InlineData(Best, 1, "", "LeagueWeekly.jumpUp=-6007", "League_Ranking League_JumpUp League_JumpUp_Use Notice_1Btn League_Result Reward",
        LeagueWeeklyClass.CLASS_G2, 1)]
    [InlineData(1, 1, "", "", "League_Ranking League_Result Reward", LeagueWeeklyClass.CLASS_B3, 1)]
    [InlineData(1, 0, "", "LeagueWeekly.getReward=-11001", "Notice_1Btn", LeagueWeeklyClass.CLASS_S1, 0)]
    [InlineData(1, 0, "", "LeagueWeekly.getReward=-11002", "", LeagueWeeklyClass.CLASS_S1, 0)]
    [InlineData(1, 0, "", "LeagueWeekly.getReward=-11003", "Notice_1Btn", LeagueWeeklyClass.CLASS_S1, 0)]
    public void A_week_leads_into_the_next_whatever_comes_of_it(
        int score, int tickets, string refused, string failure, string popups, LeagueWeeklyClass after, int ticketsLeft)
    {
        ComeBack(score, tickets);
        LocalServer.StartAgain("--fail", failure);
        Assert.Equal(popups, End(refused));
        Assert.Equal((after, (long)ticketsLeft), (LeagueControl.LeagueClass, UserControl.FindJumpUpTicketCount()));
        Compare();
    }

    [Fact]
    public void A_reward_comes_once_though_the_server_ends_before_it_answers()
    {
        ComeBack(Best, tickets: 0);
        int diamonds = UserControl.Diamond;
        LocalServer.StartAgain("--fail", "LeagueWeekly.getReward=wait60");
        bool isKilled = false;
        // Ended is null once the server has saved the reward, and its answer is still held back
        // then. The flag keeps the server from being killed again on later frames.
        End(refused: "League_JumpUp", () => isKilled = isKilled || KillWhen(static it => it.League.Ended is null));
        Assert.Equal((true, diamonds + 30), (isKilled, UserControl.Diamond));
        Compare();
        // Going through it again brings no popup: there is nothing left to claim.
        Assert.Equal("", End());
    }

    [Fact]
    public void So_does_the_reward_of_an_arena()
    {
        AtServer(static it =>
        {
            it.Arena.Entered = new() { Week = ServerTime.WeekOf(DateOnly.FromDateTime(TimeControl.CurrentTime)).AddDays(-7), Songs = { [1002] = new(1, 0) } };
            it.Me.isArenaMember = true;
            it.Save();
            return true;
        });
        UserControl.Close();
        Assert.Equal(1000, Login());
        LocalServer.StartAgain("--fail", "Arena.getArenaReward=wait60");
        bool isKilled = false;
        Flow<bool> end = ArenaRewardAssist.Open();
        string popups = Confirm(() => end.IsDone, watch: () => isKilled = isKilled || KillWhen(static it => it.Arena.Entered is null));
        // The exception popup reports the lost answer. Confirming it asks again, and the reward of
        // 10 coins is then there once.
        Assert.Equal((true, "Exception_2Btn Arena_League_Ranking Reward", 10), (isKilled, popups, UserControl.Me!.arenaCoin + UserControl.Me.freeArenaCoin));
        Compare();
    }

    /// <summary>The server ends once it has saved what the game does not know yet.</summary>
    private static bool KillWhen(Func<PlayerState, bool> isSaved)
    {
        if (!AtServer(isSaved))
            return false;
        LocalServer.Running!.Kill();
        // The new server starts without the delay, so the repeated call gets its answer.
        LocalServer.StartAgain("--fail", "");
        return true;
    }

    [Theory]
    [InlineData("", "Take_Headphone", 1)]
    [InlineData("LeagueWeekly.takeLeagueGiftAll=-11001", "", 0)]
    public void A_rival_hands_a_headphone_over_and_keeps_nobody(string failure, string popups, int headphones)
    {
        // The server's clock stands on the last day of the week that is written below, so that
        // week is still running.
        LocalServer.StartAgain("--clock", "2026-12-27T12:00", "--fail", failure);
        AtServer(static it =>
        {
            DateOnly week = new(2026, 12, 21);
            it.League.Class = LeagueWeeklyClass.CLASS_S1;
            it.League.Running = new() { Start = week, Value = new() { Week = week, Songs = { [1002] = new(1, 0) }, Above = [] } };
            it.Save();
            return true;
        });
        UserControl.Close();
        Assert.Equal(1000, Login());
        ViewControl.IsEscapeResult = true;
        int held = UserControl.Headphone;
        bool isOver = false;
        // This takes a callback instead of returning a flow, hence the flag. It has to be called
        // after a refusal too, or Confirm would never end.
        TakeHeadphoneAssist.Open(() => isOver = true);
        // Tuple parts are evaluated from left to right, so the headphones are read only after
        // Confirm has gone through the popups.
        Assert.Equal((popups, held + headphones), (Confirm(() => isOver), UserControl.Headphone));
        Compare();
    }
}
