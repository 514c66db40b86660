/*
 * Checks the popup of daily missions: claiming, a claim that is refused, and the change of day.
 * The constructor sets the server's clock two seconds before 2:00, when the missions change, and
 * opens the popup with one mission complete, one to claim and one in progress. Receive presses the
 * button in the first cell, and Seen reads the visible cells from first to last.
 */
using Lumora.Tests.Net;

namespace Lumora.Tests.Events;

public sealed class MissionPopupTest : ServedTest
{
    private static readonly DateTimeOffset Evening = new(2026, 12, 25, 1, 59, 58, TimeSpan.FromHours(9));

    private readonly List<bool> answers = [];

    public MissionPopupTest()
    {
        server.On("Platform.getTimestamp", Evening.ToUnixTimeMilliseconds());
        TimeControl.Open(null);
        StepUntil(static () => TimeControl.IsSynced);
        // The value 2 is the goal, so a progress of 1 is shown as 1/2.
        Storage<short, MissionData>.Open([.. new short[] { 1, 2, 3 }.Select(static code => new MissionData { code = code, index = code, value = 2,
            reward = new(PaymentCategory.FREE_DIAMOND, 5) })], static row => row.code);
        MissionDataControl.Open();
        Answer(MISSION_RESULT_TPYE.Complete, MISSION_RESULT_TPYE.ActiveReward, MISSION_RESULT_TPYE.Progress);
        MissionAssist.Open(answers.Add, MissionPopup.TAP.Daily);
        StepUntil(static () => Popup.Focused is MissionPopup && !LoadingIndicator.IsActive);
    }

    private static MissionPopup Missions => Popup.Opened.OfType<MissionPopup>().Single();

    private static string Seen => string.Join(' ', Missions.missions.list.Content!.Children.Where(static it =>
        it.Object.ActiveSelf).Select(static it => it.Object.Get<MissionItem>()!.btnReceive.ActiveSelf ? "!" : it.Object.Get<MissionItem>()!.progress.Value));

    /// <summary>
    /// The place in the list gives the numbers: the second status belongs to mission 2 with
    /// progressId 11, which the claim has to send.
    /// </summary>
    private void Answer(params MISSION_RESULT_TPYE[] statuses) =>
        server.On("Mission.getMissionList", statuses.Select(static (it, i) =>
            new MissionInfo { code = (short)(i + 1), progressId = i + 10, status = it, progress = it == MISSION_RESULT_TPYE.Progress ? 1 : 2 }).ToArray());

    /// <summary>
    /// Works only while the first mission in the list can be claimed.
    /// </summary>
    private static void Receive() => Click(Missions.missions.list.CellAt(0)!.Get<MissionItem>()!.btnReceive.Node);

    [Fact]
    public void Whoever_presses_again_before_the_reward_is_seen_claims_only_once()
    {
        server.On("Mission.getMissionReward", new { reward = Array.Empty<RecentProvide>() });
        Receive();
        StepUntil(() => server.Calls.Contains("Mission.getMissionReward") && !LoadingIndicator.IsActive);
        // The claim is answered, but no new status has been pushed. A press in this gap must not
        // send a second request, and the 60 frames give one time to show up.
        Receive();
        Step(60);
        Assert.Single(server.Calls, static it => it == "Mission.getMissionReward");
    }

    [Fact]
    public void A_claim_that_comes_too_late_says_so_and_shows_what_there_is()
    {
        // The server's order was complete, to claim, in progress; the popup puts what can be
        // claimed first and what is complete last.
        Assert.Equal("! 1/2 2/2", Seen);
        server.Fail("Mission.getMissionReward", ResponseCode.NOT_EXISTS_MISSION);
        // Must be set before the claim, since the popup fetches the list again after the refusal.
        Answer(MISSION_RESULT_TPYE.Progress);
        Receive();
        StepUntil(static () => Popup.Focused is not MissionPopup);
        Assert.EndsWith(",11]", server.Params("Mission.getMissionReward"));
        Popup.Focused!.OnOk();
        StepUntil(static () => Seen == "1/2");
        Missions.OnX();
        Step(2);
        Assert.Equal([false], answers);
    }

    [Fact]
    public void When_the_day_ends_the_next_missions_come_even_if_the_server_is_slow_to_tell()
    {
        // The first request of the new day fails and the next one succeeds, which with the
        // constructor's makes three.
        server.Fail("Mission.getMissionList", ResponseCode.SERVER_EXCEPTION);
        Answer(MISSION_RESULT_TPYE.Progress, MISSION_RESULT_TPYE.Progress);
        StepUntil(static () =>
        {
            TimeControl.Update();
            return Seen == "1/2 1/2";
        });
        Assert.Equal(3, server.Calls.Count(static it => it == "Mission.getMissionList"));
        // A day runs from 2:00 to 2:00. It is now just past 2:00 on the 25th, a Friday, so the day
        // ends on the 26th and the week on Monday the 28th, both at 2:00.
        Assert.Equal(new DateTime(2026, 12, 26, 2, 0, 0), MissionControl.GetEndTime(MissionControl.EVENT_TYPE.Daily));
        Assert.Equal(new DateTime(2026, 12, 28, 2, 0, 0), MissionControl.GetEndTime(MissionControl.EVENT_TYPE.Weekly));
    }
}
