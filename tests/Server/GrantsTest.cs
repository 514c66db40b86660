/*
 * Checks what a player gets and pays: diamonds, headphones, letters, cards, tickets, pictures and
 * the mailbox that holds what has no room. The constructor begins a new player, and the tests then
 * act through call.Grant, call.Charge or the server's calls and look at call.Player and
 * call.Pushes. Some tests change rows of call.World first, to make sure that the case they need
 * exists. Given is the short way to grant one thing and see what the game is told of it.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public sealed class GrantsTest : CallTest
{
    /// <summary>A group of one.</summary>
    private const int Alone = 27;

    /// <summary>
    /// The test framework makes a new object for every test and every row of data, so no test sees
    /// the player of another.
    /// </summary>
    public GrantsTest() => Begin();

    private Player Me => call.Player.Me;

    /// <summary>
    /// With 20 paid and 50 free, a price of 30 takes all 20 and then 10 of the free, which leaves 0
    /// and 40. A price of 70 is just met; 71 is refused and leaves both halves as they were.
    /// </summary>
    [Theory]
    [InlineData(20, 50, 30, 0, 40)]
    [InlineData(20, 50, 70, 0, 0)]
    [InlineData(20, 50, 0, 20, 50)]
    [InlineData(20, 50, 71, 20, 50)]
    public void The_paid_half_goes_first_and_nothing_goes_when_it_is_not_enough(int paid, int free, int price, int paidAfter, int freeAfter)
    {
        (Me.diamond, Me.freeDiamond) = (paid, free);
        // The two branches name different kinds of diamond on purpose: either name draws on both
        // halves together.
        if (price > paid + free)
            Assert.Equal(ResponseCode.NOT_ENOUGH_DIAMOND, Assert.Throws<Refusal>(() => call.Charge(PaymentCategory.DIAMOND, price)).Code);
        else
            call.Charge(PaymentCategory.FREE_DIAMOND, price);
        Assert.Equal((paidAfter, freeAfter), (Me.diamond, Me.freeDiamond));
    }

    /// <summary>
    /// One headphone comes every 300 seconds. After 310 seconds 2 become 3 and the stamp moves by
    /// 300, so the 10 seconds over count towards the next. At five the stamp moves up to the
    /// present. Whoever holds more than five keeps them and the stamp, and so does a player whose
    /// clock went back.
    /// </summary>
    [Theory]
    [InlineData(2, 310, 3, 300)]
    [InlineData(1, 900, 4, 900)]
    [InlineData(3, 86_400, 5, 86_400)]
    [InlineData(7, 86_400, 7, 0)]
    [InlineData(2, -86_400, 2, -86_400)]
    public void Headphones_come_with_the_time_up_to_five(int held, int seconds, int heldAfter, int stampAfter)
    {
        const long Before = 1_000_000_000;
        (Me.headphone, Me.freeHeadphone, Me.lastHeadphoneCharge) = (0, held, Before);
        Purse later = new(Me, call.World, Before + (seconds * 1000));
        // These ten must not appear in the free count below, which may change through time alone.
        later.Add(PaymentCategory.HEADPHONE, 10);
        Assert.Equal((heldAfter, Before + (stampAfter * 1000)), (Me.freeHeadphone, Me.lastHeadphoneCharge));
    }

    [Fact]
    public void The_first_days_bring_a_letter_each_once()
    {
        // Those that come again and again run out.
        List<int> letters = [];
        // The clock stands still here; emptying Mail.Days after each round is what lets the next
        // one pass for a new day.
        for (int day = 0; day < 10; day++, call.Player.Mail.Days.Clear())
            letters.Add(new Letters(call).Current.Count(static it => !it.isLimited));
        // Counted from the first round, so it does not matter how many lasting letters there are
        // on the first day. Eight more come one by one, and the tenth round brings none.
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7, 8, 8], letters.Select(it => it - letters[0]));
    }

    [Fact]
    public void Everything_that_is_given_is_there_and_told()
    {
        Assert.Equal((PaymentCategory.FREE_RHYTHM_POINT, 300, null), Given(PaymentCategory.FREE_RHYTHM_POINT, 300));
        Assert.Equal(300, Me.freeRhythmPoint);
        // Tickets of the same code are kept as one entry with a count, so 2 and 1 make a single
        // entry of 3.
        Given(PaymentCategory.SELECT_GROUP, 2, 5);
        Given(PaymentCategory.SELECT_GROUP, 1, 5);
        Assert.Equal(3, Assert.Single(call.Player.Things.Tickets).count);

        Assert.Equal((PaymentCategory.PROFILE, 1, 1), Given(PaymentCategory.PROFILE, 1, 7));
        // A picture that is already owned turns into 30 free diamonds, and the game is told why by
        // a push.
        Assert.Equal((PaymentCategory.FREE_DIAMOND, 30, null), Given(PaymentCategory.PROFILE, 1, 7));
        Assert.Equal((30, "duplidateProfile"), (Me.freeDiamond, Assert.Single(call.Pushes).method));
        // Everybody has it from the start.
        Assert.Equal((PaymentCategory.FREE_DIAMOND, 30, null), Given(PaymentCategory.MYLOBBY_BG, 1, call.World.List<int>(GameConfig.DEFAULT_BG_LIST)[0]));

        Assert.Equal((PaymentCategory.CARD_PACK_PREMIUM_10, 10, 10), Given(PaymentCategory.CARD_PACK_PREMIUM_10, 10));
        Assert.Contains(call.Player.Cards.Owned, static card => card.grade >= CardGrade.S);
        Given(PaymentCategory.CARD_PACK_MATERIAL, 2, 3);
        // Ten cards of the pack and two materials make twelve. Each has a number of its own, even
        // where two are the same card.
        Assert.Equal(12, call.Player.Cards.Owned.Select(static card => card.objectID).Distinct().Count());
    }

    [Fact]
    public void The_first_cards_are_given_once_ready_to_play_and_may_be_drawn_anew()
    {
        Server.Calls.Game game = new(call);
        ProfileData face = call.World.Rows<ProfileData>().First(static it => it.groupCode == 21 && it.saleItem == 0);
        // Hidden songs make the case hard: the best card may then not come from the chosen group,
        // which nobody could play.
        foreach (MusicData song in call.World.Rows<MusicData>().Where(static it => it.@group is 21 or Alone))
            song.isHidden = true;
        // The second round shows that the reset at the end of the first leaves the player able to
        // draw again in full.
        for (int draw = 0; draw < 2; draw++)
        {
            Assert.Empty(game.tutorialStepComplete(TutorialStep.AUTOSYNC_PLAY));
            new Server.Calls.Account(call).changeProfileImage(face.code32);
            RecentProvide pack = Assert.Single(game.tutorialStepComplete(TutorialStep.PROFILE_SETTING));
            // The earlier step, told once more, brings nothing and does not set the player back:
            // the step below is still PROFILE_SETTING.
            Assert.Empty(game.tutorialStepComplete(TutorialStep.AUTOSYNC_PLAY));
            Assert.Equal(("tutorialNormalCardPack30", 30, TutorialStep.PROFILE_SETTING), (pack.tag, call.Player.Cards.Owned.Count, Me.tutorialStep));
            // The cards in the deck, each as the artist it shows. No artist may be there twice,
            // and the whole chosen group has to be among them.
            int[] deck = [.. call.Player.Cards.Owned.Where(static it => it.isEquip)
                .Select(it => call.World.Rows<CardData>().First(row => row.code32 == it.cardID).artist)];
            Assert.Equal(deck.Length, deck.Distinct().Count());
            Assert.All(call.World.Rows<ArtistData>().Where(static it => it.@group == 21), it => Assert.Contains(it.code32, deck));
            // That group has no song: the best card and a full deck are of one that has.
            int playing = call.World.Find<CardData>(call.Player.Cards.Owned.MaxBy(static it => it.grade)!.cardID)!.@group;
            Assert.Contains(playing, call.World.OpenSongs.Select(static it => it.@group));
            Assert.All(call.World.Rows<ArtistData>().Where(it => it.@group == playing), it => Assert.Contains(it.code32, deck));

            // The same step a second time takes everything back: cards, picture and step are as at
            // the start, and one more change of name is granted, hence draw + 1.
            Assert.Empty(game.tutorialStepComplete(TutorialStep.PROFILE_SETTING));
            Assert.Equal((0, -1, draw + 1, TutorialStep.NONE), (call.Player.Cards.Owned.Count, Me.profileCode, Me.nicknameChanger, Me.tutorialStep));
        }
    }

    [Fact]
    public void Who_chooses_a_group_of_one_has_her_in_the_deck_and_the_best_card_elsewhere()
    {
        Card[] cards = new CardPacks(call).DrawFirst(Alone);
        // Splits the cards into those of the chosen group and all others. A grade R card among the
        // others and none in the group shows where the best card lies.
        ILookup<bool, Card> own = cards.ToLookup(it => call.World.Find<CardData>(it.cardID)!.@group == Alone);
        Assert.Single(own[true], static it => it.isEquip);
        Assert.Contains(own[false], static it => it.grade == CardGrade.R);
        Assert.DoesNotContain(own[true], static it => it.grade == CardGrade.R);
    }

    /// <summary>As the page of the chances tells.</summary>
    [Theory]
    [InlineData(0, 0.0265)]
    [InlineData(1805, 0.25)]
    public void The_set_that_names_a_pack_comes_more_often(int named, double expected)
    {
        const int Count = 20_000, Limited = 1805;
        Begin(dice: new Dice(0));
        // The number of a card without its last two digits is its set, so 180501 would fall under
        // 1805.
        ILookup<int, Card> sets = new CardPacks(call).Draw(PaymentCategory.CARD_PACK_PREMIUM_10, Count, named).ToLookup(static it => it.cardID / 100);
        // Chance needs some room: for 0.25 of 20,000 draws, anything from 4,800 to 5,200 passes.
        Assert.InRange((double)sets[Limited].Count() / Count, expected - 0.01, expected + 0.01);
        // Its members among themselves, and all other cards, come equally often.
        int[] others = [.. sets.Where(static it => it.Key != Limited).SelectMany(static it => it.CountBy(static card => card.cardID))
            .Select(static it => it.Value)];
        // The card drawn most often may be at most half above the average of its kind.
        Assert.InRange(others.Max(), others.Min(), others.Average() * 1.5);
        // As many different cards were drawn as the table has outside the set, materials left out,
        // so none of them is out of reach.
        Assert.Equal(call.World.Rows<CardData>().Count(static it => it.material == 0 && it.theme != Limited), others.Length);
    }

    [Fact]
    public void Materials_are_a_pack_that_was_opened_only_where_the_shop_sells_them_as_one()
    {
        const short OpenPacks = 104, Pack = 114, Single = 707;
        Me.rhythmPoint = 10_000;
        // Neither a granted material nor one bought singly may move the mission; the count is
        // still 0 after both and becomes 1 with the pack.
        call.Grant("", new Goods(PaymentCategory.CARD_PACK_MATERIAL, 1));
        new Server.Calls.Store(call).buySpecialItem(Single);
        Assert.Equal(0, Opened());
        new Server.Calls.Store(call).buyCardPack(Pack);
        Assert.Equal(1, Opened());

        // Asks the server anew each time, since the progress in a list fetched earlier would not
        // change.
        int Opened() => new Server.Calls.Mission(call).getMissionList().Single(static it => it.code == OpenPacks).progress;
    }

    [Fact]
    public void Cards_without_a_place_wait_in_the_mailbox()
    {
        // Four places for five cards: the pack is not split, but goes to the mailbox whole, and
        // the grant reports nothing as received.
        Me.maxCardInvenCount = 4;
        Assert.Empty(call.Grant("", new Goods(PaymentCategory.CARD_PACK_NORMAL, 5)));
        Message mail = call.Player.Mail.Messages[^1];
        Assert.Equal((Message.INVENTORY_FULL, PaymentCategory.CARD_PACK_NORMAL, 5), (mail.subject, mail.provideItem, mail.quantity));
        Assert.Equal(["sendCardPackInPostBox", "exceedMaxCardInventory"], call.Pushes.Select(static it => it.method));
        Assert.Empty(call.Player.Cards.Owned);

        // They stay what they are.
        const int Violet = 2;
        Assert.Empty(call.Grant("", new Goods(PaymentCategory.CARD_PACK_MATERIAL, 5, Violet)));
        // Exactly five places now, and the player owns no card, so the five just fit. The normal
        // pack sent before stays in the mailbox, as the last message alone is opened.
        Me.maxCardInvenCount = 5;
        new Server.Calls.PostBox(call).takeAttachment(call.Player.Mail.LastID, false);
        Assert.All(call.Player.Cards.Owned, static it => Assert.Equal(Violet, it.cardID));
    }

    [Fact]
    public void Cards_to_choose_are_told_and_wait_in_the_mailbox()
    {
        Assert.Equal((PaymentCategory.EVENT_SELECT_CARD, 2, null), Given(PaymentCategory.EVENT_SELECT_CARD, 2, 3));
        // Two choices become two messages of one each, and each has its own offer under its
        // number, so they can be used at different times. The push comes once for both.
        Message[] mails = [.. call.Player.Mail.Messages.TakeLast(2)];
        Assert.All(mails, it => Assert.Equal((PaymentCategory.EVENT_SELECT_CARD, 1, 3),
            (it.provideItem, it.quantity, call.Player.Mail.Offers[it.objectID].itemCode)));
        Assert.Equal("sendCardPackInPostBox", Assert.Single(call.Pushes).method);

        Server.Calls.PostBox box = new(call);
        int card = call.World.Rows<CardData>().First(static it => it is { artist: 18000, isSelect: true }).code32;
        // A card that is not offered is refused without using up the message, which the next line
        // then opens with a right choice.
        Assert.Equal(ResponseCode.NOT_AVAILABLE_CARD, Assert.Throws<Refusal>(() => box.takeAttachmentSelectItem(mails[0].objectID, card + 1, false)).Code);
        Assert.Equal(1, Assert.Single(box.takeAttachmentSelectItem(mails[0].objectID, card, false)).quantity);
        Assert.Equal(CardGrade.S, Assert.Single(call.Player.Cards.Owned).grade);
        Assert.DoesNotContain(mails[0], call.Player.Mail.Messages);
    }

    [Fact]
    public void All_that_has_room_is_taken_at_once()
    {
        MailState mail = call.Player.Mail;
        // Whatever letters a new player starts with would disturb the exact lists below.
        mail.Messages.Clear();
        long hour = call.Time.Now + ServerTime.Hour;
        foreach ((PaymentCategory item, int count, long end) in new[]
        {
            (PaymentCategory.CARD_PACK_NORMAL, 3, 0), (PaymentCategory.CARD_PACK_NORMAL, 3, hour), (PaymentCategory.FREE_DIAMOND, 20, 0),
        })
            mail.Add(new() { provideItem = item, quantity = count, isLimited = end > 0, expiredAt = end });
        // Kept before anything is taken: this pack has no end, so it is the one expected to wait.
        long waiting = mail.Messages[0].objectID;
        // Two packs of three do not fit into five places. The one that runs out in an hour goes
        // first, though it came later, and the diamonds need no place.
        Me.maxCardInvenCount = 5;
        Server.Calls.PostBox box = new(call);
        Assert.Equal([PaymentCategory.CARD_PACK_NORMAL, PaymentCategory.FREE_DIAMOND], box.takeAttachmentAll().Select(static it => it.item));
        Assert.Equal([waiting], mail.Messages.Select(static it => it.objectID));
        Assert.Contains(call.Pushes, static it => it.method == "exceedMaxCardInventory");

        // When nothing at all can be taken, the call is refused instead of giving an empty list.
        Assert.Equal(ResponseCode.EXCEED_MAX_CARD_INVENTORY, Assert.Throws<Refusal>(box.takeAttachmentAll).Code);
    }

    [Fact]
    public void What_a_message_brings_is_lost_with_its_time()
    {
        // The first message ended a second ago, the second has a minute left. Numbers are given in
        // order, so the late one is LastID - 1.
        foreach (int seconds in (int[])[-1, 60])
            call.Player.Mail.Add(new() { isLimited = true, expiredAt = call.Time.Now + seconds * 1000, provideItem = PaymentCategory.FREE_DIAMOND,
                quantity = 5 });
        long late = call.Player.Mail.LastID - 1, current = call.Player.Mail.LastID;
        Server.Calls.PostBox box = new(call);
        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, Assert.Throws<Refusal>(() => box.takeAttachment(late, true)).Code);
        // The filter leaves out messages from before this test; of the two new ones the late one
        // is no longer shown.
        Assert.Equal([current], box.getMessageList().Select(static it => it.objectID).Where(id => id >= late));
        Assert.Equal(5, Assert.Single(box.takeAttachment(current, true)).quantity);
    }

    [Theory]
    [InlineData(PaymentCategory.SELECT_CARD)]
    [InlineData(PaymentCategory.SELECT_GROUP)]
    public void A_ticket_can_be_for_some_groups_alone(PaymentCategory kind)
    {
        SelectCardData ticket = call.World.Rows<SelectCardData>().First(it => it.Kind == kind && it.grade == (short)CardGrade.A);
        // Changes the row in this world, so that the test does not depend on which groups the
        // table names.
        ticket.groupData = "[20,21]";
        Given(kind, 10, ticket.Number);
        // A ticket for a group is used with the number of the group, one for a card with a card of
        // that group that may be chosen.
        int ChoiceOf(int group) =>
            kind == PaymentCategory.SELECT_GROUP ? group : call.World.Rows<CardData>().First(it => it.isSelect && it.@group == group).code32;
        Server.Calls.Store store = new(call);
        Assert.Equal(ResponseCode.NOT_AVAILABLE_CARD, Assert.Throws<Refusal>(() => store.selectItem(ticket.code32, ChoiceOf(22))).Code);
        Assert.Single(store.selectItem(ticket.code32, ChoiceOf(21)));
        // The number of a card begins with its group: 210101 / 10,000 is 21. A card of the refused
        // group would show here.
        Assert.All(call.Player.Cards.Owned, static it => Assert.Equal(21, it.cardID / 10_000));
    }

    [Fact]
    public void A_picture_is_worn_once_it_is_owned()
    {
        Server.Calls.Account account = new(call);
        ProfileData picture = call.World.Rows<ProfileData>().First(static it => it is { saleItem: 1, paymentType: 1 });
        Assert.Throws<Refusal>(() => account.changeProfileImage(picture.code32));
        Assert.Equal(ResponseCode.NOT_ENOUGH_DIAMOND, Assert.Throws<Refusal>(() => account.buyProfileImage(picture.code32)).Code);

        call.Player.Things.Owned.Clear();
        // One diamond more than the price: that one must be left at the end, which shows that the
        // price was taken once.
        Me.freeDiamond = picture.price + 1;
        account.buyProfileImage(picture.code32);
        Assert.Throws<Refusal>(() => account.buyProfileImage(picture.code32));
        account.changeProfileImage(picture.code32);
        Assert.Equal((1, picture.code32), (Me.freeDiamond, Me.profileCode));
    }

    /// <summary>
    /// Single fails the test when a grant gives nothing or more than one thing. The last number is
    /// the length of the context, and null where there is none.
    /// </summary>
    private (PaymentCategory?, int, int?) Given(PaymentCategory item, int quantity, int code = 0)
    {
        RecentProvide given = Assert.Single(call.Grant("mail", new Goods(item, quantity, code)));
        return (given.item, given.quantity, given.context?.Length);
    }
}
