/*
 * Plays through weeks of the league by moving the clock and asking the server's League calls and
 * WeeklyLeague, on which those calls' results are checked. Begin sets the first moment, Play
 * enters a score at the present one, and GoTo leads on. A week ends at Monday 00:00 server time,
 * so most dates stand just before or after such a midnight. What lasts between two steps lies with
 * call and its player, since the league objects are made anew each time. Order matters: taking the
 * reward settles a week, and asking for the rank afterwards opens the next.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public sealed class WeeklyLeagueTest : CallTest
{
    private const int Best = 100_000_000;

    /// <summary>
    /// Each access makes a new object, so a test also proves that nothing needed later is held in
    /// the object itself.
    /// </summary>
    private Server.Calls.LeagueWeekly League => new(call);

    private LeagueState State => call.Player.League;

    /// <summary>
    /// The two classes are the one reached without a ticket and the one a ticket would lead to.
    /// They are equal where a ticket brings nothing: after a fall (CLASS_G1 with 1 point to
    /// CLASS_S3), and at the top, where CLASS_M3 is not passed. CLASS_B1 is the floor and holds
    /// even with 1 point.
    /// </summary>
    [Theory]
    // One class for the place, and more for a score that is above the average there.
    [InlineData("CLASS_S3", 5_200_000, LeagueWeeklyClass.CLASS_G1, LeagueWeeklyClass.CLASS_G2, "40 FREE_DIAMOND")]
    [InlineData("CLASS_G1", Best, LeagueWeeklyClass.CLASS_P2, LeagueWeeklyClass.CLASS_P3, "45 FREE_DIAMOND")]
    [InlineData("CLASS_M1", Best, LeagueWeeklyClass.CLASS_M3, LeagueWeeklyClass.CLASS_M3, "75 FREE_DIAMOND")]
    [InlineData("CLASS_G1", 1, LeagueWeeklyClass.CLASS_S3, LeagueWeeklyClass.CLASS_S3, "1480 FREE_RHYTHM_POINT")]
    [InlineData("CLASS_M3", Best, LeagueWeeklyClass.CLASS_M3, LeagueWeeklyClass.CLASS_M3, "85 FREE_DIAMOND")]
    [InlineData("CLASS_B1", 1, LeagueWeeklyClass.CLASS_B1, LeagueWeeklyClass.CLASS_B1, "400 FREE_RHYTHM_POINT")]
    public void A_week_ends_once_with_its_reward_and_the_next_class(string before, int score, LeagueWeeklyClass after, LeagueWeeklyClass jumped, string reward)
    {
        Begin("2026-12-24T12:00");
        State.Class = Enum.Parse<LeagueWeeklyClass>(before);
        Play(1001, score);
        // Kept from before the end, to show below that the unsettled week is still told of with
        // the same end and class.
        LeagueWeeklyInfo week = League.getRank();
        Assert.Equal(ResponseCode.LEAGUE_NOT_OVER, Code(() => League.getReward()));
        // Exactly the first moment of Monday. The end itself counts as over, hence the comparison
        // with <= below.
        GoTo("2026-12-28T00:00");
        // It goes on being told of, and its end lies in the past.
        Assert.Equal((week.endAt, State.Class), (League.getRank().endAt, week.leagueClass));
        Assert.True(week.endAt <= call.Time.Now);

        LeagueWeeklyReward end = League.getReward();
        // Twenty in the ranking are the player and the 19 rivals of a class.
        Assert.Equal((week.leagueClass, after, jumped, 20), (end.leagueClass, end.updateClass, end.jumpedClass, end.ranking.Length));
        Assert.Equal([reward], end.reward.Select(static it => $"{it.quantity} {it.item}"));
        Assert.Equal(end.ranking.Select(static it => it.totalScore).OrderDescending(), end.ranking.Select(static it => it.totalScore));
        Assert.Equal(ResponseCode.LEAGUE_REWARD_TAKEN, Code(() => League.getReward()));
        // The next week ends 7 × 24 × 3,600,000 = 604,800,000 ms after the last one, and it runs
        // in the new class.
        Assert.Equal((after, week.endAt + (7 * 24 * 3600_000L)), (League.getRank().leagueClass, League.getRank().endAt));
    }

    /// <summary>Hours round the end of the week.</summary>
    [Theory]
    [InlineData(-9, 1, 77)]
    [InlineData(-9, -1, 15)]
    [InlineData(1, 9, 15)]
    public void What_a_place_brings_for_a_time_is_paid_as_the_game_promises_it(int from, int to, int diamonds)
    {
        // The window of the added row is set in hours from the week's end, while the reward is
        // asked for 12 hours after it. From -9 to 1 covers the end and pays 77, though it has
        // closed by the time of asking. From -9 to -1 and from 1 to 9 miss the end, so the usual
        // 15 are paid. The end of the week decides, not the moment of taking.
        Begin("2026-12-24T12:00");
        Play(1001, Best);
        LeagueWeeklyInfo week = League.getRank();
        GoTo("2026-12-28T12:00");
        // The row goes into the list that the world hands out, and Storage is then opened on the
        // same rows. So what the game shows and what the server pays can be held against one
        // another.
        List<LeagueWeeklyRewardData> rows = (List<LeagueWeeklyRewardData>)call.World.Rows<LeagueWeeklyRewardData>();
        rows.Insert(0, new() { code = 5000, reward = new(PaymentCategory.FREE_DIAMOND, 77), timeStartAt = week.endAt + (from * 3600_000L),
            timeEndAt = week.endAt + (to * 3600_000L) });
        Storage<short, LeagueWeeklyRewardData>.Open([.. rows], static row => row.code);
        LeagueWeeklyRewardControl.Open();
        UserControl.Open(new() { objectID = call.Player.Id });
        LeagueControl.Open(week);
        Assert.Equal(diamonds, LeagueWeeklyRewardControl.FindDetailInfo(LeagueWeeklyClass.CLASS_B1, 0)!.Reward!.Quantity);
        Assert.Equal(diamonds, Assert.Single(League.getReward().reward).quantity);
        // Closed in the reverse of the order in which they were opened.
        LeagueControl.Close();
        UserControl.Close();
        LeagueWeeklyRewardControl.Close();
        DisposeMap.DisposeAll();
    }

    [Fact]
    public void A_ticket_leads_one_class_higher_once_and_only_before_the_next_week_is_asked_for()
    {
        Begin("2026-12-24T12:00");
        Play(1001, Best);
        GoTo("2026-12-28T12:00");
        // Refused for want of a settled week: the reward has to be taken first. The next refusal
        // comes after that, for want of a ticket.
        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, Code(League.jumpUp));
        League.getReward();
        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, Code(League.jumpUp));
        // Two tickets, so that the second jump is not refused for lack of one. One must be left at
        // the end.
        call.Grant("", new Goods(PaymentCategory.JUMPUP_TICKET, 2));
        League.jumpUp();
        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, Code(League.jumpUp));
        Assert.Equal(LeagueWeeklyClass.CLASS_S3, League.getRank().leagueClass);
        Assert.Equal(1, Assert.Single(call.Player.Things.Tickets, static it => it.paymentCategory == PaymentCategory.JUMPUP_TICKET).count);
    }

    [Fact]
    public void Who_is_away_for_weeks_loses_nothing_and_is_not_relegated()
    {
        Begin("2026-12-03T12:00");
        State.Class = LeagueWeeklyClass.CLASS_S1;
        Play(1001, Best);
        GoTo("2026-12-10T12:00");
        Play(1001, Best);
        // Counted after the play of the second week, so the one further mail must come from the
        // getRank below.
        int mails = call.Player.Mail.Messages.Count;
        // The reward of the first week was never taken: it comes by mail, and its class holds.
        GoTo("2027-01-14T12:00");
        Assert.Equal(LeagueWeeklyClass.CLASS_G2, League.getRank().leagueClass);
        Assert.Equal(mails + 1, call.Player.Mail.Messages.Count);
        // The second week can still be claimed five weeks later, and it climbs from CLASS_G2,
        // where the first one led.
        Assert.Equal(LeagueWeeklyClass.CLASS_P3, League.getReward().updateClass);
        // Opens a week in which nothing is played. When that is over there is no reward for it,
        // and CLASS_P3 stays.
        League.getRank();
        GoTo("2027-01-21T12:00");
        Assert.Equal(ResponseCode.LEAGUE_NOT_PLAYED, Code(() => League.getReward()));
        Assert.Equal(LeagueWeeklyClass.CLASS_P3, League.getRank().leagueClass);
    }

    [Theory]
    [InlineData(false, Best)]
    [InlineData(true, 0)]
    public void A_song_over_midnight_counts_for_the_week_in_which_it_began_until_that_is_settled(bool isSettled, int counted)
    {
        Begin("2026-12-27T23:59");
        long started = call.Time.Now;
        // Without a score there would be no reward to take, and so nothing to settle.
        if (isSettled)
            Play(1001, 1);
        GoTo("2026-12-28T00:01");
        if (isSettled)
            League.getReward();
        // The start of the song is handed over, not its end two minutes later. While the old week
        // is unsettled the score goes there and the old week is told of. Once it is settled, the
        // score counts for the running one.
        new WeeklyLeague(call).Add(1002, Best, started);
        LeagueWeeklyInfo told = League.getRank();
        Assert.Equal(!isSettled, told.endAt <= call.Time.Now);
        Assert.Equal(new RecordInfo(1002, Best), told.ranking[0].songs[0]);
        // Only the unsettled case asks for a reward here. In the other the score is already seen
        // in the new week's ranking above.
        Assert.Equal(counted, isSettled ? 0 : League.getReward().ranking[0].totalScore);
    }

    [Fact]
    public void Rivals_are_of_like_strength_and_met_again_in_the_next_class()
    {
        Begin("2026-12-27T23:00");
        Rivals rivals = new(call, call.Time.Week);
        LeagueScore[][] groups = [.. Enum.GetValues<LeagueWeeklyClass>().Select(it => rivals.Of(it).ToArray())];
        Assert.All(groups, static group => Assert.Equal(19, group.Length));
        // Each class is compared with the next one up: of 19 rivals, 8 to 11 must be in both.
        Assert.All(groups.Zip(groups.Skip(1)),
            static it => Assert.InRange(it.First.IntersectBy(it.Second.Select(static one => one.User), static one => one.User).Count(), 8, 11));
        int[] averages = rivals.Averages();
        Assert.Equal(averages.Order(), averages);
        // The averages are whole numbers, so one point of difference is allowed for rounding.
        Assert.Equal(groups[7].Average(static it => it.Total), averages[7], 1.0);
        // A newcomer who plays easy songs well rises from the lowest class.
        Assert.InRange(LeagueScore.Rank(groups[0])[2].Total, 1_500_000, 3_500_000);
        // A good deck wins some week in the highest, but not each.
        IEnumerable<int> best = Enumerable.Range(0, 26).Select(
            it => new Rivals(call, call.Time.Week.AddDays(-7 * it)).Of(LeagueWeeklyClass.CLASS_M3).Max(static one => one.Total));
        Assert.InRange(best.Count(static it => it < 10_150_000), 1, 13);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(9999, 0)]
    public void Passing_rivals_brings_a_headphone_as_long_as_there_is_room(int held, int credited)
    {
        Begin("2026-12-24T12:00");
        (call.Player.Me.headphone, call.Player.Me.freeHeadphone) = (held, 0);
        RecentProvide gift = Assert.Single(Play(1001, Best));
        // The gift is reported with quantity 1 even when 9999 are held. Only the credit to the
        // player falls away.
        Assert.Equal(("leagueGiftHeadPhone", 1, credited), (gift.tag, gift.quantity, call.Player.Me.freeHeadphone));
        // One point more passes nobody, so no second gift comes.
        Assert.Empty(Play(1002, 1));
        Assert.Empty(League.takeLeagueGiftAll());
    }

    [Fact]
    public void Who_has_not_played_stands_last_and_nobody_is_passed_before_they_have_a_score()
    {
        // The first moment of a week, when no rival has a score yet. A single point therefore
        // leads from the last place to the first, and brings no gift since nobody with a score was
        // passed.
        Begin("2026-12-21T00:00");
        Assert.Equal(call.Player.Id, League.getRank().ranking[^1].objectID);
        Assert.Empty(Play(1001, 1));
        Assert.Equal(call.Player.Id, League.getRank().ranking[0].objectID);
    }

    [Fact]
    public void Rivals_who_pass_the_player_send_one_headphone_a_day()
    {
        Begin("2026-12-21T20:00");
        Assert.Empty(League.takeLeagueGiftAll());
        Play(1001, 600_000);
        GoTo("2026-12-27T12:00");
        int held = call.Player.Me.freeHeadphone;
        GiveSendHeadphone[] gifts = League.takeLeagueGiftAll();
        Assert.Equal((1, held + 1), (gifts.Length, call.Player.Me.freeHeadphone));
        // Those who stand above the player now. A sender from outside this group would not have
        // passed anybody.
        IEnumerable<long> above = League.getRank().ranking.Select(static it => it.objectID).TakeWhile(it => it != call.Player.Id);
        Assert.Empty(gifts.Select(static it => it.senderID).Except(above));
        Assert.Empty(League.takeLeagueGiftAll());
    }

    [Fact]
    public void Rivals_of_a_new_class_who_were_ahead_all_along_have_not_passed_the_player()
    {
        Begin("2026-12-24T12:00");
        Play(1001, Best);
        GoTo("2026-12-30T12:00");
        // Played in the new week before the old reward is taken, so the class, and with it the
        // rivals, changes after the score is in. Those ahead from the outset must not send gifts
        // as if they had just passed.
        Play(1001, 600_000);
        League.getReward();
        League.getRank();
        Assert.Empty(League.takeLeagueGiftAll());
    }

    [Theory]
    [InlineData(LeagueWeeklyClass.CLASS_B1, "")]
    [InlineData(LeagueWeeklyClass.CLASS_G1, "120 FREE_RHYTHM_POINT leagueBonus")]
    public void A_higher_class_brings_more_for_each_play(LeagueWeeklyClass league, string bonus)
    {
        Begin("2026-12-24T12:00");
        State.Class = league;
        // In CLASS_G1 1000 points of reward bring 120 more, which is 12 %. The lowest class gives
        // an empty list, joined to an empty text.
        Assert.Equal(bonus, string.Join(' ', new WeeklyLeague(call).GiveBonus(1000).Select(static it => $"{it.quantity} {it.item} {it.tag}")));
    }

    private RecentProvide[] Play(short song, int score) => new WeeklyLeague(call).Add(song, score, call.Time.Now);

    /// <summary>
    /// Fails as well when nothing is thrown, or anything other than a Refusal itself.
    /// </summary>
    private static int Code(Action action) => Assert.Throws<Refusal>(action).Code;
}
