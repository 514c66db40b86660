/*
 * Presses through three kinds of attendance popup: the event calendar, the greeting on coming back
 * and the presents for time played. The constructor only opens the tables and sets the clock, so
 * each test registers the server's answers first and then opens its own popup. Presses go to the
 * nodes of the presents, and StepUntil runs frames until the expected popup has the focus. The
 * callbacks fill the answers, which show that a popup has let the player go on.
 */
using Lumora.Tests.Net;

namespace Lumora.Tests.Attendances;

/// <summary>The calendars besides that of the month, as a player presses them.</summary>
public sealed class PresentsTest : ServedTest
{
    private static readonly DateTimeOffset Noon = new(2026, 12, 16, 12, 0, 0, TimeSpan.FromHours(9));
    private static readonly RecentProvide[] Diamonds = [new() { tag = "newAndComebackAttendance-new", item = PaymentCategory.FREE_DIAMOND, quantity = 5 }];

    private readonly List<bool> answers = [];

    public PresentsTest()
    {
        AttendanceSamples.OpenCalendars();
        TimeControl.Sync(Noon.ToUnixTimeMilliseconds());
    }

    private static EventAttendancePopup Calendar => Popup.Opened.OfType<EventAttendancePopup>().Single();

    /// <summary>The first day was taken.</summary>
    private void Came(int days)
    {
        // The days given are those that have come, not those taken: of three days, the first is
        // taken and two are open. The end lies nine days ahead, so the calendar is still running
        // when a test moves the clock by one day.
        NewAndComebackStatus status = new() { comebackAttendanceID = 1, consecutiveCount = (short)days, endAt = Noon.AddDays(9).ToUnixTimeMilliseconds() };
        status.taken[0] = true;
        server.On("Attendance.getEventAttendanceInfo", status);
    }

    private void OpenCalendar(int days)
    {
        // The answer must stand before the popup opens and asks for it.
        Came(days);
        EventAttendanceAssist.Open(AttendanceManagementControl.Find(1)!, answers.Add);
        StepUntil(static () => Popup.Focused is EventAttendancePopup && !LoadingIndicator.IsActive);
    }

    /// <summary>
    /// Collected anew at each use, in the order of the days, so index 0 is the first day.
    /// </summary>
    private static PresentView[] Presents => [.. Calendar.Object.GetAllInChildren<PresentView>()];

    private static void Press(PresentView present)
    {
        Click(present.Node);
        // Gives the click a few frames to work, also where nothing is expected to come up and
        // there is no state to wait for.
        Step(5);
    }

    private static PresentView.Look[] Looks => [.. Presents.Select(static it => it.State)];

    [Fact]
    public void Each_day_that_has_come_can_be_taken_and_a_box_to_come_looked_into()
    {
        OpenCalendar(3);
        Assert.Equal([PresentView.Look.Taken, PresentView.Look.Open, PresentView.Look.Open, PresentView.Look.Ahead], Looks[..4]);
        server.On("Attendance.newAndComebackAttendance", Diamonds);
        // Neither a present already taken nor the plain one of the fourth day reacts, so the
        // calendar keeps the focus. The seventh, also still to come, shows its contents instead.
        Press(Presents[0]);
        Press(Presents[3]);
        Assert.IsType<EventAttendancePopup>(Popup.Focused);
        Press(Presents[6]);
        StepUntil(static () => Popup.Focused is AttendanceRewardPopup);
        Popup.Focused!.OnOk();
        StepUntil(static () => Popup.Focused is EventAttendancePopup);

        // The third day is taken before the second, which must stay open: days need not be claimed
        // in order.
        Press(Presents[2]);
        StepUntil(static () => Popup.Focused is RewardPopup);
        Popup.Focused!.OnOk();
        StepUntil(static () => Popup.Focused is EventAttendancePopup && !Calendar.IsBusy);
        Assert.Equal([PresentView.Look.Taken, PresentView.Look.Open, PresentView.Look.Taken], Looks[..3]);
        // The last argument is the day counted from one, so index 2 is sent as 3.
        Assert.EndsWith(",1,1,3]", server.Params("Attendance.newAndComebackAttendance"));
        Calendar.OnX();
        StepUntil(() => answers.Count > 0);
    }

    [Fact]
    public void A_new_day_opens_the_next_present_and_a_calendar_that_is_over_says_so_and_closes()
    {
        OpenCalendar(1);
        // The server must know of the second day before the clock passes midnight, because the
        // open calendar catches up without a press.
        Came(2);
        TimeControl.Sync(Noon.AddDays(1).ToUnixTimeMilliseconds());
        StepUntil(static () => Looks[1] == PresentView.Look.Open);
        server.Fail("Attendance.newAndComebackAttendance", ResponseCode.ATTENDANCE_NOT_OPEN);
        Press(Presents[1]);
        StepUntil(static () => Popup.Focused is not EventAttendancePopup && !LoadingIndicator.IsActive);
        // Confirming the message is enough: the callback comes although nobody presses the
        // calendar's own way out.
        Popup.Focused!.OnOk();
        StepUntil(() => answers.Count > 0);
    }

    /// <summary>
    /// The numbers are the presents taken of code 1, those of code 3, and the day both have
    /// reached. With 2, 1 and 2, code 1 has nothing left while code 3 still has the second day, so
    /// 3 stands alone. With 1, 1 and 2 both have a present left and both are shown. Where both have
    /// taken equally many, neither gives way, even with all seven gone.
    /// </summary>
    [Theory]
    [InlineData(6, 6, 6, "1 3")]
    [InlineData(7, 6, 6, "3")]
    [InlineData(7, 7, 7, "1 3")]
    [InlineData(2, 1, 2, "3")]
    [InlineData(1, 1, 2, "1 3")]
    public void A_calendar_that_has_nothing_makes_room_for_those_that_have(int taken, int takenOfWeek, short day, string shown)
    {
        // Code 3 is stored ahead of code 1 although 1 is expected first, so the order shown does
        // not follow that of the rows.
        Storage<short, AttendanceManagementData>.Open(
        [
            new() { code = 3, attendanceType = AttendanceType.NONE, attendanceGroup = 1 },
            new() { code = 1, attendanceType = AttendanceType.NEWBIE, attendanceGroup = 1 },
        ], static row => row.code);
        AttendanceManagementControl.Open();
        foreach ((short code, int days) in new[] { ((short)3, takenOfWeek), ((short)1, taken) })
        {
            NewAndComebackStatus status = new() { comebackAttendanceID = code, consecutiveCount = day, endAt = Noon.AddDays(9).ToUnixTimeMilliseconds() };
            // The first entries are set, as many as were taken; a 7 on day 6 marks one more than
            // has come.
            Array.Fill(status.taken, true, 0, days);
            EventAttendanceControl.Set(status);
        }
        Assert.Equal(shown, string.Join(' ', EventAttendanceControl.Calendars.Select(static it => it.Code)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whatever_closes_the_greeting_of_those_who_come_back_collects_its_present_and_goes_on(bool byBackKey)
    {
        ComebackStatus status = new() { comebackAttendanceID = 1 };
        status.taken[0] = true;
        // One call both reports the day as taken and hands over the present, so there is no
        // separate claim to wait for.
        server.On("Attendance.comebackAttendanceGetAndTake",
            new ComebackResponse { status = status, take = [new() { tag = "comebackAttendance-1", item = PaymentCategory.FREE_DIAMOND, quantity = 5 }] });
        Client.isComebackAttendance = true;
        ComebackAttendanceAssist.Open(answers.Add);
        StepUntil(static () => Popup.Focused is ComebackAttendancePopup && !LoadingIndicator.IsActive);
        // The back key and a press on the first day must both lead to the reward, as the present
        // has already been granted by then.
        if (byBackKey)
            Popup.Focused!.OnBack();
        else
            Click(((ComebackAttendancePopup)Popup.Focused!).days[0].Node);
        StepUntil(static () => Popup.Focused is RewardPopup);
        Popup.Focused!.OnOk();
        StepUntil(() => answers.Count > 0);

        // The second login of the day brings nothing, and keeps nobody waiting.
        server.On("Attendance.comebackAttendanceGetAndTake", new ComebackResponse { status = status });
        // Set again before the second opening, so that only the missing present tells the two
        // visits apart.
        Client.isComebackAttendance = true;
        ComebackAttendanceAssist.Open(answers.Add);
        StepUntil(() => answers.Count > 1);
        // True stands for the visit that brought a present and false for the one that did not,
        // where no popup had to be dismissed.
        Assert.Equal([true, false], answers);
    }

    [Fact]
    public void The_time_played_lights_up_a_step_while_the_popup_is_open_and_its_present_can_be_taken()
    {
        server.On("Attendance.getPlayTimeAttendanceInfo", new PlaytimeAttendance { createdAt = Noon.ToUnixTimeMilliseconds() });
        server.On("Attendance.playtimeAttendance", Diamonds);
        // One short of the 600 at which the first step lights up, so the popup opens with that
        // step still ahead.
        PlaytimeAttendanceControl.Set(PlaytimeAttendanceControl.Find(1)!, 599, null);
        PlaytimeAttendanceAssist.Open(() => answers.Add(true));
        StepUntil(static () => Popup.Focused is PlaytimePopup && !LoadingIndicator.IsActive);
        PlaytimePopup popup = (PlaytimePopup)Popup.Focused!;
        Assert.Equal(PresentView.Look.Ahead, popup.steps[0].State);
        // Changes the time behind the open popup, which has to notice it without being opened
        // again.
        PlaytimeAttendanceControl.Set(PlaytimeAttendanceControl.Find(1)!, 600, new());
        StepUntil(() => popup.steps[0].State == PresentView.Look.Open);
        // The second step is still ahead, so this press must bring up nothing that would catch the
        // next one.
        Press(popup.steps[1]);
        Press(popup.steps[0]);
        StepUntil(static () => Popup.Focused is RewardPopup);
        Popup.Focused!.OnOk();
        StepUntil(() => popup.steps[0].State == PresentView.Look.Taken && !popup.IsBusy);
        // The time played is sent before the claim that depends on it, and nothing is called after
        // the claim.
        Assert.Equal(["Account.savePlayTime", "Attendance.playtimeAttendance"], server.Calls.TakeLast(2));
        popup.OnX();
        StepUntil(() => answers.Count > 0);
    }
}
