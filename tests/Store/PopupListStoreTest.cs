/*
 * Checks the offers that open by themselves: those on entering the lobby, those after repeated
 * failures, and a present sent to another player. It starts ten minutes before midnight, so adding
 * eleven leads into the next day. Left sets how many of each offer the server still has, Enter
 * opens the lobby's offers and steps until a popup or an answer comes, and Shown reads the codes
 * on display. The callback's results gather in answers.
 */
using Lumora.Tests.Net;

namespace Lumora.Tests.Shop;

/// <summary>Offers that show themselves when a player comes into the lobby.</summary>
public sealed class PopupListStoreTest : ServedTest
{
    private static readonly DateTimeOffset Night = new(2026, 12, 14, 23, 50, 0, TimeSpan.FromHours(9));

    /// <summary>
    /// True when there was nothing to show, false when offers were shown and closed.
    /// </summary>
    private readonly List<bool> answers = [];

    public PopupListStoreTest()
    {
        TimeControl.Sync(Night.ToUnixTimeMilliseconds());
        UserControl.Open(new() { objectID = 1 });
        PopupListStoreSamples.OpenTables();
    }

    /// <summary>The server tells for each code, in the order of the question, how many are left.</summary>
    private void Left(params short[] counts)
        => server.On("Store.isAvailablePopupStore",
            counts.Select(it => new AvailablePopupStore { count = it, endDate = Night.AddHours(5).ToUnixTimeMilliseconds() }).ToArray());

    private void Enter(AttendanceType type)
    {
        PopupListStoreAssist.Open(answers.Add, notice: true, isConnect: true, isEndAttendance: false, type);
        StepUntil(() => answers.Count > 0 || Popup.Focused is PopupListStorePopup);
        Step(30);
    }

    /// <summary>
    /// Inactive items are skipped, so only the offers on display count.
    /// </summary>
    private static string[] Shown =>
        [.. Popup.Focused!.Object.GetAllInChildren<StoreItem>().Where(static it => it.Object.ActiveInHierarchy).Select(static it => $"{it.Product.Code}")];

    [Fact]
    public void New_players_see_their_offers_first_and_what_was_sent_away_stays_away_for_the_day()
    {
        // The counts stand for the codes 1, 2 and 3; the last is sold out and must not show up.
        Left(1, 2, 0);
        Enter(AttendanceType.NEWBIE);
        Assert.Equal(["1"], Shown);
        // Sends offer 1 away for the day, and the next popup follows with offer 2. OnBack only
        // closes that one, so offer 2 is back on the second entry and offer 1 is not.
        Do("press todayCheckBox");
        StepUntil(static () => Popup.Focused is PopupListStorePopup);
        Step(30);
        Assert.Equal(["2"], Shown);
        Popup.Focused!.OnBack();
        StepUntil(() => answers.Count > 0);

        Enter(AttendanceType.NEWBIE);
        Assert.Equal(["2"], Shown);
        Assert.Equal([false], answers);
    }

    [Fact]
    public void An_offer_waits_until_something_was_met_often_enough_on_one_day()
    {
        // Needs two game overs on the result screen within one day.
        Storage<short, PopupStoreData>.Open([new() { code = 5, targetDevice = Channel.COMMON, printSight = (short)PopupStoreControl.PrintSight.RESULT,
            actionType = (short)PopupStoreControl.ActionType.GAME_OVER, actionCount = 2, dayCount = 1 }], static it => it.code);
        PopupListStoreControl.Open();
        Fail();
        // It is now 00:01, so the failure of the evening before no longer counts and the next one
        // is again the first.
        TimeControl.Sync(Night.AddMinutes(11).ToUnixTimeMilliseconds());
        Fail();
        // One failure is too few, so the flow is done at once, without a single step or question
        // to the server.
        Assert.True(PopupStoreControl.Show() is { IsDone: true, Answer: false });
        Fail();
        Left(1);
        Flow<bool> showing = PopupStoreControl.Show();
        StepUntil(static () => Popup.Focused is PopupListStorePopup { offers.Count: 1 });
        Popup.Focused!.OnBack();
        StepUntil(() => showing.IsDone);
        // Once the offer has been shown, a further failure does not bring it back.
        Fail();
        Assert.Empty(PopupStoreControl.GetDataList());

        static void Fail() => PopupStoreControl.Increase(PopupStoreControl.PrintSight.RESULT, PopupStoreControl.ActionType.GAME_OVER);
    }

    [Fact]
    public void A_present_goes_to_whom_the_server_knows_and_costs_its_price()
    {
        UserControl.FreeDiamond = 100;
        // Only the exact name is known here, so the gift to " Yuno" works because the space is
        // removed before the server is asked.
        server.On("Account.getUserDataWithNickname", static given => given[^1]?.ToString() == "Yuno" ? new User { objectID = 8, nickname = "Yuno" } : null);
        Flow<bool> gift = StoreSendAssist.Open(RhythmPointStoreControl.Data.Of(new() { code = 3, quantity = 500, price = 30 }));
        foreach (string name in new[] { "Nobody", " Yuno" })
        {
            StepUntil(static () => Popup.Focused is StoreSendPopup { IsOpened: true });
            Step(20);
            StoreSendPopup letter = (StoreSendPopup)Popup.Focused!;
            letter.InputString = name;
            letter.OnOk();
            StepUntil(static () => Popup.Focused is { IsOpened: true } and not StoreSendPopup && !LoadingIndicator.IsActive);
            // Writing the name costs nothing yet; the price is taken only after the next popup is
            // confirmed. For Nobody that popup leads back to the letter.
            Assert.Equal(100, UserControl.Diamond);
            Popup.Focused!.OnOk();
        }
        StepUntil(() =>
        {
            if (Popup.Focused is { IsOpened: true } told and not StoreSendPopup)
                told.OnOk();
            return gift.IsDone;
        });
        // 100 - 30 = 70 diamonds are left, and the request carries the product code 3 and the
        // receiver's objectID 8.
        Assert.Equal((true, 70, "[0,\"\",3,8,\"\"]"), (gift.Answer, UserControl.Diamond, server.Params("Store.buyRhythmPoint")));
    }

    [Fact]
    public void Midnight_renews_what_is_sold_by_the_day_and_nothing_is_shown_of_what_is_gone()
    {
        // Offer 1 is sold out, so the other two are shown together, unlike for a new player, who
        // gets them one after another.
        Left(0, 1, 1);
        Enter(AttendanceType.NONE);
        Assert.Equal(["2", "3"], Shown);
        // Set before the time moves, since the open popup asks again by itself after midnight. Of
        // the two counts only one is above zero, so one offer is left.
        Left(0, 3);
        TimeControl.Sync(Night.AddMinutes(11).ToUnixTimeMilliseconds());
        StepUntil(static () => Popup.Focused is PopupListStorePopup { offers.Count: 1 });
        Popup.Focused!.OnBack();
        StepUntil(() => answers.Count > 0);

        Left(0, 0);
        // The old answer would end the wait in Enter at once and stand beside the new one.
        answers.Clear();
        Enter(AttendanceType.NONE);
        Assert.Equal([true], answers);
    }
}
