/*
 * Checks what a deck is worth: its grade, its leading set with its level, and the bonuses that
 * follow from them. Deck equips one card for each set code given and opens the inventory with
 * them, and the tests read the resulting group item or change it with single cards. Further tests
 * cover the deck lent for rehearsals, the best cards of a set, and the marks on new cards.
 */
namespace Lumora.Tests.Cards;

/// <summary>Decks and what they are worth.</summary>
public sealed class DecksTest : CardsTest
{
    private readonly List<Card> owned = [];

    public override void Dispose()
    {
        // The code is static, so without this the special artist would still count in the next
        // test.
        ArtistControl.SpecialArtistCode = 0;
        base.Dispose();
    }

    /// <summary>Equips one card for each member; a set, or 0 for an empty place.</summary>
    private InventoryControl.GroupItem Deck(CardGrade grade, params int[] sets)
    {
        owned.Clear();
        // The position in sets is the member's number, so 0 leaves that member out while the
        // object IDs still run on from 1.
        foreach ((int slot, int set) in sets.Index())
            if (set != 0)
                owned.Add(new() { objectID = owned.Count + 1, cardID = CodeOf(set, slot), grade = grade, level = 1, isEquip = true });
        InventoryControl.Open(owned);
        return InventoryControl.FindToGroupItem(Group)!;
    }

    /// <summary>
    /// A deck has a grade only when all five places are filled, otherwise it is -1. The bonuses fit
    /// the key 4 * (grade + 1) + level: grade 2 at level 3 gives key 15, so 16,000, and an empty
    /// deck gives key 0, so 1000.
    /// </summary>
    [Theory]
    // Without cards, with an empty place, and with full decks of one, two and three sets.
    [InlineData(new[] { 0, 0, 0, 0, 0 }, -1, -1, 0, 1000, 0)]
    [InlineData(new[] { SetX, SetX, SetX, SetX, 0 }, -1, SetX, 2, 3000, 30)]
    [InlineData(new[] { SetX, SetX, SetX, SetX, SetX }, 2, SetX, 3, 16_000, 320)]
    [InlineData(new[] { SetX, SetY, SetX, SetY, SetX }, 2, SetX, 1, 14_000, 0)]
    [InlineData(new[] { SetX, SetX, SetY, SetY, SetZ }, 2, SetX, 1, 14_000, 0)]
    public void A_deck_is_worth_its_grade_and_its_set(int[] sets, int grade, int set, int level, int bonus, int memberBonus)
    {
        InventoryControl.GroupItem deck = Deck(CardGrade.A, sets);
        Assert.Equal((grade, set, level, bonus, memberBonus),
            (deck.GradeCode, deck.ThemeCode, deck.ThemeLevel, deck.GradeBonusValue, deck.ThemeMemberCountBonusValue));
    }

    [Fact]
    public void The_set_of_the_card_that_came_wins_a_tie()
    {
        InventoryControl.GroupItem deck = Deck(CardGrade.C, SetX, SetX, SetY, SetZ, SetX);
        InventoryControl.CardItem before = deck.CardItemList[4]!, after = new(CardControl.Find(CodeOf(SetY, 4))!, CardGrade.C, 1);
        Assert.Equal(1, before.ThemeLevel);
        // The sets stood at three X, one Y and one Z. The new Y replaces an X and makes it two
        // against two, which Y wins because its card came last.
        deck.EquipCard(after, isNotify: false);
        Assert.Equal((SetY, false, 0, true), (deck.ThemeCode, before.IsEquip, before.ThemeLevel, after.IsEquip));
        // With Y down to one card X leads again, and the empty place costs the deck its grade.
        deck.UnequipCard(after, isNotifyEvent: false);
        Assert.Equal((SetX, -1, false), (deck.ThemeCode, deck.GradeCode, after.IsEquip));
    }

    [Fact]
    public void A_special_set_has_one_more_where_the_special_artist_plays()
    {
        (ArtistControl.SpecialArtistCode, ThemeControl.SpecialSetList) = (104, [SetX]);
        // Member 4 is artist 104, the special one. The card in that place is of set Y, yet it
        // counts for X, so four cards reach level 3 instead of 2.
        InventoryControl.GroupItem deck = Deck(CardGrade.C, SetX, SetX, SetX, SetX, SetY);
        Assert.Equal((SetX, 3, 3), (deck.ThemeCode, deck.ThemeLevel, deck.CardItemList[0]!.ThemeLevel));
    }

    [Fact]
    public void A_rehearsal_lends_the_best_cards_of_its_set()
    {
        InventoryControl.GroupItem own = Deck(CardGrade.C, SetX);
        Assert.Same(own, InventoryControl.FindPlayedDeck(Group));
        (GameControl.SelectedRehearsal, GameControl.SelectedRehearsalDeck) = (Rehearsal.REHEARSAL, RehearsalDeck.SPECIAL);
        // Score and energy are the maxima of the balance row, and the cards come from set Z, the
        // rehearsal set.
        Assert.All(InventoryControl.FindPlayedDeck(Group)!.CardItemList, static card =>
            Assert.Equal((SetZ, CardGrade.R, 99, 199, 180), (card!.Card!.ThemeCode, card.Grade, card.Level, card.Score, card.Energy)));
        // The lent deck is a separate one, so the player's own still has its single card.
        Assert.Single(own.CardItemList, static it => it is not null);
    }

    [Fact]
    public void The_best_cards_of_a_set_are_those_that_the_player_has_now()
    {
        InventoryControl.GroupItem deck = Deck(CardGrade.C, SetX, SetX);
        InventoryControl.CardItem[] got = [.. new[] { 0, 2 }.Select(static slot =>
            new InventoryControl.CardItem(new Card { objectID = 10 + slot, cardID = CodeOf(SetX, slot), grade = CardGrade.A, level = 1 }))];
        // The A card of member 0 beats the C card there, and member 2 gets a first one.
        InventoryControl.AddCardList(got);
        // Card 2 was member 1's only one. It is taken straight out of the map, so the list has to
        // follow what is owned at the time of reading.
        InventoryControl.CardMap.Remove(2);
        Assert.Equal([got[0], null, got[1], null, null], deck.EachThemeBestCardItemList[SetX]);
    }

    [Fact]
    public void New_cards_are_marked_until_the_player_has_seen_them()
    {
        Deck(CardGrade.C, SetX, SetX, SetX);
        Assert.All(InventoryControl.CardMap.Values, static card => Assert.True(card.IsNew));
        InventoryControl.HideNewMark();
        owned.Add(new() { objectID = 9, cardID = CodeOf(SetY, 0) });
        // What was seen survives the reopening, so only card 9 is new.
        InventoryControl.Open(owned);
        Assert.Equal(9, Assert.Single(InventoryControl.CardMap.Values, static card => card.IsNew).ObjectID);
        // A reward that was sent again.
        InventoryControl.AddCardList([new(owned[^1])]);
        Assert.Equal(4, InventoryControl.CardMapCount);
    }
}
