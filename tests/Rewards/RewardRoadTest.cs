/*
 * Runs the popups that show received goods and checks what they credit. Most tests give a list of
 * goods to RewardRoad.Show, click through the popups with Confirm and then read the balances of
 * the static UserControl. A road reports its end through a callback that adds to answers, and that
 * entry is what stops Confirm. The last two tests fill ProvideControl directly, because its
 * merging of bonuses and cards is what they check.
 */
using Lumora.Tests.Views;

namespace Lumora.Tests.Rewards;

public sealed class RewardRoadTest : ViewsTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so this starts empty and Confirm cannot stop on
    /// another test's answer.
    /// </summary>
    private readonly List<bool> answers = [];

    public RewardRoadTest()
    {
        LocaleControl.Open();
        UserControl.Open(new() { objectID = 7 });
    }

    /// <summary>Confirms each popup until the road is over.</summary>
    /// <returns>How many there were.</returns>
    private int Confirm()
    {
        int popups = 0;
        while (answers.Count == 0)
        {
            // Waits for either outcome, since a road can end without opening another popup. A
            // popup counts only once it is open and its OK button is enabled.
            StepUntil(() => answers.Count > 0 || Popup.Focused is { IsOpened: true, BtnOkEnable: true });
            if (answers.Count > 0)
                break;
            popups++;
            Popup.Focused!.OnClick(Popup.Focused.btnOk!.Button!);
            // Moves on before looking again, as the popup just clicked could otherwise still match
            // and be counted twice.
            Step(2);
        }
        return popups;
    }

    private static RecentProvide Give(PaymentCategory item, int quantity, string tag = "", params object[] context) =>
        new() { tag = tag, item = item, quantity = quantity, context = context };

    [Fact]
    public void Nothing_given_is_over_at_once()
    {
        RewardRoad.Show(null, answers.Add);
        RewardRoad.Show([Give(PaymentCategory.MEMBERSHIP, 1)], answers.Add);
        // No step has run, so both callbacks came from within Show. A membership alone counts as
        // nothing to show.
        Assert.Equal([false, false], answers);
    }

    [Fact]
    public void Currencies_come_together_and_are_credited_when_their_popup_closes()
    {
        RewardRoad.Show([Give(PaymentCategory.DIAMOND, 100), Give(PaymentCategory.FREE_DIAMOND, 50), Give(PaymentCategory.FREE_MIC, 3),
            Give(PaymentCategory.THEME_CHANGER, 2)], answers.Add);
        Step(5);
        // The popup is up after five steps, but nothing is credited before it is confirmed.
        Assert.Equal(0, UserControl.Diamond);
        Assert.Equal(["150", "2", "3"], World.All<GoodsView>().Select(static it => it.amount.Value));
        Assert.Equal(1, Confirm());
        Assert.Equal((100, 50, 3, 2, false), (UserControl.PaidDiamond, UserControl.FreeDiamond, UserControl.FreeMic, UserControl.ThemeChanger, answers[0]));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_road_takes_only_what_has_its_tag()
    {
        RewardRoad.Show([Give(PaymentCategory.FREE_DIAMOND, 5, "arenaReward"), Give(PaymentCategory.FREE_DIAMOND, 100, "other")], answers.Add,
            tag: "arenaReward");
        Confirm();
        Assert.Equal(5, UserControl.Diamond);
    }

    [Fact]
    public void Another_road_does_not_take_anything_from_the_first()
    {
        RewardRoad.Show([Give(PaymentCategory.FREE_DIAMOND, 5), Give(PaymentCategory.FREE_HEADPHONE, 5)], answers.Add);
        Step(2);
        // This road has no callback, so Confirm stops only on the first road's answer. Both popups
        // must be confirmed by then, which gives 5 + 1 = 6 diamonds.
        RewardRoad.Show([Give(PaymentCategory.FREE_DIAMOND, 1)]);
        Assert.Equal(2, Confirm());
        Assert.Equal((6, 5), (UserControl.Diamond, UserControl.Headphone));
    }

    [Fact]
    public void A_detail_that_cannot_be_read_costs_no_more_than_itself()
    {
        // The profile's context is not a readable record and the select card has none at all.
        // Neither brings a popup of its own or holds up the 5 diamonds.
        RewardRoad.Show([Give(PaymentCategory.PROFILE, 1, "", "no record"), Give(PaymentCategory.EVENT_SELECT_CARD, 1), Give(PaymentCategory.FREE_DIAMOND, 5)],
            answers.Add);
        Assert.Equal(1, Confirm());
        Assert.Equal(5, UserControl.Diamond);
    }

    [Fact]
    public void What_was_owned_already_is_named_at_the_end_and_becomes_diamonds()
    {
        // The duplicates are static state that the road has to use up: afterwards the list is
        // empty and the quantity 0, so a later road does not name them again.
        ProvideControl.DuplicateProfileCodes.Add(3);
        RewardRoad.Show([Give(PaymentCategory.FREE_DIAMOND, 30, "duplicateItemReward"), Give(PaymentCategory.FREE_RHYTHM_POINT, 10, "mail")], answers.Add);
        Assert.Equal(3, Confirm());
        Assert.Equal((30, 10, 0), (UserControl.Diamond, UserControl.RhythmPoint, ProvideControl.DuplicateRewardQuantity));
        Assert.Empty(ProvideControl.DuplicateProfileCodes);
    }

    [Fact]
    public void The_bonuses_of_a_play_are_shown_and_credited_with_its_rhythm_points()
    {
        List<ProvideControl.Data>? given = ProvideControl.CreateList(
        [
            Give(PaymentCategory.FREE_RHYTHM_POINT, 1200, "clearReward"),
            Give(PaymentCategory.FREE_RHYTHM_POINT, 300, "burningTime"),
            Give(PaymentCategory.FREE_RHYTHM_POINT, 100, "leagueBonus"),
        ]);
        // Empties what earlier tests may have left in the static control. The list in given is
        // made before this and is still usable after it.
        ProvideControl.Clear();
        foreach (string tag in (string[])["clearReward", "burningTime", "combackBonus", "leagueBonus"])
            ProvideControl.AddRewards(given, tag);
        // Returns the bonus found under the first tag. For combackBonus, which has no entry in the
        // list, that is 0.
        Assert.Equal(300, ProvideControl.AddResultRhythmPoint("burningTime", "clearReward"));
        Assert.Equal(0, ProvideControl.AddResultRhythmPoint("combackBonus", "clearReward"));
        Assert.Equal(100, ProvideControl.AddResultRhythmPoint("leagueBonus", "clearReward"));
        ProvideControl.Open(new ProvideControl.Param { type = ProvideControl.TYPE.Rhythm }, answers.Add, "clearReward");
        StepUntil(static () => World.First<RewardView>() is not null && Popup.Focused!.BtnOkEnable);
        // The bonus of the league stands on its own line.
        Assert.Equal(1500, Popup.Focused!.Object.GetInChildren<RollingNumber>()!.Value);
        Assert.Equal(1, Confirm());
        // Everything is credited, 1200 + 300 + 100, though the rolling number stopped at 1500.
        Assert.Equal(1600, UserControl.RhythmPoint);
    }

    [Theory]
    [InlineData(PaymentCategory.CARD_PACK_NORMAL, 1, "Normal1")]
    [InlineData(PaymentCategory.LIMITED_CARD_PACK_PREMIUM_5, 5, "Premium5")]
    [InlineData(PaymentCategory.CARD_PACK_YEAR_2019, 10, "Year2019")]
    [InlineData(PaymentCategory.SELECT_CARD_SELECTED, 1, "Card_1_S")]
    public void Cards_without_a_pack_to_open_are_shown_together(PaymentCategory kind, int count, string name)
    {
        Card[] cards = [.. Enumerable.Range(1, count).Select(static id => new Card { objectID = id, cardID = 9, grade = CardGrade.S })];
        RecentProvide pack = Give(kind, count, "", [.. cards]);
        // The same pack goes in twice. With 5 cards the popup data lists 10, but the inventory
        // holds 5, because the object IDs repeat.
        ProvideControl.AddRewards(ProvideControl.CreateList([pack, pack]), "");
        ProvideControl.Provide given = ProvideControl.FindProvide("all")!;
        // Which of the four lists is filled depends on the category. Joining them lets one check
        // prove that both packs became a single entry.
        ProvideControl.CardRaw shown = Assert.Single((IEnumerable<ProvideControl.CardRaw>)[.. given.CardPack, .. given.NormalCardSheet,
            .. given.PremiumCardSheet, .. given.SpecialCardSheet]);
        Assert.Equal((name, 2 * count, true), (shown.CardRawProductName, shown.CardItems.Length, shown.CardItems[0].IsNew));
        Assert.Equal(count, InventoryControl.CardMapCount);
    }
}
