/*
 * Plays through what can be done with cards against the game's own server: equipping, upgrading,
 * selling, exchanging and locking. The constructor opens the tables, logs in and loads the upgrade
 * events, then listens to the inventory's broadcasts and collects their names in heard. AnswerOf
 * turns each callback into a result, so the steps run one after another. State puts all that
 * counts into one text, which is compared before and after a new login or a refusal.
 */
using Lumora.Tests.ServerSide;

namespace Lumora.Tests.Cards;

/// <summary>What a player does with cards, at the game's own server.</summary>
public sealed class CardActionsTest : RealServerTest
{
    private readonly List<string> heard = [];

    public CardActionsTest()
    {
        OpenTables();
        LoginWithCards();
        // Intensify is given IntensifyEventControl.Current, so the events have to be loaded before
        // a test upgrades a card.
        AnswerOf(static done => Promotion.getGMEvent((_, events) =>
        {
            IntensifyEventControl.Open(events!.Upgrades);
            done(0);
        }));
        // Listening starts after the login, so its broadcasts are not in heard. Only the part
        // after the last dot of a key is kept.
        foreach (string key in new[] { InventoryControl.EquipKey, InventoryControl.UnequipKey, InventoryControl.SellKey, InventoryControl.CountKey,
            InventoryControl.GetKey })
            BroadcastTunnel<string, object[]>.Add(key, _ => heard.Add(key.Split('.')[^1]));
    }

    /// <summary>All that the player has.</summary>
    private static string State => Json.Write(InventoryControl.CardMap.Values.Select(static it => it.Raw)) + UserControl.RhythmPoint + UserControl.ThemeChanger
        + Json.Write(InventoryControl.GroupMap.Values.Select(static it => it.GradeBonusValue));

    /// <summary>
    /// Computed anew at each use, so cards that were sold or equipped in between drop out by
    /// themselves.
    /// </summary>
    private static InventoryControl.CardItem[] Free => [.. InventoryControl.CardMap.Values.Where(static it => it is { IsEquip: false, IsMaterialCard: false })];

    [Fact]
    public void Cards_decks_and_balances_are_the_same_after_the_next_login()
    {
        InventoryControl.GroupItem deck =
            InventoryControl.FindToGroupItem(InventoryControl.CardMap.Values.First(static it => !it.IsMaterialCard).Card!.GroupCode)!;
        Assert.Equal(1000, AnswerOf(done => InventoryControl.MulitUnequip([.. deck.CardItemList.OfType<InventoryControl.CardItem>()], done)));
        Assert.Equal(0, deck.GradeBonusValue);
        // The callback of AutoEquipCard carries no code, so 0 is passed on just to end the wait.
        AnswerOf(done => InventoryControl.AutoEquipCard([.. Free.Where(it => it.Card!.GroupCode == deck.GroupCode)], () => done(0)));
        Assert.All(deck.CardItemList, static card => Assert.NotNull(card));
        Assert.True(deck.GradeBonusValue > 0);

        InventoryControl.CardItem card = deck.CardItemList[0]!;
        // This has to come before the sale below, while the player still lacks the points. The
        // sale then pays for the upgrade that follows.
        Assert.Equal(ResponseCode.NOT_ENOUGH_RHYTHM_POINT,
            AnswerOf(done => InventoryControl.Intensify(card, [Free[0]], [0], IntensifyEventControl.Current, (code, _) => done(code))));
        InventoryControl.CardItem[] sold = Free[..2];
        Assert.Equal(1000, AnswerOf(done =>
            InventoryControl.SellBundle([.. sold], [.. sold.Select(static it => it.ObjectID)], sold.Sum(static it => it.SellPrice), done)));

        int level = card.Level, rises = 0;
        List<InventoryControl.CardItem> materials = [.. InventoryControl.CardMap.Values.Where(static it => it.IsMaterialCard).Take(2)];
        Assert.Equal(1000, AnswerOf(done => InventoryControl.Intensify(card, materials, [0, 0], IntensifyEventControl.Current, (code, results) =>
        {
            // An upgrade may fail for each material, so the expected level is the old one plus the
            // number of successes, not plus two.
            rises = results!.Count(static it => it == CardIntensify.Success);
            done(code);
        })));
        Assert.Equal(level + rises, card.Level);

        InventoryControl.CardItem? got = null;
        Assert.Equal(1000, AnswerOf(done => InventoryControl.ThemeExchange(card, (code, other) =>
        {
            got = other;
            done(code);
        })));
        // The exchanged card takes over the place in the deck, though it is another object with
        // another card ID.
        Assert.Same(got, deck.CardItemList[0]);
        Assert.NotEqual(card.CardID, got!.CardID);
        Assert.Equal(1000, AnswerOf(done => InventoryControl.LockCard(done, got, true)));
        // The whole deck is told with a single "unequip" and a single "equip", not one for each
        // card.
        Assert.Equal(["unequip", "equip", "sell", "count", "count", "get", "count"], heard);

        string before = State;
        // Closing drops what the client knows, so an equal State afterwards can only have come
        // from the server.
        UserControl.Close();
        Assert.Equal(1000, Login());
        Assert.Equal(before, State);
    }

    [Fact]
    public void The_log_tells_what_becomes_of_cards_to_those_who_asked()
    {
        // The array is filled once, so plain[0] to plain[2] stay three different cards while the
        // inventory shrinks.
        InventoryControl.CardItem[] plain = [.. Free.Where(static it => it.Grade == CardGrade.C)];
        InventoryControl.CardItem charm = InventoryControl.CardMap.Values.First(static it => it.IsMaterialCard);
        AnswerOf(done => InventoryControl.Sell(plain[0], done));
        Assert.DoesNotContain(Logged, static it => it.Text.Contains("sellCard"));

        File.WriteAllText(Path.Combine(AppFolders.Persistent, "settings.json"), """{ "analytics": true }""");
        // The settings are held in memory, so the written file counts only after this reset.
        AppSettings.Reset();
        AnswerOf(done => InventoryControl.Sell(plain[1], done));
        AnswerOf(done => InventoryControl.Intensify(plain[2], [charm], [0], IntensifyEventControl.Current, (code, _) => done(code)));
        // The pack holds one plain card and one material card, which is why its log line must say
        // total_value=2 with C=1 and material=1.
        ProvideControl.AddRewards([new(new() { item = PaymentCategory.CARD_PACK_NORMAL, quantity = 2, context = [plain[0].Raw, charm.Raw] })], "");
        Login();
        string told = string.Join('\n', Logged.Select(static it => it.Text));
        // These are regular expressions: a dot fits any character, and a space with a plus fits
        // any run of spaces.
        foreach (string line in new[] { "earnRP normal quantity=100", @"sellCard \w+_\w+-\d_set-\d+ C.1=1", @"IntensifyTry \S+ C.\d=1 used=1 success=\d",
            "CardPackOpen CARD_PACK_NORMAL total_value=2 C=1 material=1", "propertyInventory +101~200=1", @"currentRating\w+ +C=1",
            "06_property_s_artist_ticket +0~40=1" })
            Assert.Matches(line, told);
    }

    [Fact]
    public void A_refusal_changes_nothing()
    {
        // This makes sure that some card is equipped. It broadcasts too, so heard is emptied
        // before the refusal.
        AnswerOf(static done => InventoryControl.AutoEquipCard(Free, () => done(0)));
        InventoryControl.CardItem equipped = InventoryControl.CardMap.Values.First(static it => it.IsEquip);
        string before = State;
        heard.Clear();
        Assert.Equal(ResponseCode.NOT_AVAILABLE_CARD, AnswerOf(done => InventoryControl.Sell(equipped, done)));
        // Equipping nothing counts as done and answers 1000, but it must stay as silent as a
        // refusal.
        Assert.Equal(1000, AnswerOf(static done => InventoryControl.Equip(false, null, null, done)));
        Assert.Equal(before, State);
        Assert.Empty(heard);
    }
}
