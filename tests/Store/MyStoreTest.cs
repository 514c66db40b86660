/*
 * Plays the player's own shop against a StandInServer: buying an offer, paying for a new list, the
 * change at midnight and the mark in the menu. The constructor sets the time, opens the tables and
 * waits until the StorePopup is focused, so each test starts inside the shop. Tests register the
 * server's answers before the step that asks for them, then use Confirm to get through the popups
 * back to the shop.
 */
using Lumora.Tests.Net;
using Lumora.Tests.Views;

namespace Lumora.Tests.Shop;

/// <summary>The player's own shop, a quarter of an hour before midnight.</summary>
public sealed class MyStoreTest : ViewsTest
{
    private const short Own = (short)StoreMenuControl.STORECODE.MyStore;

    private static readonly DateTimeOffset Night = new(2026, 12, 14, 23, 45, 0, TimeSpan.FromHours(9));

    private readonly StandInServer server = new();

    public MyStoreTest()
    {
        ApiExceptControl.Open();
        // The clock is set before the shop opens, so its offers belong to the evening of the 14th.
        TimeControl.Sync(Night.ToUnixTimeMilliseconds());
        MyStoreSamples.OpenTables();
        Storage<short, StoreMenuData>.Open([new() { code = Own, unLock = true, tabGroup = 6, storeType = (short)StorePopup.TYPE.MyStore }],
            static it => it.code);
        StoreMenuControl.Open();
        StoreAssist.Open(StorePopup.TYPE.MyStore, null, null, PaymentCategory.MAX, -1);
        StepUntil(static () => Popup.Focused is StorePopup && !LoadingIndicator.IsActive);
        Step(30);
    }

    /// <summary>
    /// Looked up among all opened popups, because another one may have the focus while the shop
    /// lies below it.
    /// </summary>
    private static MyStoreView Page => ((StorePopup)Popup.Opened.First(static it => it is StorePopup)).myStore;

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    /// <summary>Confirms whatever comes until the shop is back.</summary>
    private static int Confirm()
    {
        int count = 0;
        StepBackTo<StorePopup>(() =>
        {
            // A popup that is still opening or whose OK is off gets another try at a later step.
            // The shop itself is left out, so count holds only what lay above it.
            if (Popup.Focused is not { IsOpened: true, BtnOkEnable: true } popup || popup is StorePopup)
                return;
            count++;
            popup.OnOk();
            Step(2);
        });
        return count;
    }

    [Fact]
    public void An_offer_is_sold_once_and_only_for_its_price()
    {
        server.On("Store.buyMyStore", Array.Empty<RecentProvide>());
        Do("press items[3]/btnBuy");
        Confirm();
        // The price is taken on the client, since the server's answer is an empty list; the
        // parameters show which offer was asked for.
        Assert.Equal((1220, "[0,\"\",4]"), (UserControl.Diamond, server.Params("Store.buyMyStore")));
        Assert.True(Page.items[3].Offer.IsSoldOut);
        Assert.False(Page.items[3].btnBuy.Interactable);

        // The next purchase is refused as already used up, and the list fetched after that holds a
        // single offer.
        server.Fail("Store.buyMyStore", ResponseCode.EXCEED_MYSTORE_BUY_COUNT);
        server.On("Store.getMyStoreInfo",
            new MyStoreInfo { storeList = [new() { objectID = 9, availableCount = 1, goodsType = MyStoreGoods.ProvidableItem, myStoreDataCode = 3 }] });
        Do("press items[4]/btnBuy");
        Confirm();
        Confirm();
        // What was sold elsewhere shows that the offers are others now.
        Assert.Equal((320, 1), (UserControl.VexaCoin, Page.items.Count(static it => it.Object.ActiveSelf)));
    }

    [Fact]
    public void A_new_list_costs_its_step_until_the_last_minute_and_midnight_brings_one_for_nothing()
    {
        server.On("Store.resetMyStoreList", new MyStoreInfo { resetCount = 2, storeList = [Offer(11), Offer(12)] });
        Do("press btnReset");
        Confirm();
        // Three new lists a day are allowed: the answer says 2 are used, so 1 remains.
        Assert.Equal((1245, "[0,\"\",1]", 1), (UserControl.Diamond, server.Params("Store.resetMyStoreList"), MyStoreInfoControl.RemainCount));
        Assert.Equal(2, Page.items.Count(static it => it.Object.ActiveSelf));

        // This is 23:59:12, less than a minute before the change of day, when a new list can no
        // longer be bought.
        TimeControl.Sync(Night.AddMinutes(14.2).ToUnixTimeMilliseconds());
        Step(70);
        Assert.False(Page.btnReset.Interactable);

        // Registered before the time passes midnight, because the page then asks for the new list
        // without any press.
        server.On("Store.getMyStoreInfo", new MyStoreInfo { storeList = [Offer(21), Offer(22), Offer(23)] });
        TimeControl.Sync(Night.AddMinutes(15.1).ToUnixTimeMilliseconds());
        Assert.Equal(1, Confirm());
        // This answer names no resetCount, so all three new lists are there again.
        Assert.Equal((3, 3), (Page.items.Count(static it => it.Object.ActiveSelf), MyStoreInfoControl.RemainCount));

        static MyStoreInfo.MyStore Offer(long number) =>
            new() { objectID = number, availableCount = 1, goodsType = MyStoreGoods.ProvidableItem, myStoreDataCode = 3 };
    }

    [Fact]
    public void The_menu_marks_the_offers_of_another_day_until_they_were_seen()
    {
        server.On("Store.getMyStoreInfo", new MyStoreInfo());
        Popup.Focused!.OnX();
        // The shop was open on this evening, so its offers count as seen. An hour later it is
        // 00:45 of the next day, and the mark stays until MarkSeen.
        Assert.False(IsMarked(Night));
        Assert.True(IsMarked(Night.AddHours(1)));
        Assert.True(IsMarked(Night.AddHours(2)));
        StoreMenuControl.Find(Own)!.MarkSeen();
        Assert.False(IsMarked(Night.AddHours(3)));

        // As after a start of the game.
        static bool IsMarked(DateTimeOffset time)
        {
            TimeControl.Sync(time.ToUnixTimeMilliseconds());
            // Drops the list that is held, so that the next call has to ask for it at the new
            // time.
            MyStoreInfoControl.Forget();
            bool isKnown = false;
            MyStoreInfoControl.GetMyStoreInfo(_ => isKnown = true);
            StepUntil(() => isKnown);
            return StoreMenuControl.Find(Own)!.IsNew;
        }
    }
}
