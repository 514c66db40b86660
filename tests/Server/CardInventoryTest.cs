/*
 * Tries what a player can do with owned cards: equip, lock, sell, raise, upgrade and exchange
 * them. Give puts a card among the owned ones and returns the same object, so a test sees later
 * changes on the card it holds. Prices and chances depend on the event of the day, which is why
 * two tests begin again on a day of their own. Inventory and Owned read the present call and so
 * follow such a new beginning.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public sealed class CardInventoryTest : CallTest
{
    /// <summary>
    /// Yuno and YunoToo are one artist in two sets, Mio is another artist of the first set. Charm
    /// and Sure serve as cards that are not played with: the first is refused when equipped, the
    /// second is spent as material.
    /// </summary>
    private const int Yuno = 180200, YunoToo = 180300, Mio = 180201, Charm = 1, Sure = 3;

    public CardInventoryTest() => Begin("2026-12-23");

    private Server.Calls.CardInventory Inventory => new(call);

    private List<Card> Owned => call.Player.Cards.Owned;

    private Card Give(int code, CardGrade grade = CardGrade.C, short level = 1)
    {
        // Make only builds the card; the grant puts it into the player's hands, and only then can
        // the calls find it by its objectID.
        Card card = new CardPacks(call).Make(code, grade, level);
        new Grants(call).GiveCards("", PaymentCategory.CARD_PACK_NORMAL, [card]);
        return card;
    }

    private static int Refused(Action act) => Assert.Throws<Refusal>(act).Code;

    [Fact]
    public void An_artist_plays_with_one_card()
    {
        Card first = Give(Yuno), second = Give(YunoToo), other = Give(Mio), charm = Give(Charm);
        Inventory.multiEquip([first.objectID, other.objectID]);
        // Equipping the second card of an artist takes the first one off instead of being refused;
        // the card of the other artist stays on.
        Inventory.equip(second.objectID);
        Assert.Equal([false, true, true], [first.isEquip, second.isEquip, other.isEquip]);
        Assert.Equal(ResponseCode.NOT_AVAILABLE_CARD, Refused(() => Inventory.equip(charm.objectID)));
        // An empty list is accepted and leaves what is equipped alone, so there are still two
        // cards to take off.
        Inventory.multiEquip([]);
        Inventory.multiUnequip([second.objectID, other.objectID]);
        Assert.DoesNotContain(Owned, static card => card.isEquip);
    }

    [Fact]
    public void What_plays_is_locked_or_leads_stays()
    {
        Card equipped = Give(Yuno), locked = Give(YunoToo), leader = Give(Mio), free = Give(Mio, CardGrade.S);
        Inventory.equip(equipped.objectID);
        Inventory.@lock(locked.objectID, true);
        // The leader is known by the card named in the account, not by a mark on the card itself.
        call.Player.Account.Info.repCardInfo = new() { cardObejctID = leader.objectID };
        foreach (Card card in new[] { equipped, locked, leader })
        {
            Assert.Equal(ResponseCode.NOT_AVAILABLE_CARD, Refused(() => Inventory.sell(card.objectID)));
            Assert.Equal(ResponseCode.NOT_AVAILABLE_CARD, Refused(() => Inventory.intensify(free.objectID, [card.objectID], 1, 1)));
        }
        // The same number twice sells one card and pays for one: of four cards three are left.
        Inventory.sells([free.objectID, free.objectID]);
        Assert.Equal((3, 3000), (Owned.Count, call.Player.Me.freeRhythmPoint));
    }

    [Fact]
    public void A_card_rises_until_its_highest_level_and_leaves_the_rest()
    {
        Card card = Give(Yuno, CardGrade.B, 3);
        Card[] charms = [.. Enumerable.Range(0, 4).Select(_ => Give(Sure))];
        HashSet<long> ids = [.. charms.Select(static it => it.objectID)];
        // The rates the game sends must be those in force. No event runs on this day, so only 1
        // and 1 are accepted and 200 is refused before a charm is spent.
        Assert.Equal(ResponseCode.UPGRADES_CHANGED, Refused(() => Inventory.intensify(card.objectID, ids, 200, 1)));
        CardIntensify result = Inventory.intensify(card.objectID, ids, 1, 1);
        // Grade B ends at level 5. From 3 that takes two charms of the four, so two results come
        // back and the card and two charms remain. No dice are set here: this material has to
        // succeed by itself.
        Assert.Equal([CardIntensify.Success, CardIntensify.Success], result.intensifyResult!);
        Assert.Equal((5, 3), (card.level, Owned.Count));
        Assert.InRange(card.score, 46, 50);

        Card like = Give(YunoToo, CardGrade.B, 5), unlike = Give(Mio, CardGrade.B, 5);
        call.Player.Me.freeRhythmPoint = 10_000;
        Assert.Equal(ResponseCode.NOT_AVAILABLE_CARD, Refused(() => Inventory.upgrade(card.objectID, unlike.objectID, 1)));
        // Both cards are B at level 5 and of one artist. The first becomes A and starts again at
        // level 1, the other is used up, and 600 of the 10,000 points are paid.
        Inventory.upgrade(card.objectID, like.objectID, 1);
        Assert.Equal((CardGrade.A, 1, 9400), (card.grade, card.level, call.Player.Me.freeRhythmPoint));
        Assert.DoesNotContain(like, Owned);
    }

    [Fact]
    public void An_event_counts_for_whoever_has_been_told_of_it()
    {
        Begin("2026-12-21T12:00");
        UpgradeEvent running = new Server.Calls.Promotion(call).getGMEventInfo(0).Upgrades;
        Assert.NotEqual(UpgradeEvent.None, running);
        Card card = Give(Yuno), material = Give(Mio);
        call.Player.Me.freeRhythmPoint = 1000;
        // While an event runs the ordinary rates are the wrong ones; only those just read from the
        // event go through, at a price of 80.
        Assert.Equal(ResponseCode.UPGRADES_CHANGED, Refused(() => Inventory.intensify(card.objectID, [material.objectID], 1, 1)));
        Inventory.intensify(card.objectID, [material.objectID], running.ProbabilityRate, running.PriceRate);
        Assert.Equal(1000 - 80, call.Player.Me.freeRhythmPoint);
    }

    /// <summary>
    /// A throw below the limit succeeds and the limit itself fails: 6000 on an ordinary day, 7470
    /// during the event. The pairs lie on both sides of the border.
    /// </summary>
    [Theory]
    [InlineData("2026-12-23", 5999, CardIntensify.Success)]
    [InlineData("2026-12-23", 6000, CardIntensify.Failure)]
    [InlineData("2026-12-21", 7469, CardIntensify.Success)]
    [InlineData("2026-12-21", 7470, CardIntensify.Failure)]
    public void A_chance_is_what_the_table_and_the_event_say(string day, int thrown, int result)
    {
        // Begins once more, after the constructor, to set the day and the dice; cards given before
        // this would be gone.
        Begin(day, new(thrown));
        Card card = Give(Yuno), material = Give(Mio);
        call.Player.Me.freeRhythmPoint = 100;
        UpgradeEvent running = new Server.Calls.Promotion(call).getGMEventInfo(0).Upgrades;
        Assert.Equal([result], Inventory.intensify(card.objectID, [material.objectID], running.ProbabilityRate, running.PriceRate).intensifyResult!);
    }

    [Fact]
    public void An_exchange_keeps_all_but_the_set()
    {
        Card card = Give(Yuno, CardGrade.S, 2);
        call.Player.Me.themeChanger = 0;
        Assert.Equal(ResponseCode.NOT_ENOUGH_THEME_CHANGER, Refused(() => Inventory.changeTheme(card.objectID)));
        call.Player.Me.themeChanger = 1;
        (long id, int score) = (card.objectID, card.score);
        // The exchange changes the card in place, so its number and score were noted beforehand;
        // afterwards the object could only be compared with itself.
        Assert.Same(card, Inventory.changeTheme(id).card);
        // Two sets of the group can be had in an exchange, and this was one of them.
        Assert.Equal((id, YunoToo, CardGrade.S, 2, score, 0), (card.objectID, card.cardID, card.grade, card.level, card.score, call.Player.Me.themeChanger));
    }
}
