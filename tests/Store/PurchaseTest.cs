using Lumora.Tests.Net;

namespace Lumora.Tests.Shop;

/// <summary>The one flow by which everything is bought, and the shop behind it.</summary>
public sealed class PurchaseTest : ServedTest
{
    private const short Pack = 1, Twice = 2, Mics = 3;

    public PurchaseTest()
    {
        TimeControl.Sync(1_798_000_000_000);
        // The balances fit the prices below: 100 diamonds pay for exactly one card pack, 30 arena
        // coins cover the second price of the special item, and 48 mics leave too little room for
        // 3 more.
        UserControl.Open(new() { objectID = 7, freeDiamond = 100, arenaCoin = 30, mic = 48, maxCardInvenCount = 5 });
        Storage<short, StoreMenuData>.Open([Menu(1, StorePopup.TYPE.CardPack), Menu(2, StorePopup.TYPE.Special), Menu(3, StorePopup.TYPE.Headphone),
            Menu(4, StorePopup.TYPE.Diamond), Menu(5, StorePopup.TYPE.InvenExpand)], static it => it.code);
        Storage<short, CardStoreData>.Open([new() { code = Pack, storeMenuID = 1, quantity = 5, price = 100,
            paymentCategory = PaymentCategory.CARD_PACK_PREMIUM_5, buyCount = 1 }], static it => it.code);
        Storage<short, SpecialStoreData>.Open([new() { code = Twice, storeMenuID = 2, payment1 = PaymentCategory.DIAMOND, price1 = 40,
            payment2 = PaymentCategory.ARENACOIN, price2 = 30 }], static it => it.code);
        Storage<short, HeadphoneStoreData>.Open([new() { code = Mics, storeMenuID = 3, quantity = 3, price = 10, itemCategory = PaymentCategory.MIC }],
            static it => it.code);
        Storage<short, DiamondStoreData>.Open([new() { code = 4, storeMenuID = 4, sku = "zr://nowhere" }], static it => it.code);
        Storage<short, CardInvenExpandStoreData>.Open([new() { code = 5, storeMenuID = 5, quantity = 10, price = 15 }], static it => it.code);
        // Runs after the rows are in Storage, because the store controls are built from them.
        foreach (Feature.Table table in Features.All.SelectMany(static it => it.Tables).Where(static it => it.Name.Contains("Store")))
            table.Open!();
    }

    private static StoreMenuData Menu(short code, StorePopup.TYPE page) => new() { code = code, unLock = true, tabGroup = code, storeType = (short)page };

    /// <summary>Opens the shop, buys the first product of a page, and confirms whatever comes until the shop is back.</summary>
    private static string Buy(StorePopup.TYPE page)
    {
        // A shop that is already open is used again, so one test can buy several times and see
        // where the previous purchase led.
        if (!StoreAssist.IsViewingStore)
            StoreAssist.Open(page, null, null, PaymentCategory.MAX, -1);
        StepUntil(static () => Popup.Focused is StorePopup);
        StorePopup shop = (StorePopup)Popup.Focused!;
        shop.SetState(page);
        Step(30);
        Do("press btnBuy");
        List<string> seen = [];
        // Focus alone does not end the wait: the contents of the shop must be visible again too.
        // Otherwise the next press could come while the shop is still hidden.
        StepUntil(() =>
        {
            if (Popup.Focused is { IsOpened: true, BtnOkEnable: true } popup and not StorePopup)
            {
                // Cuts the name at its first underscore, so Popup_Store_Buy is noted as Store_Buy.
                seen.Add(popup.Name.Split('_', 2)[^1]);
                popup.OnOk();
                Step(2);
            }
            return Popup.Focused == shop && !shop.contentsBase.transform.IsHideTransform();
        });
        Step(2);
        return string.Join(' ', seen);
    }

    private static bool Shows(StorePopup.TYPE page) => ((StorePopup)Popup.Focused!).Page == page;

    [Fact]
    public void Both_prices_go_once_and_what_has_its_limit_is_sold_out()
    {
        server.On("Store.buySpecialItem", Array.Empty<RecentProvide>());
        Assert.Equal("Store_Buy Notice_1Btn", Buy(StorePopup.TYPE.Special));
        // One purchase takes both prices: 100 - 40 = 60 diamonds and 30 - 30 = 0 arena coins.
        Assert.Equal((60, 0, 1L), (UserControl.Diamond, UserControl.ArenaCoin, StoreControl.SpecialUserBuyCountMap[Twice]));

        // The 60 diamonds left would not pay for the pack at 100, and the path would end in the
        // popup for a shortage.
        UserControl.FreeDiamond = 100;
        server.On("Store.buyCardPack", Array.Empty<RecentProvide>());
        Assert.Equal("Store_Buy Notice_1Btn", Buy(StorePopup.TYPE.CardPack));
        // The pack has buyCount 1, so after one purchase its button can't be pressed and the step
        // throws.
        Assert.Throws<Steps.StepException>(static () => Do("press btnBuy"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_door_leads_to_the_offers_that_show_themselves_while_there_are_some()
    {
        PopupListStoreSamples.OpenTables(left: 1);
        Left(1);
        StoreAssist.Open(StorePopup.TYPE.CardPack, null, null, PaymentCategory.MAX, -1);
        StepUntil(static () => Popup.Focused is StorePopup);
        StorePopup shop = (StorePopup)Popup.Focused!;
        Step(30);
        Do("press offers");
        StepUntil(static () => Popup.Focused is PopupListStorePopup { IsOpened: true, offers.Count: 2 });
        // Changes the answer while the list of offers is open. The shop still shows its door on
        // the first return, and hides it only after the next press has met the zero.
        Left(0);
        Popup.Focused!.OnBack();
        StepUntil(() => Popup.Focused == shop && !shop.contentsBase.transform.IsHideTransform());
        Assert.True(shop.offers.ActiveSelf);

        // The last one goes while the shop is open.
        Do("press offers");
        StepUntil(static () => Popup.Focused is { IsOpened: true } and not StorePopup);
        Popup.Focused!.OnBack();
        StepUntil(() => Popup.Focused == shop && !shop.contentsBase.transform.IsHideTransform());
        Step(2);
        Assert.False(shop.offers.ActiveSelf);

        void Left(short count) => server.On("Store.isAvailablePopupStore", Enumerable.Repeat(new AvailablePopupStore { count = count }, 3).ToArray());
    }

    [Fact]
    public void What_cannot_be_bought_is_not_asked_for_and_leads_to_where_it_can_be_changed()
    {
        // One diamond less than the price: the popup for a shortage replaces the usual question,
        // and confirming it leads to the diamond page.
        UserControl.FreeDiamond = 99;
        Assert.Equal("Store_Buy_Short", Buy(StorePopup.TYPE.CardPack));
        Assert.True(Shows(StorePopup.TYPE.Diamond));
        UserControl.FreeDiamond = 100;
        // Four places can't hold a pack of five cards. Here the purchase is confirmed first, and
        // the notice after it leads to the page that sells places.
        UserControl.CardInvenMaxCount = 4;
        Assert.Equal("Store_Buy Notice_1Btn", Buy(StorePopup.TYPE.CardPack));
        Assert.True(Shows(StorePopup.TYPE.InvenExpand));
        // Nobody has more places than these.
        UserControl.CardInvenExpandCount = 10;
        // With the expansions used up, the same two popups appear, but the player stays on the
        // page of card packs.
        Assert.Equal("Store_Buy Notice_1Btn", Buy(StorePopup.TYPE.CardPack));
        Assert.True(Shows(StorePopup.TYPE.CardPack));
        // 48 and 3 more are too many.
        Assert.Equal("Store_Buy Notice_1Btn", Buy(StorePopup.TYPE.Headphone));
        // All four attempts must end before a purchase is sent, so the server may not have seen a
        // single one.
        Assert.DoesNotContain(server.Calls, static it => it.StartsWith("Store.buy"));
    }

    [Theory]
    [InlineData(LeagueWeeklyClass.CLASS_M1, true)]
    [InlineData(LeagueWeeklyClass.CLASS_M2, false)]
    [InlineData(LeagueWeeklyClass.CLASS_M3, false)]
    public void A_ticket_over_a_class_is_there_while_one_lies_above_the_next(LeagueWeeklyClass league, bool isOffered)
    {
        // Replaces the special products with this one ticket, so whether the page has any product
        // depends on the league class alone.
        Storage<short, SpecialStoreData>.Open([new() { code = 9, storeMenuID = 2, paymentCategory = PaymentCategory.JUMPUP_TICKET }], static it => it.code);
        SpecialStoreControl.Open();
        LeagueControl.Open(new() { leagueClass = league, ranking = [] });
        Assert.Equal(isOffered, StoreMenuControl.Find(2)!.Products.Count > 0);
    }

    [Fact]
    public void Only_who_confirms_that_something_is_missing_is_led_to_it()
    {
        UserControl.CardInvenMaxCount = 4;
        StoreAssist.Open(StorePopup.TYPE.CardPack, null, null, PaymentCategory.MAX, -1);
        StepUntil(static () => Popup.Focused is StorePopup);
        Step(30);
        Do("""
            press btnBuy
            wait popup Popup_Store_Buy
            press Popup_Store_Buy/btnOk
            wait popup Popup_Notice_1Btn
            """);
        // Going back instead of confirming must leave the page as it was. With the same four
        // places, a confirmed notice leads to InvenExpand.
        Popup.Focused!.OnBack();
        StepUntil(static () => Popup.Focused is StorePopup);
        Step(30);
        Assert.True(Shows(StorePopup.TYPE.CardPack));
    }

    /// <summary>
    /// A lack of diamonds leads straight to the diamond page without a notice, while the other
    /// codes are explained first. Only a full inventory then changes the page; the rest stay with
    /// the card packs.
    /// </summary>
    [Theory]
    [InlineData(ResponseCode.NOT_ENOUGH_DIAMOND, "Store_Buy", StorePopup.TYPE.Diamond)]
    [InlineData(ResponseCode.EXCEED_MAX_CARD_INVENTORY, "Store_Buy Notice_1Btn", StorePopup.TYPE.InvenExpand)]
    [InlineData(ResponseCode.NOT_AVAILABLE_PRODUCT, "Store_Buy Notice_1Btn", StorePopup.TYPE.CardPack)]
    [InlineData(ResponseCode.EXCEED_MAX_ROOM, "Store_Buy Notice_1Btn", StorePopup.TYPE.CardPack)]
    [InlineData(-6055, "Store_Buy Notice_1Btn", StorePopup.TYPE.CardPack)]
    public void A_refusal_takes_nothing_and_ends_in_the_shop(int code, string seen, StorePopup.TYPE page)
    {
        // The player has enough diamonds and places here, so the purchase is really sent and the
        // refusal comes from the server.
        server.Fail("Store.buyCardPack", code);
        Assert.Equal(seen, Buy(StorePopup.TYPE.CardPack));
        // The price and the purchase count may change only after a success: 100 diamonds remain
        // and the count map stays empty.
        Assert.Equal((100, true), (UserControl.Diamond, Shows(page)));
        Assert.Empty(StoreControl.CardPackCountMap);
    }
}
