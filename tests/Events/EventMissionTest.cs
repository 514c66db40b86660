/*
 * Checks event missions from the server's list to the popups that show them. The constructor sets
 * the clock, fills the tables with a newcomers' event, a concert and an event that has ended, and
 * loads the mission list that each test starts from. Enter goes from the list of events into one
 * of them, and Seen puts the visible missions into a short string. Later changes come through
 * GetTitleAndRefreshMissionInfo or as a message pushed by the server.
 */
using Lumora.Tests.Net;

namespace Lumora.Tests.Events;

public sealed class EventMissionTest : ServedTest
{
    /// <summary>
    /// These are values of eventCode, by which missions refer to their event, and not the codes of
    /// the event rows: the concert is row 2 with eventCode 7.
    /// </summary>
    private const short Concert = 7, FirstDays = 1;

    private readonly List<bool> answers = [];

    public EventMissionTest()
    {
        DateTimeOffset now = new(2026, 12, 25, 12, 0, 0, TimeSpan.FromHours(9));
        server.On("Platform.getTimestamp", now.ToUnixTimeMilliseconds());
        TimeControl.Open(null);
        StepUntil(static () => TimeControl.IsSynced);

        string[] images = ["", "", ""];
        Storage<short, EventManagementData>.Open(
        [
            new() { code = 1, eventCode = FirstDays, eventType = EventManagementType.NEWBIE, eventImageMain = images },
            new() { code = 2, eventCode = Concert, eventType = EventManagementType.MISSION, eventImageMain = images, eventImageTail = images, index = 1,
                timeEndAt = now.AddDays(3).ToUnixTimeMilliseconds() },
            new() { code = 3, eventCode = 8, eventType = EventManagementType.MISSION, eventImageMain = images,
                timeEndAt = now.AddDays(-1).ToUnixTimeMilliseconds() },
        ], static row => row.code);
        // Rows made by Group give the tabs, those made by Mission their content. Group 3 of the
        // concert has no mission, which the test of the tabs needs.
        Storage<short, EventMissionData>.Open(
        [
            Group(10, Concert, 1), Mission(11, Concert, 1), Mission(12, Concert, 1), Group(20, Concert, 2), Mission(21, Concert, 2), Group(30, Concert, 3),
            Group(40, FirstDays, 1), Mission(41, FirstDays, 1), Group(50, FirstDays, 2), Mission(51, FirstDays, 2),
        ], static row => row.code);
        EventMissionDataControl.Open();
        EventManagementControl.Open();
        // The answer is out of order and holds 99, which has no row in the table, so that both
        // sorting and the dropping of unknown missions can be seen.
        Answer((21, Concert, 2, MISSION_RESULT_TPYE.Progress), (41, FirstDays, 1, MISSION_RESULT_TPYE.Progress), (12, Concert, 1, MISSION_RESULT_TPYE.Progress),
            (51, FirstDays, 2, MISSION_RESULT_TPYE.Lock), (11, Concert, 1, MISSION_RESULT_TPYE.ActiveReward), (99, Concert, 1, MISSION_RESULT_TPYE.Progress));
        Flow<int> load = new();
        EventMissionControl.GetEventMissionList(load.End);
        StepUntil(() => load.IsDone);
    }

    private static MissionEventDetailPopup Detail => Popup.Opened.OfType<MissionEventDetailPopup>().Single();

    /// <summary>The missions in sight by their rewards; "!" before one to claim, "x" before one that is locked.</summary>
    private static string Seen =>
        string.Join(' ', Detail.list.Content!.Object.GetAllInChildren<MissionItem>().OrderByDescending(static it => it.CanvasNode!.WorldRect.YMax)
        .Select(static it => $"{(it.btnReceive.ActiveSelf ? "!" : it.lockObj.ActiveSelf ? "x" : "")}{it.reward.amount.Value}"));

    private static void Enter(EventManagementType type)
    {
        StepUntil(static () => Popup.Focused is MissionEventPopup);
        Step(30);
        // An item is named after its event's type. Single holds because the other MISSION event
        // ended a day ago and is not listed.
        Click(World.All<MissionEventItem>().Single(it => it.Name == type.ToString()).Node);
        StepUntil(static () => Popup.Focused is MissionEventDetailPopup);
        Step(30);
    }

    [Fact]
    public void Only_what_runs_is_shown_until_all_is_claimed()
    {
        Assert.Equal([FirstDays, Concert], EventManagementControl.DisplayList.Select(static it => it.EventCode));
        // The newcomers' row has no timeEndAt, which counts as an end that never comes.
        Assert.Equal(DateTime.MaxValue, EventManagementControl.SpecialEvent!.DisplayPeriodTerm!.EndAt);
        // Sorted by group and index, and without 99, which is only logged.
        Assert.Equal([11, 12, 21], EventMissionControl.GetDisplayList(Concert)!.Select(static it => (int)it.info.code));
        Assert.Contains(Logged, static it => it.Text.Contains("99"));

        // With 41 and 51 complete nothing is left to claim, so the special event disappears, yet
        // the loaded list stays valid.
        foreach (int code in new[] { 41, 51 })
            EventMissionControl.GetTitleAndRefreshMissionInfo(new() { code = (short)code, progressId = code, eventCode = FirstDays,
                status = MISSION_RESULT_TPYE.Complete });
        Assert.Null(EventManagementControl.SpecialEvent);
        Assert.False(EventMissionControl.IsOver);
        // No loaded mission has progressId 5. Such a message shows that the list is out of date,
        // and IsOver tells so until it is fetched again.
        EventMissionControl.GetTitleAndRefreshMissionInfo(new() { progressId = 5, eventCode = Concert });
        Assert.True(EventMissionControl.IsOver);
    }

    [Fact]
    public void The_list_comes_back_from_an_event_and_closes_with_one_that_is_closed()
    {
        EventManagementAssist.Open(answers.Add);
        Enter(EventManagementType.MISSION);
        Assert.Equal("!11 12 21", Seen);
        // Tab 0 holds the missions of all groups, and each further tab one group: 1 shows 11 and
        // 12, while 3 has none and shows closing instead.
        Detail.tabs.ChosenIndex = 1;
        Assert.Equal("!11 12", Seen);
        Detail.tabs.ChosenIndex = 3;
        Assert.True(Seen == "" && Detail.closing.Object.ActiveSelf);

        // OnBack returns to the list of events, so another one can be entered. OnX closes the list
        // along with the detail, hence no open popup and one answer.
        Detail.OnBack();
        Enter(EventManagementType.MISSION);
        Detail.OnX();
        StepUntil(static () => Popup.OpenCount == 0);
        Assert.Equal([true], answers);
    }

    [Fact]
    public void A_day_that_begins_opens_its_missions_in_the_popup()
    {
        EventManagementAssist.Open(answers.Add);
        Enter(EventManagementType.NEWBIE);
        Assert.Equal("41 x51", Seen);
        // One tab for everything and one for each of the two groups.
        Assert.Equal(3, Detail.tabs.Object.GetAllInChildren<Toggle>().Count);
        // The new answer must be in place first, because the unknown progressId 5 below makes the
        // open popup fetch the list again. That is the second call.
        Answer((41, FirstDays, 1, MISSION_RESULT_TPYE.Progress), (51, FirstDays, 2, MISSION_RESULT_TPYE.Progress));
        EventMissionControl.GetTitleAndRefreshMissionInfo(new() { progressId = 5, eventCode = FirstDays });
        StepUntil(static () => Seen == "41 51");
        Assert.Equal(2, server.Calls.Count(static it => it == "Mission.getEventMissionList"));
    }

    [Fact]
    public void What_is_claimed_goes_behind_the_others_of_its_group()
    {
        EventMissionAssist.Open(Concert, answers.Add, null, null, groupCode: 1);
        StepUntil(static () => Popup.Focused is MissionEventDetailPopup && !LoadingIndicator.IsActive);
        Step(30);
        // The reply to the claim brings no reward and no new status; that comes with the pushed
        // message.
        server.On("Mission.getMissionReward", new { reward = Array.Empty<RecentProvide>() });
        server.Push("updateMissionProgress", new MissionInfo { code = 11, progressId = 11, eventCode = Concert, groupCode = 1,
            category = MISSION_CATEGORY_TYPE.Event, status = MISSION_RESULT_TPYE.Complete });
        // No frame is stepped between the push and this click, so the button to claim is still
        // there.
        Click(Detail.list.Object.GetAllInChildren<MissionItem>().Single(static it => it.btnReceive.ActiveSelf).btnReceive.Node);
        StepUntil(static () => Seen == "12 11");
        // One of the two missions in group 1 is complete.
        Assert.Equal("1/2", Detail.heading.done.Value);
    }

    private static EventMissionData Group(short code, short running, short group) =>
        new() { code = code, eventCode = running, groupCode = group, tabTitleLocale = 70003001 };

    /// <summary>
    /// The code is also the order and the amount of the reward, which is why Seen can show missions
    /// by their codes.
    /// </summary>
    private static EventMissionData Mission(short code, short running, short group) =>
        new() { code = code, eventCode = running, groupCode = group, index = code, value = 1, reward = new(PaymentCategory.FREE_DIAMOND, code) };

    /// <summary>
    /// Replaces the whole list that the server will send, so a test must name each mission it still
    /// wants.
    /// </summary>
    private void Answer(params (int Code, short Event, int Group, MISSION_RESULT_TPYE Status)[] missions) =>
        server.On("Mission.getEventMissionList", missions.Select(static it => new MissionInfo
    {
        code = (short)it.Code, progressId = it.Code, eventCode = it.Event, groupCode = (short)it.Group, status = it.Status,
        category = it.Event == FirstDays ? MISSION_CATEGORY_TYPE.Newbie : MISSION_CATEGORY_TYPE.Event,
    }).ToArray());
}
