/*
 * Follows a player through the calendars for newcomers, for the week, for those who return and for
 * time played. A test sets the clock with Begin, then moves it with GoTo, which saves and replaces
 * the call; what was taken must survive that step through the store. Objects made from the earlier
 * call still belong to the earlier time, so the helpers make theirs anew.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

/// <summary>The calendars besides that of the month.</summary>
public class CalendarsTest : CallTest
{
    /// <summary>
    /// Made at each use, because GoTo puts another call in the field and an object kept from before
    /// would go on with the old clock.
    /// </summary>
    private Server.Calls.Attendance Attendance => new(call);

    /// <summary>
    /// Gives the code of a refused claim; a claim that succeeds fails the test here.
    /// </summary>
    private int Refusal(AttendanceType type, int day, int? group = null) =>
        Assert.Throws<Refusal>(() => Attendance.newAndComebackAttendance(type, group, day)).Code;

    /// <summary>
    /// GoTo only moves the clock and reloads the player. The return is noticed by OnLogin, so it
    /// has to run after the move, on the new call.
    /// </summary>
    private void Login(string day)
    {
        GoTo(day);
        new SpecialDays(call).OnLogin();
    }

    [Fact]
    public void Each_day_on_which_a_new_player_comes_opens_one_more_present_until_two_weeks_are_over()
    {
        Begin("2026-12-23T12:00");
        // Begin leaves the calendar no date of arrival to count from, so the row is written here:
        // 23 December and 14 days give the end on 6 January.
        call.Store.Execute("INSERT INTO player (id, created) VALUES (?1, ?2)", call.Player.Id, call.Time.Now);
        // Two groups are asked for and only one status comes back, that of the calendar which is
        // running.
        NewAndComebackStatus first = Assert.Single(Attendance.getNewAndComebackAttendanceInfo(AttendanceType.NEWBIE, [7, 1]));
        Assert.Equal((1, new DateOnly(2027, 1, 6)), (first.consecutiveCount, ServerTime.DayOf(first.endAt)));
        Assert.Equal(ResponseCode.ATTENDANCE_NOT_OPEN, Refusal(AttendanceType.NEWBIE, 2));

        // What was not taken waits; a day without a visit opens nothing.
        GoTo("2026-12-26T00:01");
        int diamonds = call.Player.Me.freeDiamond;
        // Without a group the claim finds the running calendar by itself: the same day claimed
        // with group 1 below is then already taken.
        Assert.Equal("newAndComebackAttendance-new", Assert.Single(Attendance.newAndComebackAttendance(AttendanceType.NEWBIE, null, 1)).tag);
        Assert.Equal(diamonds + 10, call.Player.Me.freeDiamond);
        Assert.Equal(ResponseCode.ATTENDANCE_TAKEN, Refusal(AttendanceType.NEWBIE, 1, 1));
        Attendance.newAndComebackAttendance(AttendanceType.NEWBIE, 1, 2);
        // Visits on the 23rd and the 26th have opened two presents, not four, so the third is
        // still closed.
        Assert.Equal(ResponseCode.ATTENDANCE_NOT_OPEN, Refusal(AttendanceType.NEWBIE, 3));
        Assert.Equal([true, true, false], Attendance.getEventAttendanceInfo(AttendanceType.NEWBIE, 1).taken[..3]);

        GoTo("2027-01-07T00:00");
        Assert.Empty(Attendance.getNewAndComebackAttendanceInfo(AttendanceType.NEWBIE, [1]));
        Assert.Equal(ResponseCode.ATTENDANCE_NOT_OPEN, Refusal(AttendanceType.NEWBIE, 3));
    }

    [Fact]
    public void The_calendar_of_a_week_begins_anew_on_Monday()
    {
        // A Sunday evening; the next step is the midnight on which Monday begins.
        Begin("2026-12-27T20:00");
        // Reads the world of the present call, so after GoTo it gives the group of the new week,
        // while last keeps that of the old one.
        short Running() => call.World.Current<AttendanceManagementData>().Single(static it => it.attendanceType == AttendanceType.NONE).attendanceGroup!.Value;
        short last = Running();
        Attendance.checkEventAttendanceInfo([last]);
        Attendance.newAndComebackAttendance(AttendanceType.NONE, last, 1);

        GoTo("2026-12-28T00:00");
        // The old week answers that it is closed, not that the present was taken, although it was.
        Assert.Equal(ResponseCode.ATTENDANCE_NOT_OPEN, Refusal(AttendanceType.NONE, 1, last));
        Assert.Equal((1, false), (Attendance.getEventAttendanceInfo(AttendanceType.NONE, Running()).consecutiveCount,
            Attendance.getEventAttendanceInfo(AttendanceType.NONE, Running()).taken[0]));
    }

    [Fact]
    public void Who_comes_back_after_a_month_is_greeted_once_a_day_for_seven_days()
    {
        Begin("2026-12-23T12:00");
        new SpecialDays(call).OnLogin();
        Assert.False(new ReturnGifts(call).IsOpen);
        Assert.Equal((null, 0), (Attendance.comebackAttendanceGetAndTake().status, Attendance.comebackAttendanceGetAndTake().take.Count));

        for (int day = 1; day <= 7; day++)
        {
            // 1 February is 40 days after the first login. From then on a daily login opens one
            // greeting; asking for it a second time that day brings nothing and the gifts are
            // closed again.
            Login($"2027-02-{day:00}T20:00");
            Assert.True(new ReturnGifts(call).IsOpen);
            ComebackResponse greeting = Attendance.comebackAttendanceGetAndTake();
            Assert.Equal($"comebackAttendance-{day}", greeting.take[0].tag);
            Assert.Equal(day, greeting.status!.taken.Count(static it => it));
            Assert.Empty(Attendance.comebackAttendanceGetAndTake().take);
            Assert.False(new ReturnGifts(call).IsOpen);
        }
        Login("2027-02-08T12:00");
        Assert.False(new ReturnGifts(call).IsOpen);
        Assert.Equal(1, Attendance.getEventAttendanceInfo(AttendanceType.COMEBACK, null).consecutiveCount);

        // The next time it begins anew.
        Login("2027-05-01T12:00");
        // Another 82 days have passed since 8 February, so the count starts from the first
        // greeting.
        Assert.Equal("comebackAttendance-1", Attendance.comebackAttendanceGetAndTake().take[0].tag);
    }

    [Fact]
    public void The_time_played_pays_only_what_can_have_been_reached_since_the_player_came()
    {
        Begin("2026-12-23T12:00");
        new SpecialDays(call).OnLogin();
        Server.Calls.Account account = new(call);
        // Reported in the very minute of arrival, when no time can have been played: step 1 stays
        // closed.
        account.savePlayTime(1, 2);
        int Refused(short step) => Assert.Throws<Refusal>(() => Attendance.playtimeAttendance(1, step)).Code;
        Assert.Equal(ResponseCode.ATTENDANCE_NOT_OPEN, Refused(1));

        GoTo("2026-12-23T12:35");
        // The account made above still holds the call of 12:00, so new ones are needed. After 35
        // minutes these two reports open step 1, but not step 4, however much the game claims.
        new Server.Calls.Account(call).savePlayTime(4, 2);
        new Server.Calls.Account(call).savePlayTime(2, 2);
        Assert.Single(Attendance.playtimeAttendance(1, 1));
        Assert.Equal((ResponseCode.ATTENDANCE_TAKEN, ResponseCode.ATTENDANCE_NOT_OPEN), (Refused(1), Refused(4)));
        Assert.Equal([true, false], Attendance.getPlayTimeAttendanceInfo(1).taken[..2]);

        // The game runs on past midnight: the new day counts from there.
        GoTo("2026-12-24T00:11");
        Assert.Equal((false, ServerTime.Start(new(2026, 12, 24))),
            (Attendance.getPlayTimeAttendanceInfo(1).taken[0], Attendance.getPlayTimeAttendanceInfo(1).createdAt));
        // There was no new login. Eleven minutes since midnight are enough for step 1, which can
        // be taken again because the day is new.
        new Server.Calls.Account(call).savePlayTime(1, 2);
        Assert.Single(Attendance.playtimeAttendance(1, 1));
    }
}
