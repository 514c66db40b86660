/*
 * Checks the season pass from earning points to collecting rewards, through the server's own Pass
 * calls on a `call` that holds world, player and clock. BeginWithBoth comes first in the tests
 * here, since State needs both a premium and a plain season running. Points are granted by hand or
 * earned through missions, then tiers are claimed, bought or left until GoTo moves the clock past
 * the season's end. What was left behind is then looked for in the mailbox. A State answer is
 * asked for again after a change rather than reused.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

/// <summary>The season pass, from points to what a tier brings.</summary>
public sealed class SeasonPassTest : CallTest
{
    /// <summary>
    /// Built anew on each use, so it works on whatever `call` holds at that moment; nothing may be
    /// kept in it between two calls.
    /// </summary>
    private Server.Calls.StarPass Pass => new(call);

    /// <summary>
    /// Throws unless exactly one running season has this flag, which is what tells the main season
    /// (true) from the short one (false).
    /// </summary>
    private StarPassStateInfo State(bool premium) => Pass.getPassStatus().Single(it => it.premium == premium);

    /// <summary>
    /// The answer is known here as a plain object, so its `reward` is read by name; renaming that
    /// property breaks this at run time, not at compile time.
    /// </summary>
    private static RecentProvide[] Given(object answer) => (RecentProvide[])answer.GetType().GetProperty("reward")!.GetValue(answer)!;

    private static void Refuses(int code, Func<object> claim) => Assert.Equal(code, Assert.Throws<Refusal>(claim).Code);

    /// <summary>Both seasons run in the last week of the main one.</summary>
    private void BeginWithBoth()
    {
        // The loop condition already reads `call`, so a first Begin has to come before it.
        Begin("2026-12-24T12:00", new(1));
        // Goes on by whole weeks, 24 December, 31 December and so on, until two seasons are
        // current. It ends only if the world's tables have such a week.
        for (int week = 0; call.World.Current<StarPassData>().Count() < 2; week++)
            Begin($"{new DateTime(2026, 12, 24).AddDays(7 * week):yyyy-MM-dd}T12:00", new(1));
    }

    [Fact]
    public void Points_lead_to_tiers_whose_rewards_are_given_once()
    {
        BeginWithBoth();
        StarPassStateInfo main = State(premium: true);
        Assert.Equal((1, 0, 30), (main.tier, main.experience, main.tierRewards!.Count));
        // The points carry the season's code, so they count for the main season alone; the short
        // one is still at tier 1 below.
        call.Grant("missionReward", new Goods(PaymentCategory.TIER_POINT, 650, main.starPassID));
        main = State(premium: true);
        Assert.Equal((3, 650), (main.tier, main.experience));

        Assert.Equal(800, Assert.Single(Given(Pass.getTierReward(3, premium: false, main.starPassID))).quantity);
        // A reward already taken and a tier not yet reached (4, with the player at 3) are refused
        // with the same code.
        Refuses(ResponseCode.STARPASS_REWARD_IS_EMPTY, () => Pass.getTierReward(3, premium: false, main.starPassID));
        Refuses(ResponseCode.STARPASS_REWARD_IS_EMPTY, () => Pass.getTierReward(4, premium: false, main.starPassID));
        Assert.Equal(6, Given(Pass.getTierRewardAll(main.starPassID)).Length);
        // With nothing left, claiming everything answers with an empty list, where claiming a
        // single tier is refused.
        Assert.Empty(Given(Pass.getTierRewardAll(main.starPassID)));
        // Tiers 1 to 3 must be marked as taken in both halves, and those from 4 on in neither.
        Assert.All(State(premium: true).tierRewards!, static it => Assert.Equal((it.tier <= 3, it.tier <= 3), (it.freePassReward, it.premiumPassReward)));

        // The short season has a half for everybody alone.
        StarPassStateInfo other = State(premium: false);
        Assert.Equal(1, other.tier);
        Refuses(ResponseCode.STARPASS_REWARD_IS_EMPTY, () => Pass.getTierReward(1, premium: true, other.starPassID));
        Assert.Single(Given(Pass.getTierRewardAll(other.starPassID)));
    }

    [Fact]
    public void Tiers_are_bought_up_to_the_last_one_and_the_gauge_goes_on()
    {
        BeginWithBoth();
        short pass = State(premium: true).starPassID;
        call.Grant("missionReward", new Goods(PaymentCategory.TIER_POINT, 350, pass));
        call.Player.Me.diamond = 100;
        // Without free diamonds, the 100 above are the whole purse.
        call.Player.Me.freeDiamond = 0;
        Refuses(ResponseCode.NOT_ENOUGH_DIAMOND, () => Pass.buyTier(6, pass));
        Pass.buyTier(5, pass);
        // Tier 5 cost 90 of the 100 diamonds, so the refused wish for tier 6 took nothing. The
        // purchase also lifts the experience, from 350 to 1250.
        Assert.Equal((5, 1250, 10), (State(premium: true).tier, State(premium: true).experience, call.Player.Me.diamond));
        // The target has to lie above the present tier and, as the next line shows, not above 30,
        // the last one.
        Refuses(ResponseCode.TARGET_TIER_IS_WRONG, () => Pass.buyTier(5, pass));
        Refuses(ResponseCode.TARGET_TIER_IS_WRONG, () => Pass.buyTier(31, pass));
        // Two grants are needed to pass the limit of a short: 1250 + 30,000 still fits, 1250 +
        // 60,000 = 61,250 does not. The gauge must then stop at 32,767 instead of wrapping round
        // to a negative number.
        call.Grant("missionReward", Enumerable.Repeat(new Goods(PaymentCategory.TIER_POINT, 30_000, pass), 2));
        Assert.Equal((30, short.MaxValue), (State(premium: true).tier, State(premium: true).experience));
    }

    /// <summary>Each day everything is done as often as a mission asks.</summary>
    [Fact]
    public void All_missions_of_a_season_can_be_done_and_lead_to_its_last_tier()
    {
        const int Most = 25;
        BeginWithBoth();
        // A season that has not begun yet, so that it can be played from its first day; of those,
        // the one with the most tiers.
        StarPassData next = call.World.Rows<StarPassData>().Where(it => it.timeStartAt > call.Time.Now).MaxBy(static it => it.passMaxTier)!;
        HashSet<int> done = [];
        // The day of timeEndAt is left out, because by noon of that day the season is no longer in
        // the pass status.
        for (DateOnly day = ServerTime.DayOf(next.timeStartAt!.Value); day < ServerTime.DayOf(next.timeEndAt!.Value); day = day.AddDays(1))
        {
            GoTo($"{day:yyyy-MM-dd}T12:00");
            foreach (MusicData song in call.World.Rows<MusicData>().Where(static it => !it.isHidden))
                foreach (Difficult difficulty in Enum.GetValues<Difficult>())
                    call.Did(Deed.SongCleared, song, difficulty);
            foreach (Deed deed in new[] { Deed.CardUpgraded, Deed.PackOpened })
                new Missions(call).Did(deed, Most);
            // Another season may run on the same day, so the list is narrowed to this one and to
            // missions ready to be claimed.
            foreach (MissionInfo mission in Pass.getMissionList().Where(it => it.starPassID == next.code && it.status == MISSION_RESULT_TPYE.ActiveReward))
            {
                Pass.getMissionReward(mission.progressId);
                // A claim goes by progressId, but the table rows compared below are known by the
                // mission's code.
                done.Add(mission.code);
            }
        }
        // Selecting the uri makes a failure name the missions that could not be done.
        Assert.Empty(call.World.Rows<PassMissionData>().Where(it => it.starPassID == next.code && !done.Contains(it.code)).Select(static it => it.uri));
        // No points are granted by hand in this test, so the last tier is reached only if playing
        // and the missions bring enough.
        Assert.Equal(next.passMaxTier, Pass.getPassStatus().Single(it => it.starPassID == next.code).tier);
    }

    [Fact]
    public void Points_that_were_not_claimed_in_time_still_lead_to_tiers_whose_rewards_come_by_mail()
    {
        BeginWithBoth();
        StarPassStateInfo main = State(premium: true);
        FreePassRewardData third = call.World.Rows<FreePassRewardData>().Single(it => it.starPassID == main.starPassID && it.passTier == 3);
        // One point short of tier 3, so whatever the songs below bring through a mission decides
        // whether the tier is reached.
        call.Grant("missionReward", new Goods(PaymentCategory.TIER_POINT, third.passCumulativeExperience - 1, main.starPassID));
        // Empties the tiers reached so far, so that they leave nothing for the mail.
        Pass.getTierRewardAll(main.starPassID);
        Pass.getMissionList();
        for (int i = 0; i < 3; i++)
            call.Did(Deed.SongCleared, call.World.Rows<MusicData>()[0], Difficult.EASY);

        GoTo($"{ServerTime.DayOf(call.World.Find<StarPassData>(main.starPassID)!.timeEndAt!.Value):yyyy-MM-dd}T12:00");
        // Asked twice on purpose: the second time must not send the reward again, which
        // Assert.Single below would notice.
        for (int i = 0; i < 2; i++)
            Assert.DoesNotContain(Pass.getPassStatus(), it => it.starPassID == main.starPassID);
        Assert.Single(call.Player.Mail.Messages, it => (it.provideItem, it.quantity) == (third.reward!.Kind, third.reward.Quantity));
    }

    [Fact]
    public void Cards_to_choose_that_were_not_claimed_in_time_can_be_chosen_out_of_the_mailbox()
    {
        BeginWithBoth();
        short pass = State(premium: true).starPassID;
        call.Grant("missionReward", new Goods(PaymentCategory.TIER_POINT, short.MaxValue, pass));
        // Copied into an array while the season still runs, because what is waiting there is
        // compared with the cards after its end.
        Goods[] choices = [.. call.Player.Pass.Seasons[pass].Waiting.Select(static it => it.Goods).Where(static it => it.Kind == PaymentCategory.SELECT_CARD)];
        GoTo($"{ServerTime.DayOf(call.World.Find<StarPassData>(pass)!.timeEndAt!.Value):yyyy-MM-dd}T12:00");
        Pass.getPassStatus();

        Server.Calls.PostBox box = new(call);
        int card = call.World.Rows<CardData>().First(static it => it.isSelect).code32;
        // Starts from no cards, so that those owned at the end are just the chosen ones.
        call.Player.Cards.Owned.Clear();
        Message[] letters = [.. box.getMessageList().Where(static it => it is { provideItem: PaymentCategory.SELECT_CARD, type: MessageType.GIFT })];
        // As an earlier version sent it.
        letters[0].provideItemSub = null;
        foreach (Message letter in letters)
        {
            // The letter is first taken plainly and then with the chosen card; together the two
            // calls must give one card, or the comparison below fails.
            box.takeAttachment(letter.objectID, false);
            box.takeAttachmentSelectItem(letter.objectID, card, false);
        }
        // The goods' code counts grades down from R: code 0 means R itself, code 1 the value just
        // below it. Both sides are sorted, since letters need not come in the order of the
        // choices.
        Assert.Equal(choices.Select(static it => CardGrade.R - it.Code).Order(), call.Player.Cards.Owned.Select(static it => it.grade).Order());
        Assert.NotEmpty(choices);
    }
}
