/*
 * Checks the calendar of the month: what a visit pays, when the bonus for three days in a row
 * falls due, and what the drafted year holds. The first two tests start a player with Begin and
 * mark earlier days straight in the stored month, which the attendance calls then read. The last
 * one drafts a world and needs no player.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public class AttendanceTest : CallTest
{
    /// <summary>
    /// The visit falls on the 12th. With 10 and 11 marked it closes a run of three and pays 1000
    /// points; 1, 2, 3 or 9, 10, 11 closed one earlier in the month, so no second bonus comes.
    /// </summary>
    [Theory]
    [InlineData("10,11", true)]
    [InlineData("1,2,3,10,11", false)]
    [InlineData("1,2,10,11", true)]
    [InlineData("9,10,11", false)]
    [InlineData("", false)]
    public void Three_days_in_a_row_bring_a_bonus_once_in_a_month(string before, bool hasBonus)
    {
        Begin("2026-12-12T23:59");
        AttendanceInfo month = call.Player.Attendance.Month.At(new(2026, 12, 1));
        foreach (string day in before.Split(',', StringSplitOptions.RemoveEmptyEntries))
            month.days[int.Parse(day) - 1] = true;
        Server.Calls.Attendance attendance = new(call);
        int waited = attendance.getAttendanceInfo().consecutiveCount, points = call.Player.Me.freeRhythmPoint;

        RecentProvide[] given = attendance.checkAttendance();
        Assert.Equal(hasBonus ? [(PaymentCategory.FREE_RHYTHM_POINT, 1000)] : [],
            given.Where(static it => it.tag == "attendanceConsecutiveReward").Select(static it => (it.item!.Value, it.quantity)));
        // The day's own present may be points too, so the balance is held against the sum of what
        // was handed out.
        Assert.Equal(given.Where(static it => it.item == PaymentCategory.FREE_RHYTHM_POINT).Sum(static it => it.quantity),
            call.Player.Me.freeRhythmPoint - points);
        Assert.Equal(waited + 1, attendance.getAttendanceInfo().consecutiveCount);
        Assert.Equal(ResponseCode.ATTENDANCE_TAKEN, Assert.Throws<Refusal>(attendance.checkAttendance).Code);
    }

    [Fact]
    public void Another_month_begins_with_nothing()
    {
        Begin("2027-01-01T00:00");
        Array.Fill(call.Player.Attendance.Month.At(new(2026, 12, 1)).days, true);
        AttendanceInfo month = new Server.Calls.Attendance(call).getAttendanceInfo();
        Assert.DoesNotContain(true, month.days);
        Assert.Equal(0, month.consecutiveCount);
    }

    [Theory]
    [InlineData("2027-02-28", 28)]
    [InlineData("2028-02-28", 29)]
    public void Each_day_brings_something_and_the_last_one_of_a_month_a_box(string today, int last)
    {
        AttendanceData[] days = [.. GameWorld.Draft("http://here/", DateOnly.Parse(today)).Rows<AttendanceData>()];
        // A common year has its row for 29 February as well, yet the box moves: day 28 in 2027,
        // day 29 in 2028.
        Assert.Equal(366, days.Length);
        Assert.All(days, static it => Assert.NotEmpty(it.rewards));
        Assert.Equal(AttendanceData.GiftBox, days.Single(it => it.months == 2 && it.days == last).headerIconType);
        Assert.All(days.Where(static it => it.birthdayName.Length > 0), static it => Assert.Equal(AttendanceData.Birthday, it.headerIconType));
    }
}
