using Lumora.Tests.Net;
using CardItem = Lumora.InventoryControl.CardItem;
using EVENT = Lumora.InvenSortView.EVENT;
using STATE = Lumora.InventoryScene.STATE;

namespace Lumora.Tests.Cards;

public sealed class InventoryTest : CardsTest
{
    /// <summary>
    /// Limited is the code of SetY, so that set becomes a limited one for these tests.
    /// </summary>
    private const int Charm = 1, Limited = 12;

    private readonly StandInServer server = new();
    private readonly InventoryScene scene = new();
    private InventoryView view = null!;

    public InventoryTest()
    {
        Storage<int, ThemeData>.Find(Limited)!.limitedType = 1;
        Storage<int, CardData>.AddArray([new() { code32 = Charm, material = 1 }], static it => it.code32);
        // Both controls are opened a second time, because the base constructor opened them before
        // these rows were changed.
        ThemeControl.Open();
        CardControl.Open();
        LocaleControl.Open();
        ApiExceptControl.Open();
    }

    public override void Dispose()
    {
        // The scene goes first, while the server and the world that it uses are still there.
        scene.Close();
        server.Dispose();
        base.Dispose();
    }

    private static Card Make(long id, int member, CardGrade grade = CardGrade.C, short level = 1, bool isEquip = false, bool isLock = false, int set = SetX) =>
        new() { objectID = id, cardID = CodeOf(set, member), grade = grade, level = level, score = 10 * (int)grade + level, isEquip = isEquip,
            isLock = isLock };

    private void Open(params Card[] cards)
    {
        InventoryControl.Open(cards);
        Show();
    }

    private void Show()
    {
        view = Layouts.Create("Scenes/InventoryScene", null)!.Get<InventoryView>()!;
        scene.Open(null, view);
        Step(2);
    }

    /// <summary>
    /// Cells are read as a player sees them, from the top row down and from left to right, whatever
    /// their order among the children. Hidden cells are left out.
    /// </summary>
    private string Listed => string.Join(' ', view.cardView.list.Content!.Children.Where(static it => it.Object.ActiveSelf)
        .OrderBy(static it => (-it.LocalPosition.Y, it.LocalPosition.X)).Select(static it => it.Object.Get<InvenCardCellView>()!.Item!.ObjectID));

    private static CardItem Card(long id) => InventoryControl.FindToCardItem(id)!;

    /// <summary>
    /// Charms 6 and 7 stand last unless Material brings them to the front, and Lock moves card 3
    /// ahead of the other cards but not of the charms. Within a grade the level decides, so 2 comes
    /// before 4 from low to high and after it from high to low.
    /// </summary>
    [Theory]
    [InlineData("2 4 5 3 1 6 7", EVENT.LowGrade)]
    [InlineData("1 3 5 4 2 6 7", EVENT.HighGrade)]
    [InlineData("5 4 3 2 1 7 6", EVENT.Newest)]
    [InlineData("6 7 2 4 5 3 1", EVENT.LowGrade, EVENT.Material)]
    [InlineData("3 1 5 4 2 6 7", EVENT.HighGrade, EVENT.Lock)]
    [InlineData("7 6 3 5 4 2 1", EVENT.Newest, EVENT.Material, EVENT.Lock)]
    public void Cards_stand_in_the_order_that_was_chosen(string order, params EVENT[] presses)
    {
        Open(Make(1, 0, CardGrade.S), Make(2, 1), Make(3, 2, CardGrade.A, isLock: true), Make(4, 3, level: 2), Make(5, 4, CardGrade.B),
            new() { objectID = 6, cardID = Charm }, new() { objectID = 7, cardID = Charm });
        foreach (EVENT press in presses)
            view.sortView.DoEvent(press, null);
        Assert.Equal(order, Listed);
    }

    [Fact]
    public void A_card_takes_the_place_of_the_one_that_it_is_compared_with()
    {
        Open(Make(1, 0, isEquip: true), Make(2, 0, CardGrade.S), Make(3, 1));
        view.groupView.DoEvent(InvenGroupView.EVENT.Item, 0);
        // Card 1 is not listed because it is equipped, and card 3 belongs to another member.
        Assert.Equal(((int)STATE.Main, "2"), (scene.State, Listed));
        Click(view.cardView.list.CellAt(0)!.Node);
        Step();
        Assert.Equal((int)STATE.Equip, scene.State);

        server.Fail("CardInventory.equip", ResponseCode.NOT_AVAILABLE_CARD);
        view.equipView.DoEvent(InvenCardEquipView.EVENT.Equip, null);
        StepUntil(static () => Popup.Focused.IsAlive());
        Popup.Focused!.OnOk();
        // After the refusal both cards and the screen are as before, so the player can try again.
        Assert.Equal((true, false, (int)STATE.Equip), (Card(1).IsEquip, Card(2).IsEquip, scene.State));

        Step(30);
        view.equipView.DoEvent(InvenCardEquipView.EVENT.Equip, null);
        StepUntil(static () => Card(2).IsEquip);
        // It is still on its way into the deck.
        Step(5);
        // The card counts as equipped before its animation ends. A click in that time must not
        // open the upgrade, or the scene would be in two states at once.
        Click(view.equipView.upgrade.Node);
        Assert.Equal((int)STATE.Equip, scene.State);
        StepUntil(() => scene.State == (int)STATE.Main);
        // The cards have changed places, so now the old one is in the list.
        Assert.Equal((false, true, "1"), (Card(1).IsEquip, Card(2).IsEquip, Listed));
        scene.OnBack();
        Assert.Equal((int)STATE.Default, scene.State);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Cards_that_come_into_the_deck_during_an_upgrade_are_there_after_it()
    {
        Open(Make(1, 0, isEquip: true), Make(2, 0), Make(3, 1), Make(4, 0, CardGrade.S), Make(5, 1, CardGrade.S));
        view.groupView.DoEvent(InvenGroupView.EVENT.Item, 0);
        Click(view.cardView.list.Content!.Children.Select(static it => it.Object.Get<InvenCardCellView>()!).First(static it => it.Item?.ObjectID == 2).Node);
        Step();
        Click(view.equipView.upgrade.Node);
        Step();
        // Both members' cards are replaced behind the open upgrade screen, which must neither
        // close nor keep the old deck.
        InventoryControl.AutoEquipCard([Card(4), Card(5)], null);
        StepUntil(static () => Card(4).IsEquip);
        Step(2);
        Assert.Equal((int)STATE.Intensify, scene.State);
        scene.OnBack();
        Assert.Equal(((int)STATE.Equip, CardGrade.S), (scene.State, InventoryControl.GetEquippedCard(Card(4).Card!.ArtistCode)!.Grade));
        scene.OnBack();
        // Card 4 is the equipped one now, so the list shows the other two of this member.
        Assert.Equal(((int)STATE.Main, "1 2"), (scene.State, Listed));

        // Nothing of it is left for the upgrade of another member's card.
        view.groupView.DoEvent(InvenGroupView.EVENT.Item, 1);
        Click(view.mainView.upgrade.Node);
        Step();
        scene.OnBack();
        // Going back must lead to the second member. A selection left over from the first upgrade
        // would show in the state or in the name.
        Assert.Equal(((int)STATE.Main, Card(5).Card!.Artist!.Name), (scene.State, view.selectView.artistName.Value));
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_plays_is_locked_or_limited_is_not_sold_with_the_others()
    {
        Open([Make(1, 0, isEquip: true), Make(2, 1, isLock: true), Make(3, 2, set: Limited), Make(4, 3, level: 2), Make(5, 4, CardGrade.A),
            new() { objectID = 6, cardID = Charm }, .. Enumerable.Range(10, 120).Select(static id => Make(id, id % Members, CardGrade.B))]);
        // With the choice left as it opens no request goes out, though cards 1 to 4 are of grade
        // C: they are equipped, locked, limited or at level 2.
        Sell(static _ => { });
        Assert.Null(Sold);
        Sell(static choice => choice.gradeToggle.ChosenIndex = 1);
        // One sale takes 100 cards at most, ordered by member. Each member has 24 of the 120, so
        // the first four give 96 and the last adds 14, 19, 24 and 29.
        Assert.Equal(Json.Write(Enumerable.Range(10, 120).OrderBy(static id => id % Members).Take(100)), Sold);
        StepUntil(static () => InventoryControl.CardMapCount < 100);
        // Of 126 cards 26 are left, and a B card brings 200.
        Assert.Equal((26, 100 * 200), (InventoryControl.CardMapCount, UserControl.RhythmPoint));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(false, false, STATE.Main)]
    [InlineData(true, false, STATE.Equip)]
    [InlineData(false, true, STATE.Intensify)]
    public void Whoever_comes_back_from_a_card_goes_on_where_he_was(bool wasComparing, bool wasUpgrading, STATE state)
    {
        // The cards must exist before the fields below can point at them, and Show comes last
        // because the scene reads the fields when it opens.
        InventoryControl.Open([Make(1, 0, isEquip: true), Make(2, 0, CardGrade.S), Make(3, 1)]);
        (InventoryControl.InventoryLastOpenCard, InventoryControl.selectedCardItem, InventoryControl.equippedCardItem) =
            (Card(1), Card(1), wasComparing ? Card(2) : null);
        (InventoryControl.selectedArtistData, InventoryControl.materialCardItemList) = (Card(1).Card!.Artist, [Card(3)]);
        (InventoryControl.IsEquip, InventoryControl.IsIntensify) = (wasComparing, wasUpgrading);
        Show();
        Assert.Equal(((int)state, wasUpgrading), (scene.State, Card(3).IsMaterial));
        // The remembered card is used up by the return, so that the next visit starts in the usual
        // way.
        Assert.Null(InventoryControl.InventoryLastOpenCard);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Card 3 has the higher grade and is chosen when it can rise. At level 5, locked or of grade R
    /// it cannot, so card 2 takes its turn. Card 1 is better than card 2 but is not in the deck, so
    /// it is passed over.
    /// </summary>
    [Theory]
    [InlineData("3", CardGrade.B, 1, false)]
    [InlineData("2", CardGrade.B, 5, false)]
    [InlineData("2", CardGrade.B, 1, true)]
    [InlineData("2", CardGrade.R, 1, false)]
    public void Whoever_is_sent_to_upgrade_a_card_finds_one_that_can_be(string chosen, CardGrade grade, short level, bool isLock)
    {
        InventoryControl.Open([Make(1, 0, CardGrade.S), Make(2, 1, isEquip: true), Make(3, 2, grade, level, isEquip: true, isLock)]);
        InventoryControl.IsUpgradeWanted = true;
        Show();
        Assert.Equal(((int)STATE.Intensify, Card(long.Parse(chosen)).Card!.Artist!.Name), (scene.State, view.selectView.artistName.Value));
        scene.OnBack();
        scene.OnBack();
        Assert.Equal((int)STATE.Default, scene.State);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The last parameter of the call holds the object IDs as text. Null means that no sale was
    /// sent.
    /// </summary>
    private string? Sold => server.Calls.Contains("CardInventory.sells") ? Json.Read<object[]>(server.Params("CardInventory.sells"))![^1].ToString() : null;

    /// <summary>Says yes to all that is asked.</summary>
    private void Sell(Action<CardSellBundlePopup> choose)
    {
        view.DoEvent(InventoryView.EVENT.SellBundle, null);
        Step(30);
        choose((CardSellBundlePopup)Popup.Focused!);
        // Confirming may bring up further popups, so up to three are accepted, and the loop ends
        // early when none has the focus.
        for (int popup = 0; popup < 3 && Popup.Focused is { } asked && asked.IsAlive(); popup++)
        {
            asked.OnOk();
            // The request has to be answered before the next popup can be expected.
            StepUntil(static () => !LoadingIndicator.IsActive);
            Step(30);
        }
    }
}
