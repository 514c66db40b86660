/*
 * Moves the calendar over fixed hours and counts the reminders that LocalPushControl turns into
 * local notices. Begin sets the time and the rows and makes the schedule; CountAt then goes to a
 * later time and tells what is due.
 */
using Lumora.Tests.Views;

namespace Lumora.Tests.Lobby;

public sealed class RemindersTest : ViewsTest
{
    private static readonly DateTime Noon = new(2026, 12, 24, 12, 0, 0, DateTimeKind.Local);

    [Fact]
    public void A_reminder_comes_once_at_its_hour_or_when_the_player_is_back_after_it()
    {
        Begin(Noon, new() { code = 1, triggerTime = 20, triggerDayInterval = 1 },
            new() { code = 2, triggerTime = 13, notiType = (short)AttendanceType.COMEBACK });
        // The hours count from noon, so 32 is 20:00 on the next day, as code 1 with its interval
        // of one day asks; at 31 it is too early and at 80 it has been told. The comeback row adds
        // nothing, not even after 13:00. The order matters, since each count builds on the one
        // before.
        Assert.Equal([0, 0, 1, 0], new[] { 2, 31, 32, 80 }.Select(static hours => CountAt(Noon.AddHours(hours))));
        Begin(Noon.AddDays(9), new() { code = 1, triggerTime = 20, triggerDayInterval = 1 }, new() { code = 3, triggerTime = 9 });
        Assert.Equal(1, CountAt(Noon.AddDays(9)));
    }

    private static void Begin(DateTime time, params LocalNoticeData[] rows)
    {
        Clock.SetCalendar(time.ToUniversalTime());
        UserControl.Open(new() { objectID = 5 });
        Storage<short, LocalNoticeData>.Open([.. rows], static it => it.code);
        LocalPushControl.Open();
        LocalPushControl.Schedule();
    }

    private static int CountAt(DateTime time)
    {
        Clock.SetCalendar(time.ToUniversalTime());
        // Empties the notices of earlier counts, so that only those told now are counted, two at
        // most.
        LocalNoticeControl.Close();
        LocalPushControl.Tell();
        return LocalNoticeControl.Next(2).Length;
    }
}
