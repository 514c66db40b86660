/*
 * Covers the upgrade of a card by using up others: the offer with its chance, price and best
 * outcome, the recommended materials, and the popup that carries it out. The constructor replaces
 * the tables by small ones with round numbers, from which the expected figures can be worked out
 * by hand. Card and Materials build cards from short names, and Ask opens the popup with a
 * callback standing for the server's reply. Tables and percentages are static, so they must be set
 * before an offer is made.
 */
using Lumora.Tests.Views;
using CHANCE = Lumora.IntensifyOffer.CHANCE;

namespace Lumora.Tests.Cards;

public sealed class UpgradeTest : ViewsTest
{
    private const int Charm = 1, SureCharm = 2;

    public UpgradeTest()
    {
        SampleCards.Open(60);
        // Adds two charms to the sample cards: one of 25 percent, and one whose 10_000 counts as
        // no more than a sure success.
        Storage<int, CardData>.Open([.. Storage<int, CardData>.Values, new() { code32 = Charm, material = 1, intensifyPercentage = 25 },
            new() { code32 = SureCharm, material = 1, intensifyPercentage = 10_000 }], static it => it.code32);
        CardControl.Open();
        // Row i allows scores from 10 * i to 10 * i + 5 and energy of exactly i, so an expected
        // score tells which row was used: 205 is the top of row 20.
        Storage<short, CardBalanceData>.Open([.. Enumerable.Range(0, 119).Select(static i => new CardBalanceData { code = (short)i, minScore = (short)(10 * i),
            maxScore = (short)(10 * i + 5), minEnergy = (short)i, maxEnergy = (short)i })], static it => it.code);
        // C1 and B1 are the chances a level 1 material of that grade gives. Row 0 serves a C card
        // of level 1, row 5 a B card of level 1.
        CardIntensifyData row = Json.Read<CardIntensifyData>("""{"code":0,"C1":30,"C1Price":1000,"B1":90,"B1Price":1001}""")!;
        CardIntensifyData ofGradeB = Json.Read<CardIntensifyData>("""{"code":5,"C1":10,"B1":60}""")!;
        Storage<short, CardIntensifyData>.Open([row, ofGradeB], static it => it.code);
        CardIntensifyControl.Open();
        (InventoryControl.Intensify_Percent_1, InventoryControl.Intensify_Percent_2, InventoryControl.Intensify_Percent_3) = (20, 45, 70);
    }

    public override void Dispose()
    {
        // The percentages are static and would otherwise reach into the tests that run later.
        InventoryControl.Intensify_Percent_1 = InventoryControl.Intensify_Percent_2 = InventoryControl.Intensify_Percent_3 = 0;
        base.Dispose();
    }

    /// <summary>
    /// Code 0 stands for the first card of the map. The objectID follows from the code alone, so
    /// cards of one code share it, and comparisons go by CardID and Grade instead.
    /// </summary>
    private static InventoryControl.CardItem Card(CardGrade grade, short level, int code = 0) =>
        new(new Card { objectID = 1000 + code, cardID = code == 0 ? CardControl.Map.Keys.First() : code, grade = grade, level = level, score = 3, energy = 2 });

    /// <summary>
    /// Turns names parted by spaces into level 1 cards. An empty text gives no cards, and a name
    /// that is neither a charm nor a grade makes Enum.Parse throw.
    /// </summary>
    private static InventoryControl.CardItem[] Materials(string names) =>
        [.. names.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static name => name switch
        {
            "charm" => Card(CardGrade.C, 1, Charm),
            "sure" => Card(CardGrade.C, 1, SureCharm),
            _ => Card(Enum.Parse<CardGrade>(name), 1),
        })];

    /// <summary>
    /// The chance is rated by the mean of the single chances against 20, 45 and 70: "sure C" is
    /// (100 + 30) / 2 = 65, Fair, while "sure C C C C" is 220 / 5 = 44, just Low. An event of 200
    /// doubles the 30 of a C to 60 but leaves charms at 25. Discounts cut the sum: 2001 less 33
    /// percent is 1340, rounded down. Charms cost nothing, and five sure ones still stop at level
    /// 5.
    /// </summary>
    [Theory]
    [InlineData("", 1, 1, CHANCE.None, 0, 1)]
    [InlineData("C", 1, 1, CHANCE.Low, 1000, 2)]
    [InlineData("C", 200, 30, CHANCE.Fair, 700, 2)]
    [InlineData("C B", 1, 33, CHANCE.Fair, 1340, 3)]
    [InlineData("charm charm", 200, 1, CHANCE.Low, 0, 3)]
    [InlineData("sure sure sure sure sure", 1, 1, CHANCE.Certain, 0, 5)]
    [InlineData("sure C", 1, 1, CHANCE.Fair, 1000, 3)]
    [InlineData("sure C C C C", 1, 1, CHANCE.Low, 4000, 5)]
    public void A_player_is_told_chance_price_and_what_may_come_of_it(string materials, double probability, double discount, CHANCE chance, int price,
        int level)
    {
        IntensifyOffer offer = new(Card(CardGrade.C, 1), Materials(materials), new(probability, discount));
        Assert.Equal((chance, price, level), (offer.Chance, offer.Price, offer.Best!.Level));
    }

    /// <summary>
    /// Charms are free, so they are all that 0 points can buy. With 2500 points two Cs at 1000 fit
    /// and a third does not; the charms then fill up, the surer one first. At most five are taken,
    /// and no card of a higher grade than the target.
    /// </summary>
    [Theory]
    [InlineData(0, "C C charm sure B", false, "sure charm")]
    [InlineData(2500, "C C C charm sure", false, "C C sure charm")]
    [InlineData(2500, "C charm sure", true, "sure charm C")]
    [InlineData(9000, "C C C C C C B", false, "C C C C C")]
    [InlineData(9000, "B A charm", false, "charm")]
    [InlineData(9000, "C C C C C A B B", false, "B B", CardGrade.B)]
    public void What_is_recommended_can_be_paid_and_helps_and_is_no_better_card(int points, string choice, bool areCharmsFirst, string recommended,
        CardGrade grade = CardGrade.C)
    {
        UserControl.Open(new() { rhythmPoint = points });
        List<InventoryControl.CardItem> used = IntensifyOffer.Recommend(Card(grade, 1), Materials(choice), 5, UpgradeEvent.None, areCharmsFirst);
        // Closed ahead of the assertion, so that a failed comparison leaves no account open.
        UserControl.Close();
        Assert.Equal(Materials(recommended).Select(static it => (it.CardID, it.Grade)), used.Select(static it => (it.CardID, it.Grade)));
    }

    /// <summary>
    /// Below level 5 the other card is used only if it scores no more than the card itself (50) and
    /// no more than the one in the deck: 51 fails the first rule, a deck score of 49 the second. At
    /// level 5, where the grade rises, neither holds it back.
    /// </summary>
    [Theory]
    [InlineData(50, 60, 1, true)]
    [InlineData(51, 60, 1, false)]
    [InlineData(50, 49, 1, false)]
    [InlineData(51, 49, 5, true)]
    public void Only_for_the_next_grade_a_stronger_card_is_used_up_or_one_that_the_deck_could_have(int score, int inDeck, short level, bool isUsed)
    {
        InventoryControl.CardItem card = Card(CardGrade.B, level), other = Card(CardGrade.B, level);
        (card.Score, other.Score, InventoryControl.GetEquippedCard(other.Card!.ArtistCode)!.Score) = (50, score, inDeck);
        // Equal energy leaves the score as the only difference from the card in the deck.
        InventoryControl.GetEquippedCard(other.Card.ArtistCode)!.Energy = other.Energy;
        Assert.Equal(isUsed, IntensifyOffer.IsWorthIt(card, other, UpgradeEvent.None));
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 3)]
    public void An_artist_whose_place_in_the_deck_is_empty_keeps_one_card(bool isPlaceTaken, int used)
    {
        // Needs an artist with at least four cards: three to offer and one that may sit in the
        // deck.
        CardControl.Data[] others = [.. CardControl.Map.Values.GroupBy(static it => it.ArtistCode).First(static it => it.Count() > 3)];
        // The upgraded card must be of another artist, or it would itself count among the cards of
        // the one under test.
        int upgraded = CardControl.Map.Values.First(it => it.Artist is not null && it.ArtistCode != others[0].ArtistCode).Code;
        UserControl.Open(new() { rhythmPoint = 9000 });
        // All are alike.
        InventoryControl.Open(others.Take(isPlaceTaken ? 4 : 3).Select(static it => it.Code).Prepend(upgraded).Select((code, i) =>
            new Card { objectID = i, cardID = code, grade = CardGrade.C, level = 1, isEquip = i == 4 }));
        // Object 0 is the card to upgrade and object 4, if present, the equipped one; both are
        // left out, so the choice is three cards either way. With the place empty one of them is
        // kept and two are used.
        List<InventoryControl.CardItem> choice = [.. InventoryControl.CardMap.Values.Where(static it => it is { ObjectID: > 0, IsEquip: false })];
        Assert.Equal(used, IntensifyOffer.Recommend(InventoryControl.CardMap[0], choice, 5, UpgradeEvent.None, areCharmsFirst: false).Count);
        UserControl.Close();
    }

    [Fact]
    public void At_the_highest_level_the_grade_rises_for_certain()
    {
        IntensifyOffer offer = new(Card(CardGrade.S, 5), [Card(CardGrade.S, 5)], UpgradeEvent.None);
        // The new card starts over at level 1 of the next grade, and its best score is the upper
        // bound of its balance row, not the old score plus something.
        Assert.Equal((CHANCE.Certain, CardGrade.R, 1, 205), (offer.Chance, offer.Best!.Grade, offer.Best.Level, offer.Best.Score));
        // R has no grade above it, so even at level 5 nothing rises.
        Assert.False(new IntensifyOffer(Card(CardGrade.R, 5), [Card(CardGrade.C, 1)], UpgradeEvent.None).IsGradeUp);
    }

    [Fact]
    public void One_press_shows_what_became_of_every_card()
    {
        InventoryControl.CardItem card = Card(CardGrade.C, 3);
        PopupAnswer answer = Ask(card, "C C C", done =>
        {
            // The card is changed before the callback reports, as the popup shows the gain from
            // old to new: score 3 to 40 is +37, and two successes lift level 3 to 5.
            card.SetAccount(new() { objectID = card.ObjectID, cardID = card.CardID, grade = CardGrade.C, level = 5, score = 40, energy = 9 });
            done(GameControl.Succeeded, [CardIntensify.Success, CardIntensify.Failure, CardIntensify.Success]);
        });
        // Escape must not end the popup: the results of the single cards, the sum of two in three
        // and the final button are still waited for after it.
        Do("""
            press "強化"
            key Escape
            wait text "1枚目"
            wait text "32"
            wait text "3枚目"
            wait text "3枚中2枚が成功"
            wait text "強化成功！"
            wait text "+37"
            press "確認"
            """);
        StepUntil(() => answer.IsDone);
        Assert.True(answer.IsOk);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(101, 106)]
    [InlineData(109, 111)]
    [InlineData(95, 101)]
    public void A_bar_shows_what_a_value_has_gained(int before, int after)
    {
        // The callback does nothing, for only the gauge inside the opened popup matters here.
        Ask(Card(CardGrade.C, 1), "C", static _ => { });
        Step(60);
        CardStatGaugeView gauge = World.First<CardStatGaugeView>()!;
        gauge.ApplyGauge(after, after - before);
        Step(60);
        // The first child of the bar's parent reaches to the new value, the bar itself to the old
        // one; their difference is the part gained.
        float risen = ((CanvasNode)gauge.bar.Parent!.Children[0]).AnchorMax.X, gained = risen - gauge.bar.AnchorMax.X;
        Assert.Equal((float)after / before, risen / gauge.bar.AnchorMax.X, 0.02f);
        // The ratio alone would not do: 111 / 109 is 1.018, which lies within 0.02 of no gain at
        // all. So the gained part must also have a width of its own.
        Assert.InRange(gained, 0.01f, 0.05f);
    }

    [Fact]
    public void A_refusal_is_explained_and_ends_it()
    {
        // A refusal comes with null instead of results, so the popup must not read them.
        PopupAnswer answer = Ask(Card(CardGrade.C, 1), "C", static done => done(ResponseCode.NOT_ENOUGH_RHYTHM_POINT, null));
        Do("""
            press "強化"
            wait popup Popup_Notice_1Btn
            press "確認"
            """);
        StepUntil(() => answer.IsDone);
        Assert.False(answer.IsOk);
    }

    [Fact]
    public void Nothing_begins_without_points_or_material()
    {
        // One C costs 1000, more than there is to spend here, so a notice comes first and the flow
        // ends only when it is confirmed.
        Flow<IntensifyAssist.RESULT> poor = IntensifyAssist.Open(new(Card(CardGrade.C, 1), Materials("C"), UpgradeEvent.None));
        Do("""
            wait popup Popup_Notice_1Btn
            press "確認"
            """);
        StepUntil(() => poor.IsDone);
        Assert.Equal(IntensifyAssist.RESULT.NotEnough, poor.Answer);
        Flow<IntensifyAssist.RESULT> empty = IntensifyAssist.Open(new(Card(CardGrade.C, 1), [], UpgradeEvent.None));
        // Without material the flow is done at once, with no frame stepped and no popup to press.
        Assert.Equal((true, IntensifyAssist.RESULT.None), (empty.IsDone, empty.Answer));
    }

    private static PopupAnswer Ask(InventoryControl.CardItem card, string materials, Action<InventoryControl.IntensifyCallback> upgrade) =>
        ViewControl.Ask("Custom/Popup_Card_Intensify",
            new CardIntensifyPopup.Params { offer = new(card, Materials(materials), UpgradeEvent.None), onEventTry = upgrade });
}
