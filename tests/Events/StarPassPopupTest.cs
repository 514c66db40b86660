/*
 * Plays the star pass popup against a server whose answers are set beforehand. The constructor
 * syncs the clock to a fixed evening, fills the reward and mission tables and sets the first
 * answers. A test then calls Open with the end of the season, which opens the pass and waits until
 * it can be used. From there the test presses buttons or lets the clock run. What the pass reports
 * to its caller gathers in a list, which shows whether the player was led out.
 */
using Lumora.Tests.Net;

namespace Lumora.Tests.Events;

public sealed class StarPassPopupTest : ServedTest
{
    private const short Pass = 5;

    /// <summary>
    /// Two seconds before midnight at +09:00, so a test that lets the clock run soon reaches
    /// another day.
    /// </summary>
    private static readonly DateTimeOffset Evening = new(2026, 12, 24, 23, 59, 58, TimeSpan.FromHours(9));

    private readonly List<StarPassAssist.POPUP_EVENT_TYPE> answers = [];

    public StarPassPopupTest()
    {
        // This answer has to stand before the clock opens, since the wait below ends once the
        // clock is synced.
        server.On("Platform.getTimestamp", Evening.ToUnixTimeMilliseconds());
        TimeControl.Open(null);
        StepUntil(static () => TimeControl.IsSynced);
        short[] tiers = [1, 2, 3];
        // The cumulative points are those at which a tier begins: 0, 100 and 200. Tier 1 with 90
        // points thus stands at 90, and 30 more make 120, which is tier 2 with 20 points.
        Storage<short, FreePassRewardData>.Open([.. tiers.Select(static tier => new FreePassRewardData
        {
            code = tier, starPassID = Pass, passTier = tier, passExperience = 100, passCumulativeExperience = (short)(100 * (tier - 1)),
            reward = new(PaymentCategory.FREE_DIAMOND, 5),
        })], static row => row.code);
        // Tier 2 alone is marked for preview, so it is the next special seen from tier 1, and from
        // tier 2 on there is none.
        Storage<short, PremiumPassRewardData>.Open([.. tiers.Select(static tier => new PremiumPassRewardData
        {
            code = tier, starPassID = Pass, passTier = tier, reward = new(PaymentCategory.FREE_DIAMOND, 10), preview = tier == 2, previewImage = ["", "", ""],
        })], static row => row.code);
        Storage<short, PassMissionData>.Open([new() { code = 1, starPassID = Pass, value = 1 }, new() { code = 2, starPassID = Pass, value = 1 }],
            static row => row.code);
        FreePassRewardControl.Open();
        PremiumPassRewardControl.Open();
        PassMissionControl.Open();
        Answer(mission: 1);
    }

    /// <summary>
    /// Single throws unless exactly one pass popup is open, so reading this also checks that.
    /// </summary>
    private static StarPassPopup Shown => Popup.Opened.OfType<StarPassPopup>().Single();

    private static int FirstMission => Shown.Pass.Missions[0].Single().assetData.Code;

    /// <summary>
    /// Sets both answers together. A later call with another mission number is how a test lets the
    /// server tell of a new day.
    /// </summary>
    private void Answer(short mission)
    {
        server.On("StarPass.getPassStatus", new StarPassStateInfo[]
        {
            new() { starPassID = Pass, tier = 1, experience = 90, premium = true,
                tierRewards = [.. Enumerable.Range(1, 3).Select(static tier => new TierRewards { tier = (short)tier })] },
        });
        server.On("StarPass.getMissionList",
            new MissionInfo[] { new() { code = mission, progressId = mission, starPassID = Pass, category = MISSION_CATEGORY_TYPE.StarPass_Daily } });
    }

    /// <summary>
    /// The season's row is stored here and not in the constructor because its end differs from test
    /// to test. The wait includes the loading indicator, so a test starts with the server's answers
    /// in place.
    /// </summary>
    private void Open(DateTimeOffset end)
    {
        Storage<short, StarPassData>.Open([new() { code = Pass, passMaxTier = 3, tierPrice = 30, timeStartAt = 0, timeEndAt = end.ToUnixTimeMilliseconds() }],
            static row => row.code);
        StarPassControl.Open();
        StarPassAssist.Open(answers.Add, StarPassAssist.OPEN_TYPE.TIER_REWARD_VIEW);
        StepUntil(static () => Popup.Focused is StarPassPopup && !LoadingIndicator.IsActive);
    }

    /// <summary>
    /// Moves the game's clock on before it looks at the condition, for tests that wait for
    /// midnight.
    /// </summary>
    private void WaitFor(Func<bool> isThere) => StepUntil(() =>
    {
        TimeControl.Update();
        return isThere();
    });

    [Fact]
    public void Points_lead_up_to_the_last_tier_and_never_down()
    {
        Open(Evening.AddDays(9));
        StarPassControl.DataInfo pass = Shown.Pass;
        string Stand() => $"tier {pass.info.tier}, {pass.CurrentPoint} points, next special {pass.Highlight?.Number}";
        Assert.Equal("tier 1, 90 points, next special 2", Stand());
        Assert.Equal(1, pass.AddTierPointLevel(30));
        Assert.Equal("tier 2, 20 points, next special ", Stand());
        // More than a short can hold (32,767), so a sum kept in one would wrap round and the
        // points would fall. They have to stop at the last tier with its full 100.
        pass.AddTierPointLevel(40_000);
        Assert.Equal("tier 3, 100 points, next special ", Stand());
    }

    [Fact]
    public void A_claim_after_the_end_says_so_and_leaves_the_pass()
    {
        Open(Evening.AddDays(9));
        server.Fail("StarPass.getTierReward", ResponseCode.NOT_STARPASS_PERIOD);
        Click(Shown.rewardView.list.CellAt(0)!.Get<StarPassTierRewardCellView>()!.freeItem.Node);
        StepUntil(static () => Popup.Focused is not StarPassPopup);
        // The free item in the first cell asks for tier 1 with false, followed by the pass's code.
        Assert.EndsWith($",1,false,{Pass}]", server.Params("StarPass.getTierReward"));
        Popup.Focused!.OnOk();
        StepUntil(() => answers.Count > 0);
        Assert.Equal([StarPassAssist.POPUP_EVENT_TYPE.ON_BTN_X], answers);
    }

    [Fact]
    public void Tiers_that_are_bought_after_the_end_lead_out_of_the_pass()
    {
        // 100 diamonds cover the tier price of 30, so the purchase gets as far as the server's
        // refusal.
        UserControl.Open(new() { diamond = 100 });
        Open(Evening.AddDays(9));
        server.Fail("StarPass.buyTier", ResponseCode.NOT_STARPASS_PERIOD);
        Shown.OnTierBuyBtn();
        // The choice, what it costs, and what the server says to that.
        StepUntil(() =>
        {
            // Several popups follow one another, so OK is pressed in whichever has the focus, once
            // it is fully opened and its button enabled. The pass itself is left out, or the loop
            // would press its button too.
            if (Popup.Focused is { IsOpened: true, IsAside: false, BtnOkEnable: true } popup and not StarPassPopup)
                popup.OnClick(popup.btnOk!.Button!);
            return answers.Count > 0;
        });
        Assert.Equal([StarPassAssist.POPUP_EVENT_TYPE.ON_BTN_X], answers);
        // A refused purchase costs nothing.
        Assert.Equal(100, UserControl.Me!.diamond);
    }

    [Fact]
    public void Another_day_brings_other_missions_even_if_the_server_is_slow_to_tell()
    {
        Open(Evening.AddDays(9));
        Assert.Equal(1, FirstMission);
        // The first question after midnight fails, which brings up a popup in front of the pass.
        // Its OK has to lead to the new missions.
        server.Fail("StarPass.getPassStatus", ResponseCode.SERVER_EXCEPTION);
        Answer(mission: 2);
        WaitFor(static () => Popup.Focused is not StarPassPopup);
        Popup.Focused!.OnOk();
        WaitFor(static () => FirstMission == 2);
        // No report means that the pass stayed open through the change of day.
        Assert.Empty(answers);
    }

    [Fact]
    public void The_end_of_the_season_closes_it()
    {
        // The season ends two seconds after the clock's start, while the pass is open.
        Open(Evening.AddSeconds(2));
        WaitFor(static () => Popup.Focused is not StarPassPopup);
        Popup.Focused!.OnOk();
        StepUntil(() => answers.Count > 0);
        Assert.Null(StarPassControl.GetDisplayData(Pass));
    }
}
