/*
 * Plays the shop over HTTP against a server whose clock is set by Begin and moved on by Restart. A
 * test sets up the player's purse with Change, buys through MyCall or Offer, and then checks both
 * the answer and, with Look, what the player database holds. Change and Look open that database
 * directly, next to the running server, and go by Me, so somebody must have logged in before.
 * Restart keeps the players but not the test's login, so a Login follows it.
 */
using System.Text.Json;
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

/// <summary>The shop over days, with all that its players can do wrong.</summary>
public class ShopTest : ServerTest
{
    /// <summary>
    /// Each code belongs to the table of one call: Card to buyCardPack, Mics to buyHeadphone,
    /// Material and CardAndTicket to buySpecialItem, the others to buyRecommendItem.
    /// </summary>
    private const int Card = 101, Material = 707, Mics = 411, CardAndTicket = 702, FromAll = 605, OfToday = 626,
        Second = 622, WithBackground = 625, Membership = 624;

    /// <summary>
    /// Set by Begin and kept, so that a test can return to this player after a restart or after
    /// playing somebody else.
    /// </summary>
    private Authentication guest = null!;

    [Fact]
    public async Task All_that_is_on_sale_costs_what_it_says_and_is_counted()
    {
        WorldDraft world = await Begin("2026-12-23T20:00");
        long tomorrow = ServerTime.Start(world.Today.AddDays(1));
        // Leaves out what has no price, the room for cards (which has a test of its own) and what
        // starts tomorrow or later. The negated comparison also keeps rows whose start is null.
        IEnumerable<Product> products = world.Rows<Product>()
            .Where(it => it.Prices.Length > 0 && it.Row is not CardInvenExpandStoreData && !(it.Row.timeStartAt >= tomorrow));
        // Order matters: Second is refused to a player who has bought nothing, as the next test
        // shows, yet must succeed here. So products with a shorter After are bought first.
        foreach (Product product in products.OrderBy(static it => it.After.Length))
        {
            (string call, object[] more) = product.Row switch
            {
                CardStoreData => ("buyCardPack", []),
                HeadphoneStoreData => ("buyHeadphone", []),
                RhythmPointStoreData => ("buyRhythmPoint", []),
                SpecialStoreData => ("buySpecialItem", []),
                _ => ("buyRecommendItem", new object[] { 0 }),
            };
            // The purse is filled again before each purchase, so that what is left can be compared
            // with a fixed sum; no mics means that there is room for new ones.
            Change(static it => (it.Me.diamond, it.Me.rhythmPoint, it.Me.vexaCoin, it.Me.arenaCoin, it.Me.mic) = (1000, 100_000, 1000, 1000, 0));
            JsonElement bought = await MyCall($"Store.{call}", [(int)product.Row.code, .. more]);
            // The key stands on both sides so that a failure names the product.
            Assert.Equal((product.Key, 1000), (product.Key, Code(bought)));
            // A currency that the product itself brings is skipped, since its balance would mix
            // price and gain.
            foreach (Goods price in product.Prices.Where(price => !product.Goods.Any(it => it.Kind == price.Kind)))
            {
                int left = Look(it => price.Kind switch
                {
                    PaymentCategory.DIAMOND => it.Me.diamond,
                    PaymentCategory.RHYTHM_POINT => it.Me.rhythmPoint,
                    PaymentCategory.VEXACOIN => it.Me.vexaCoin,
                    _ => it.Me.arenaCoin,
                });
                // A price of 5000 rhythm points must leave 95,000, one of 40 diamonds 960.
                Assert.Equal((product.Key, (price.Kind == PaymentCategory.RHYTHM_POINT ? 100_000 : 1000) - price.Quantity), (product.Key, left));
            }
            // Only rows that name both the points and their reward are looked at. More points than
            // expected are fine, as earlier products may have added to the same reward.
            if (product.Row is RecommendStoreData { getPoint: { } points, pointReward: { } reward })
                Assert.True(Look(it => it.Things.Points[reward]) >= points);
        }
        BuyCount[] counts = await Ask<BuyCount[]>("Store.getBuyCount");
        Assert.All(counts, static it => Assert.Equal(1, it.buyCount));
        // Counts are kept per kind of shop: a card pack is found under cardpackcode, a recommended
        // item under recommendcode.
        Assert.Equal(1, counts.Count(static it => it.cardpackcode == Card));
        Assert.Equal(1, counts.Count(static it => it.recommendcode == Second));
    }

    /// <summary>
    /// The last four numbers are diamonds, rhythm points, free places for cards and mics. Four rows
    /// fail on one of them: no place, 34 diamonds, 46 mics, 4999 points. The rows for 901 and
    /// Second have plenty, so there the product itself is refused.
    /// </summary>
    [Theory]
    [InlineData("buyCardPack", Card, ResponseCode.EXCEED_MAX_CARD_INVENTORY, 1000, 1000, 0, 0)]
    [InlineData("buyCardPack", Card, ResponseCode.NOT_ENOUGH_DIAMOND, 34, 1000, 9, 0)]
    [InlineData("buyCardPack", 901, ResponseCode.NOT_AVAILABLE_PRODUCT, 1000, 1000, 9, 0)]
    [InlineData("buyHeadphone", Mics, ResponseCode.EXCEED_MAX_MIC, 1000, 1000, 9, 46)]
    [InlineData("buySpecialItem", CardAndTicket, ResponseCode.NOT_ENOUGH_RHYTHM_POINT, 1000, 4999, 9, 0)]
    [InlineData("buyRecommendItem", Second, ResponseCode.NOT_AVAILABLE_PRODUCT, 1000, 1000, 99, 0)]
    public async Task What_is_refused_takes_nothing(string call, int code, int refusal, int diamonds, int points, int room, int mics)
    {
        await Begin("2026-12-23T20:00");
        // The limit is set relative to the cards owned, so `room` is exactly the number of free
        // places. Free currency is set to zero, leaving the given sums as the whole purse.
        Change(it => (it.Me.diamond, it.Me.freeDiamond, it.Me.rhythmPoint, it.Me.freeRhythmPoint, it.Me.mic, it.Me.maxCardInvenCount)
            = (diamonds, 0, points, 0, mics, it.Cards.Owned.Count + room));
        // Only buyRecommendItem is sent a second number.
        Assert.Equal(refusal, Code(await MyCall($"Store.{call}", call == "buyRecommendItem" ? [code, 0] : [code])));
        Assert.Equal((diamonds, points, mics), Look(static it => (it.Me.diamond, it.Me.rhythmPoint, it.Me.mic)));
        // A refused purchase must not be counted either, or it would use up a limit.
        Assert.Equal(0, (await MyCall("Store.getBuyCount")).GetProperty("result").GetArrayLength());
    }

    [Fact]
    public async Task An_artist_pack_is_bought_once_and_worn_by_its_owner()
    {
        // Offers and packs have separate numbers: Pack serves as both, Free and OfMonday are
        // offers, Other and FreePack are packs.
        const int Pack = 1, Other = 2, FreePack = 8, Free = 5, OfMonday = 11;
        await Begin("2026-12-23T20:00");
        Change(static it => (it.Me.diamond, it.Me.freeDiamond) = (400, 0));
        // The calls run from left to right, so the second wish for the same pack meets the first
        // one's purchase.
        Assert.Equal(
            (1000, ResponseCode.ARTIST_PACK_OWNED, ResponseCode.ARTIST_PACK_OWNED, ResponseCode.NOT_AVAILABLE_PRODUCT),
            (await Buy(Pack), await Buy(Pack), await Buy(Free), await Buy(OfMonday)));
        // Only the first purchase was paid for, 400 - 180 = 220, and buying a pack does not put it
        // on.
        Assert.Equal((220, -1), (Look(static it => it.Me.diamond), Look(static it => it.Me.artistPack ?? -1)));
        // The free pack can be worn without a purchase, and the pack put on last replaces the one
        // before.
        Assert.Equal((ResponseCode.ARTIST_PACK_NOT_EXIST, 1000, 1000), (await Wear(Other, true), await Wear(FreePack, true), await Wear(Pack, true)));
        Assert.Equal(Pack, Look(static it => (int)it.Me.artistPack!));
        Assert.Equal((1000, 1000), (await Wear(FreePack, false), await Wear(Pack, false)));
        // The cast would throw on null, so after taking the pack off the stored value really is
        // -1.
        Assert.Equal(-1, Look(static it => (int)it.Me.artistPack!));
        Assert.Equal([Pack, FreePack], (await Ask<ArtistPackContext[]>("Store.getMyArtistPack")).Select(static it => (int)it.artistPackCode));

        async Task<int> Buy(int offer) => Code(await MyCall("Store.buyArtistPack", offer));
        async Task<int> Wear(int pack, bool isEquip) => Code(await MyCall("Store.equipArtistPack", pack, isEquip));
    }

    [Fact]
    public async Task Who_has_part_of_a_live_theme_buys_the_rest_once()
    {
        const int Theme = 271, Owned = 2710, Other = 272;
        await Begin("2026-12-23T20:00");
        Change(static it => (it.Me.diamond, it.Me.freeDiamond) = (100, 0));
        // Adds the card part without a purchase, so that the sound is the only thing missing from
        // the theme.
        Change(static it => it.Things.Add(PaymentCategory.LIVE_THEME_CARD, Owned));
        RecentProvide[] given = await Ask<RecentProvide[]>("Store.buyRecommendItem", Theme, 0);
        Assert.Equal(PaymentCategory.SOUND, Assert.Single(given).item);

        // Somebody who has got all of it elsewhere pays nothing.
        Change(static it => Array.ForEach([PaymentCategory.LIVE_THEME_CARD, PaymentCategory.SOUND], kind => it.Things.Add(kind, Other * 10)));
        // Both parts of the second theme, 2720, are owned by now. The balance of 60 shows that the
        // first theme cost 40 and the refused one nothing.
        Assert.Equal((ResponseCode.NOT_AVAILABLE_PRODUCT, 60), (Code(await MyCall("Store.buyRecommendItem", Other, 0)), Look(static it => it.Me.diamond)));
    }

    [Fact]
    public async Task A_present_waits_for_its_receiver_and_invented_players_write_back()
    {
        // Points is the offer that is sent as a present, Invented a player whom the server makes
        // up, Nobody a number without a player.
        const int Points = 301, Invented = 7, Nobody = 100_000;
        await Begin("2026-12-23T20:00");
        Authentication other = await CreateGuest("ノゾミ");
        await Login(other);
        // Me changes with each login, so both numbers are kept right after their own.
        long receiver = Me;
        await Login(guest);
        long sender = Me;
        Assert.Equal((1000, 1000), (await Send(receiver, "{ぶっ殺す}"), await Send(receiver, "")));
        // There is no present for an unknown player or for oneself, and 51 characters are too many
        // for a message.
        Assert.Equal(
            (ResponseCode.NOT_AVAILABLE_PRODUCT, ResponseCode.NOT_AVAILABLE_PRODUCT, ResponseCode.BAD_REQUEST),
            (await Send(Nobody, ""), await Send(sender, ""), await Send(receiver, new('あ', 51))));
        // Two presents at 20 diamonds make 40, and the three refused ones cost nothing. The
        // sender's rhythm points stay as they were, because the bought ones go to the receiver.
        Assert.Equal((960, 100_000), Look(static it => (it.Me.diamond, it.Me.rhythmPoint)));
        int before = (await Mail()).Length;
        Assert.Equal(1000, await Send(Invented, "どうぞ"));
        Message[] mail = await Mail();
        // The answer is one more letter at the end of the sender's own mailbox, and it bears a
        // sender's name.
        Assert.Equal((before + 1, true), (mail.Length, mail[^1].sender is not null));

        await Login(other);
        // The rude word is partly starred while the braces around it come through unchanged; a
        // present without words gets a key into the game's texts instead.
        Assert.Equal([" {ぶっ**}", "Locale@70203002"], (await Mail()).Where(static it => it.sender == "ルミ").Select(static it => it.description));
        Message present = (await Mail()).Last(static it => it.sender == "ルミ");
        int points = Look(static it => it.Me.rhythmPoint);
        Assert.Equal(1000, Code(await MyCall("PostBox.takeAttachment", present.objectID, false)));
        Assert.Equal(points + 10_000, Look(static it => it.Me.rhythmPoint));

        async Task<int> Send(long to, string words) => Code(await MyCall("Store.buyRhythmPoint", Points, to, words));
        Task<Message[]> Mail() => Ask<Message[]>("PostBox.getMessageList");
    }

    [Fact]
    public async Task Limits_hold_for_their_time_and_stock_for_everybody()
    {
        // Ten minutes before midnight, so that the restart below at 00:10 falls on the next day.
        await Begin("2026-12-23T23:50");
        Assert.Equal((1000, ResponseCode.NOT_AVAILABLE_PRODUCT), (await Offer(OfToday), await Offer(OfToday)));
        Assert.Equal(1000, Code(await MyCall("Store.buySpecialItem", Material)));
        Assert.Equal(3, Left(await Call("Store.getLimitedBuyCount")));
        JsonElement bought = await MyCall("Store.buyRecommendItem", FromAll, 3);
        // The answer to a purchase already carries the new stock, one less than the 3 before.
        Assert.Equal(2, Left(bought));

        Authentication other = await CreateGuest("ウミ");
        await Login(other);
        Change(static it => it.Me.diamond = 1000);
        // The first player took one of three, so two are left for this one and the third wish
        // finds nothing.
        Assert.Equal((1000, 1000, ResponseCode.NOT_AVAILABLE_PRODUCT), (await Offer(FromAll), await Offer(FromAll), await Offer(FromAll)));
        // The daily limit is counted per player: the other one's purchase of today does not stand
        // in the way.
        Assert.Equal(1000, await Offer(OfToday));

        await Restart(new() { Clock = ServerTime.Parse("2026-12-24T00:10") });
        await Login(guest);
        // Past midnight the counts of OfToday and Material are gone, and only the one for FromAll
        // is still there.
        BuyCount count = Assert.Single(await Ask<BuyCount[]>("Store.getBuyCount"));
        Assert.Equal((FromAll, 1), ((int)count.recommendcode, (int)count.buyCount));
        // What is limited by the day can be bought again, while the shared stock stays sold out
        // until it is full again on the 28th.
        Assert.Equal((1000, ResponseCode.NOT_AVAILABLE_PRODUCT), (await Offer(OfToday), await Offer(FromAll)));
        await Restart(new() { Clock = ServerTime.Parse("2026-12-28T00:10") });
        await Login(guest);
        Assert.Equal(3, Left(await Call("Store.getLimitedBuyCount")));
    }

    [Fact]
    public async Task A_player_hears_what_is_owned_already_before_it_is_bought_again()
    {
        await Begin("2026-12-23T20:00");
        Assert.True((await Check()).isAvailableToPurchase);
        Assert.Equal(1000, await Offer(WithBackground));
        DuplicateItemCheck check = await Check();
        // Buying the product made its background, 14, an owned thing, and the check names it.
        Assert.Equal((false, 14), (check.isAvailableToPurchase, Assert.Single(check.items).bgCode));

        Task<DuplicateItemCheck> Check() => Ask<DuplicateItemCheck>("Store.checkDuplicateItem", 6, WithBackground);
    }

    [Fact]
    public async Task A_membership_brings_diamonds_on_each_of_its_days_and_can_then_be_had_again()
    {
        await Begin("2026-12-01T20:00");
        Assert.Equal((1000, ResponseCode.NOT_AVAILABLE_PRODUCT), (await Offer(Membership), await Offer(Membership)));
        // Days without play are not lost.
        foreach ((int day, int received) in new[] { (1, 1), (2, 2), (5, 3), (6, 4), (7, 5), (8, 6), (20, 7) })
        {
            // The reward's number follows the days played, not the calendar: after day 2 comes day
            // 5 with reward 3, and day 20 brings only the seventh.
            await Restart(new() { Clock = ServerTime.Parse($"2026-12-{day:00}T21:00") });
            await Login(guest);
            // The second request on the same day must bring nothing new, so the code stays and the
            // letters counted below do not grow.
            for (int i = 0; i < 2; i++)
                Assert.Equal($"{received}", Assert.Single(await Ask<MembershipReward[]>("Store.getMembership")).code);
            Assert.Equal(received, Look(static it => it.Mail.Messages.Count(static mail =>
                mail is { provideItem: PaymentCategory.FREE_DIAMOND, quantity: 5, isLimited: false })));
        }
        // Bought on 1 December, the membership still gives on the 20th and is over as the 21st
        // begins, which makes 20 days.
        await Restart(new() { Clock = ServerTime.Parse("2026-12-21T00:00") });
        await Login(guest);
        Assert.Equal(0, (await MyCall("Store.getMembership")).GetProperty("result").GetArrayLength());
        Assert.Equal(1000, await Offer(Membership));
    }

    [Fact]
    public async Task Room_for_cards_gets_dearer_until_there_is_no_more()
    {
        await Begin("2026-12-23T20:00");
        int before = Look(static it => it.Me.maxCardInvenCount), paid = 0, steps = 0;
        // Buys until the server refuses. The diamonds are filled up each time, so that the end
        // comes from the limit and not from an empty purse.
        for (; ; steps++)
        {
            Change(static it => it.Me.diamond = 1000);
            int code = Code(await MyCall("Store.buyInvenExpand"));
            int price = 1000 - Look(static it => it.Me.diamond);
            if (code != 1000)
            {
                Assert.Equal((ResponseCode.EXCEED_MAX_ROOM, 0), (code, price));
                break;
            }
            // A step may cost as much as the one before it, but not less.
            Assert.True(price >= paid);
            paid = price;
        }
        // Thirty steps of 10 places each make 300.
        Assert.Equal((30, 300, before + 300), Look(it => (steps, it.Me.cardInvenExpandCount, it.Me.maxCardInvenCount)));
    }

    [Fact]
    public async Task The_players_own_shop_sells_six_things_a_day_and_can_be_renewed()
    {
        await Begin("2026-12-23T20:00");
        MyStoreInfo shop = await Mine();
        Assert.Equal(6, shop.storeList.Count);
        // Looking again must not draw new offers, so the same numbers come back.
        Assert.Equal(shop.storeList.Select(static it => it.objectID), (await Mine()).storeList.Select(static it => it.objectID));
        foreach (MyStoreInfo.MyStore offer in shop.storeList)
        {
            Change(static it => (it.Me.diamond, it.Me.rhythmPoint, it.Me.vexaCoin) = (1000, 100_000, 1000));
            JsonElement bought = await MyCall("Store.buyMyStore", offer.objectID);
            Assert.Equal(1000, Code(bought));
            IEnumerable<int> kinds = bought.GetProperty("result").EnumerateArray().Select(static it => it.GetProperty("item").GetInt32());
            // A random box brings three different kinds of things, any other offer just one.
            Assert.Equal(offer.goodsType == MyStoreGoods.RandomBox ? 3 : 1, kinds.Distinct().Count());
            Assert.Equal(ResponseCode.EXCEED_MYSTORE_BUY_COUNT, Code(await MyCall("Store.buyMyStore", offer.objectID)));
        }

        foreach ((int count, int price) in new[] { (0, 0), (1, 5), (2, 10), (3, 15), (4, 20) })
        {
            Change(static it => it.Me.diamond = 100);
            // The caller sends the number of renewals it believes were made. A wrong one, here one
            // too many, is refused before anything is paid, as the balance below shows.
            Assert.Equal(ResponseCode.NOT_AVAILABLE_MYSTORE_RESET, Code(await MyCall("Store.resetMyStoreList", count + 1)));
            MyStoreInfo renewed = await Ask<MyStoreInfo>("Store.resetMyStoreList", count);
            Assert.Equal((count + 1, 6), (renewed.resetCount, renewed.storeList.Count(static it => it.availableCount == 1)));
            // The first renewal is free and each further one costs 5 more, up to 20 for the fifth.
            Assert.Equal(100 - price, Look(static it => it.Me.diamond));
        }
        // Five is the right count by now, so this refusal comes from the limit of renewals.
        Assert.Equal(ResponseCode.EXCEED_MYSTORE_RESET_COUNT, Code(await MyCall("Store.resetMyStoreList", 5)));

        // Taken from the last list of the day; after midnight this number must be refused as
        // yesterday's, with a code of its own, and the renewals start at 0 again.
        long yesterday = (await Mine()).storeList[0].objectID;
        await Restart(new() { Clock = ServerTime.Parse("2026-12-24T00:00") });
        await Login(guest);
        Assert.Equal(ResponseCode.NOT_TODAY_PRODUCT, Code(await MyCall("Store.buyMyStore", yesterday)));
        Assert.Equal(0, (await Mine()).resetCount);

        Task<MyStoreInfo> Mine() => Ask<MyStoreInfo>("Store.getMyStoreInfo");
    }

    [Fact]
    public void Every_day_has_something_new_and_something_that_ends_and_all_look_different()
    {
        for (DateOnly day = new(2026, 12, 23); day < new DateOnly(2026, 12, 30); day = day.AddDays(1))
        {
            // The tables are drafted directly for each of seven days, without asking the server.
            WorldDraft world = GameWorld.Draft("http://here/", day);
            Product[] shelf = [.. world.Rows<Product>().Where(static it => it.Row is not CardInvenExpandStoreData)];
            Assert.Contains(shelf, it => it.Row.timeStartAt == ServerTime.Start(day));
            Assert.Contains(shelf, it => it.Row.timeEndAt == ServerTime.Start(day.AddDays(1)));
            // The game reads the tables once: those who play past midnight need what comes then.
            Assert.Contains(shelf, it => it.Row.timeStartAt == ServerTime.Start(day.AddDays(1)));
            Assert.Distinct(shelf.Select(static it => it.Row.productImage[0]));
            Assert.All(shelf, static it => Assert.Equal((it.Key, 3, 3), (it.Key, it.Row.productImage.Length, it.Row.productBgImage.Length)));
        }
    }

    /// <summary>
    /// Starts the server at the given time with a new, well-funded guest and returns a draft of
    /// that day's tables, by which a test knows what is for sale. The change of the purse has to
    /// follow the login, as it goes by Me.
    /// </summary>
    private async Task<WorldDraft> Begin(string time)
    {
        DateTimeOffset clock = ServerTime.Parse(time)!.Value;
        await Restart(new() { Clock = clock });
        await Login(guest = await CreateGuest("ルミ"));
        Change(static it => (it.Me.diamond, it.Me.rhythmPoint, it.Me.maxCardInvenCount) = (1000, 100_000, 1000));
        return GameWorld.Draft("http://here/", DateOnly.FromDateTime(clock.DateTime));
    }

    private async Task<int> Offer(int code) => Code(await MyCall("Store.buyRecommendItem", code, 0));

    private async Task<T> Ask<T>(string call, params object[] parameters) => Json.Read<T>((await MyCall(call, parameters)).GetProperty("result"))!;

    /// <summary>What the game hears of the stock that all players share.</summary>
    private static long Left(JsonElement answer) => answer.GetProperty("invoke").EnumerateArray()
        .Single(static it => it.GetProperty("method").GetString() == "limitedRecommendStore")
        .GetProperty("params").EnumerateArray().Select(static it => Json.Read<LimitedBuyCount>(it)!).Single(static it => it.code == FromAll).remainCount;

    /// <summary>
    /// Saves within the same opened store, without which a change would be lost when it closes; the
    /// returned value only satisfies Look.
    /// </summary>
    private void Change(Action<PlayerState> change) => Look(it =>
    {
        change(it);
        it.Save();
        return true;
    });

    /// <summary>
    /// Opens the store anew each time, so it sees what the server has written up to then.
    /// </summary>
    private T Look<T>(Func<PlayerState, T> look)
    {
        using PlayerStore store = new(Path.Combine(GameServer.Folder, "players.db"));
        return look(new(store, Me));
    }
}
