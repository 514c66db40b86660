/*
 * Moves the clock of one call forwards and backwards and checks that the player's standing
 * survives it. Visit does what a start of the game does, and Stand writes the result into one
 * text, so that the state before and after a wrong start can be compared. TypeAt logs in on a day
 * and tells whether the player counts as new, as returned or as neither. Everything that is asked
 * is made anew from call, so only what is kept with the player, the store or the world carries
 * over.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

/// <summary>The machine's clock stands wrong for one start, and is right again at the next.</summary>
public sealed class WrongClockTest : CallTest
{
    private const short Song = 1001;

    private string Letters => string.Join(' ', new Letters(call).Current.Select(static it => it.objectID));

    private string Missions => string.Join(' ', new Server.Calls.Mission(call).getMissionList().Select(static it => $"{it.code}:{it.progress}{it.status}"));

    /// <summary>What a start asks for.</summary>
    private void Visit(string day)
    {
        GoTo(day);
        new SpecialDays(call).OnLogin();
        // The answers are dropped. Asking is the point, because whatever a start changes has to
        // happen here.
        _ = (Letters, Missions, new Server.Calls.StarPass(call).getPassStatus());
        new WeeklyLeague(call).Look();
        new Server.Calls.Attendance(call).checkEventAttendanceInfo([]);
        new Server.Calls.Game(call).getStageStatus();
    }

    /// <summary>All that a start could take away or give again.</summary>
    private string Stand()
    {
        StarPassStateInfo pass = new Server.Calls.StarPass(call).getPassStatus()[0];
        LeagueWeeklyInfo league = new WeeklyLeague(call).Look();
        NewAndComebackStatus calendar = new Calendars(call).Look(AttendanceType.NONE, null)!;
        // Only the player's own songs are summed for the league. The days of the month become a
        // row of ones and zeros, so a lost or added day shows in the text.
        return $"missions {Missions}; pass {pass.tier} {pass.experience}; league {league.leagueClass} {league.endAt} "
            + $"{league.ranking.Single(it => it.objectID == call.Player.Id).songs.Sum(static it => it.Score)}; calendar {calendar.consecutiveCount}; "
            + $"month {string.Concat(new Server.Calls.Attendance(call).getAttendanceInfo().days.Select(static it => it ? 1 : 0))}";
    }

    /// <summary>
    /// The wrong clock stands in the same league week before the first start, in the week before,
    /// at the first day of the next week, and a year ahead. Only the later ones may leave
    /// additional letters.
    /// </summary>
    [Theory]
    [InlineData("2027-01-04T12:00", false)]
    [InlineData("2026-12-30T12:00", false)]
    [InlineData("2027-01-11T12:00", true)]
    [InlineData("2028-01-06T12:00", true)]
    public void One_wrong_start_takes_nothing_and_the_next_day_comes_as_ever(string wrong, bool isLater)
    {
        Begin("2027-01-05T12:00");
        Visit("2027-01-06T12:00");
        call.Did(Deed.CardUpgraded);
        // Gives the pass a standing that could be lost. A score, a day of attendance and a
        // finished mission follow for the same reason.
        call.Grant("", new Goods(PaymentCategory.TIER_POINT, 650, new Server.Calls.StarPass(call).getPassStatus()[0].starPassID));
        new WeeklyLeague(call).Add(Song, 5000, call.Time.Now);
        new Server.Calls.Attendance(call).checkAttendance();
        // What a day leaves unclaimed comes by itself after it.
        Server.Calls.StarPass pass = new(call);
        foreach (MissionInfo done in pass.getMissionList().Where(static it => it.status == MISSION_RESULT_TPYE.ActiveReward))
            pass.getMissionReward(done.progressId);
        string before = Stand(), letters = Letters;

        Visit(wrong);
        Visit("2027-01-06T13:00");
        Assert.Equal(before, Stand());
        // A later day brings its own. None is lost.
        Assert.StartsWith(letters, Letters);
        Assert.True(isLater || letters == Letters);

        letters = Letters;
        Visit("2027-01-07T12:00");
        Assert.NotEqual(letters, Letters);
        // Must go through without a refusal, so the wrong start has not used up this day.
        new Server.Calls.Attendance(call).checkAttendance();
    }

    /// <summary>The clock of one start, of a player who has begun on the 5th.</summary>
    [Theory]
    [InlineData("2027-01-05T20:00")]
    [InlineData("2026-01-20T12:00")]
    [InlineData("2027-03-06T12:00")]
    [InlineData("2028-01-06T12:00")]
    public void A_newcomer_keeps_the_first_two_weeks_and_who_plays_daily_has_not_come_back(string wrong)
    {
        Begin("2027-01-05T21:00");
        // The player's row is written by hand, as the day of creation is needed to tell who is
        // new.
        call.Store.Execute("INSERT INTO player (id, created) VALUES (?1, ?2)", call.Player.Id, call.Time.Now);
        Assert.Equal(AttendanceType.NEWBIE, TypeAt("2027-01-05T21:10"));
        TypeAt(wrong);
        // The 18th is 13 days after the beginning and still within the two weeks. The 20th, 15
        // days after it, is not.
        foreach (int day in (int[])[6, 7, 18])
            Assert.Equal(AttendanceType.NEWBIE, TypeAt($"2027-01-{day:00}T12:00"));
        // Three weeks without a visit, from 20 January to 10 February, are not yet a comeback. The
        // jump back to 2026 must not make the following day look like one either.
        foreach (string day in (string[])["2027-01-20T12:00", "2027-02-10T12:00", "2026-01-20T12:00", "2027-02-11T12:00"])
            Assert.Equal(AttendanceType.NONE, TypeAt(day));

        // Nobody who was away for long loses that to a wrong clock either.
        Assert.Equal(AttendanceType.COMEBACK, TypeAt("2027-04-01T12:00"));
        TypeAt("2026-01-20T12:00");
        Assert.Equal(AttendanceType.COMEBACK, TypeAt("2027-04-02T12:00"));
    }

    [Fact]
    public void Who_has_begun_while_the_clock_was_ahead_is_new_for_two_weeks()
    {
        Begin("2028-01-05T12:00");
        call.Store.Execute("INSERT INTO player (id, created) VALUES (?1, ?2)", call.Player.Id, call.Time.Now);
        TypeAt("2028-01-05T12:10");
        // The creation lies a year ahead of these days. The two weeks run from the first right
        // start instead, so the 20th, 14 days after the 6th, is past them.
        foreach (int day in (int[])[6, 7, 8])
            Assert.Equal(AttendanceType.NEWBIE, TypeAt($"2027-01-{day:00}T12:00"));
        Assert.Equal(AttendanceType.NONE, TypeAt("2027-01-20T12:00"));
    }

    private AttendanceType TypeAt(string day)
    {
        GoTo(day);
        // Logging in comes before the question, and a new object answers it. The type therefore
        // has to be kept outside the object that found it.
        new SpecialDays(call).OnLogin();
        return new SpecialDays(call).Type;
    }

    [Fact]
    public void A_machine_that_has_lost_its_time_finds_a_world()
    {
        Begin("1970-01-02T12:00");
        // Day and month stay as the clock has them, and the year becomes 2026, for which the world
        // has a pass.
        Assert.Equal(new(2026, 1, 2), call.Time.Today);
        Assert.NotEmpty(call.World.Current<StarPassData>());
    }

    [Fact]
    public void A_league_week_whose_reward_was_taken_too_early_goes_on_and_pays_it_once()
    {
        Begin("2027-01-06T12:00");
        new WeeklyLeague(call).Add(Song, 900_000, call.Time.Now);
        new WeeklyLeague(call).Look();
        LeagueWeeklyClass league = call.Player.League.Class!.Value;
        // The clock is ahead here and the week seems over, so its reward is paid.
        GoTo("2027-01-12T12:00");
        int given = new WeeklyLeague(call).TakeReward().reward.Length;

        GoTo("2027-01-07T12:00");
        LeagueWeeklyInfo running = new WeeklyLeague(call).Look();
        // Back in the middle of the week, it runs on in its old class to its old end, Monday the
        // 11th, although it was settled once.
        Assert.Equal((league, ServerTime.Start(new(2027, 1, 11))), (running.leagueClass, running.endAt));
        GoTo("2027-01-12T12:00");
        // When the week really ends it can be closed again, but with an empty reward, since it was
        // paid before. A further attempt is refused.
        Assert.Equal((1, 0), (given, new WeeklyLeague(call).TakeReward().reward.Length));
        Assert.Throws<Refusal>(new WeeklyLeague(call).TakeReward);
    }
}
