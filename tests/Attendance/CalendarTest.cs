/*
 * Plays through the month's attendance calendar against a server whose answers are set here. The
 * constructor opens the tables, sets the clock to the 14th, reports 13 days as taken and opens the
 * popup, so a test starts with one day left to claim. It then changes the server's answers or the
 * clock, presses the picture and dismisses what comes up. The callback given to Open fills the
 * answers, which show that the calendar has been left.
 */
using Lumora.Tests.Net;

namespace Lumora.Tests.Attendances;

public sealed class CalendarTest : ServedTest
{
    private static readonly DateTimeOffset Noon = new(2026, 12, 14, 12, 0, 0, TimeSpan.FromHours(9));

    private readonly List<bool> answers = [];

    public CalendarTest()
    {
        AttendanceSamples.OpenTables();
        TimeControl.Sync(Noon.ToUnixTimeMilliseconds());
        Taken(13);
        AttendanceAssist.Open(forceUpdate: false, answers.Add);
        StepUntil(static () => Popup.Focused is AttendancePopup && !LoadingIndicator.IsActive);
    }

    private static AttendancePopup Calendar => Popup.Opened.OfType<AttendancePopup>().Single();

    /// <summary>The server knows of the first days of the month, up to this one.</summary>
    private void Taken(int days)
    {
        AttendanceInfo info = new() { consecutiveCount = (short)days };
        // For 13 days the entries 0 to 12 are set, in agreement with the count.
        Array.Fill(info.days, true, 0, days);
        server.On("Attendance.getAttendanceInfo", info);
    }

    /// <summary>Presses the middle of the calendar, and waits for what comes up over it.</summary>
    private static void PressAnywhere()
    {
        Click(Calendar.picture.Node);
        StepUntil(static () => Popup.Focused is not AttendancePopup && !LoadingIndicator.IsActive);
    }

    [Fact]
    public void A_press_anywhere_takes_the_reward_and_with_it_the_calendar_closes()
    {
        server.On("Attendance.checkAttendance", new RecentProvide[] { new() { tag = "attendanceReward", item = PaymentCategory.FREE_DIAMOND, quantity = 5 } });
        // Replaces the answer for 13 days before the press, so that the server agrees with the 14
        // expected on the label.
        Taken(14);
        PressAnywhere();
        Assert.IsType<RewardPopup>(Popup.Focused);
        Assert.Equal("14", Calendar.count.Value);
        // The callback waits for the calendar to close, not for the claim.
        Assert.Empty(answers);
        Popup.Focused.OnOk();
        StepUntil(() => answers.Count > 0);
        Assert.Equal([true], answers);
        Assert.Single(server.Calls, static it => it == "Attendance.checkAttendance");
    }

    [Theory]
    [InlineData(ResponseCode.ATTENDANCE_TAKEN, false)]
    [InlineData(-12010, true)]
    public void A_refused_claim_says_so_and_the_player_gets_out(int code, bool staysOpen)
    {
        server.Fail("Attendance.checkAttendance", code);
        PressAnywhere();
        Popup.Focused!.OnOk();
        if (staysOpen)
        {
            // After this code the calendar stays and must be left by the back key, once it is no
            // longer busy; after the other it closes by itself.
            StepUntil(static () => Popup.Focused is AttendancePopup && !Calendar.IsBusy);
            Calendar.OnBack();
        }
        StepUntil(() => answers.Count > 0);
        Assert.Equal([true], answers);
    }

    [Fact]
    public void After_midnight_a_press_turns_to_the_new_day_and_takes_nothing()
    {
        TimeControl.Sync(Noon.AddDays(1).ToUnixTimeMilliseconds());
        PressAnywhere();
        Popup.Focused!.OnOk();
        StepUntil(static () => Popup.Focused is AttendancePopup && !Calendar.IsBusy);
        Assert.Equal(15, AttendanceSystemControl.LastOpenTime.Day);
        Assert.DoesNotContain("Attendance.checkAttendance", server.Calls);
    }
}
