/*
 * Plays through the shop against a real local server, so that what the client counts can be
 * compared with what the server has stored. Most tests call GetRich to change the player at the
 * server and log in again, Enter to open the shop, and Buy to purchase from a menu, with
 * ConfirmAll answering the popups. State is a text snapshot of the player's belongings; Compare
 * checks it against the server and against a fresh login. Further tests restart the server so that
 * it refuses calls or dies during a purchase.
 */
using Lumora.Server;
using Lumora.Tests.ServerSide;

namespace Lumora.Tests.Shop;

/// <summary>The shop with all that it sells, at the game's own server.</summary>
public sealed class StoreVisitTest : RealServerTest
{
    /// <summary>
    /// Each of these menus must have something that a rich player can buy and a poor one can't,
    /// since one test walks through them all in both conditions.
    /// </summary>
    private static readonly short[] Menus = [100, 101, 2000, 2001, 3001, 3002, 3003, 4000, 6000, 7000, 8000, 9000];

    public StoreVisitTest() => Begin(static () =>
    {
        OpenTables();
        LoginWithCards();
    });

    /// <summary>
    /// Looks among all objects instead of taking the focused popup, so the shop is found while
    /// another popup lies over it.
    /// </summary>
    private static StorePopup Shop => World.First<StorePopup>()!;

    private static Dictionary<short, long>[] Counts =>
    [
        StoreControl.CountMap, StoreControl.CardPackCountMap, StoreControl.RythemCountMap, StoreControl.HeadPhoneCountMap, StoreControl.SpecialUserBuyCountMap,
    ];

    /// <summary>
    /// Counts only what the five maps record. My store, backgrounds, artist packs and more places
    /// are bought without raising it, so expected totals are lower than the number of purchases.
    /// </summary>
    private static long Purchases => Counts.Sum(static it => it.Values.Sum());

    /// <summary>What the player has, as the game counts it.</summary>
    private static string State => Json.Write(new
    {
        UserControl.Diamond, UserControl.RhythmPoint, UserControl.Headphone, UserControl.VexaCoin, UserControl.Mic, UserControl.ArenaCoin,
        UserControl.CardInvenMaxCount, UserControl.CardInvenExpandCount, UserControl.ThemeChanger,
        cards = InventoryControl.CardMap.Keys.Order(),
        book = CardBookControl.MyInfo!.Count,
        counts = Counts.Select(static it => it.OrderBy(static count => count.Key)),
        tickets =
            from kind in Enum.GetValues<PaymentCategory>().Distinct()
            from code in Enumerable.Range(0, 5)
            select UserControl.FindSelectCardCount(kind, code),
    });

    [Fact]
    public void The_music_of_the_scene_makes_room_for_that_of_the_shop()
    {
        MiniAudioCS.StartUp(Log.Info, Log.Warning, Log.Error);
        BgmPlayer.Create(MakeFileUrl.Rebuild(AssetControl.PATH_BUILTIN_BGM, true));
        BgmPlayer.PlaySingle(AssetControl.BGM_MAIN);
        Flow<bool> visit = StoreAssist.Visit(StorePopup.TYPE.CardPack);
        // Waits until the main music has really stopped, since both may play for a while during
        // the change.
        StepUntil(static () => StoreAssist.IsViewingStore && !BgmPlayer.IsPlaying(AssetControl.BGM_MAIN));
        Assert.True(BgmPlayer.IsPlaying(AssetControl.BGM_SHOP));
        Shop.OnX();
        StepUntil(() => visit.IsDone && !BgmPlayer.IsPlaying(AssetControl.BGM_SHOP));
        Assert.True(BgmPlayer.IsPlaying(AssetControl.BGM_MAIN));

        // Who leaves at once turns the music round, and it waits for an artist who still speaks.
        visit = StoreAssist.Visit(StorePopup.TYPE.CardPack);
        StepUntil(static () => StoreAssist.IsViewingStore);
        // Five frames are too few for the change of music to finish, so leaving now must reverse
        // it midway.
        Step(5);
        VoiceControl.Open();
        CancellableSignal silence = new();
        // Plays a music file as the spoken line, to have a voice that lasts until the signal ends
        // it.
        VoiceControl.PlayLine(MakeFileUrl.Rebuild(AssetControl.PATH_BUILTIN_BGM, true) + AssetControl.BGM_MAIN, silence);
        Shop.OnX();
        StepUntil(() => visit.IsDone && !BgmPlayer.IsPlaying(AssetControl.BGM_SHOP));
        Step(60);
        // After 60 frames the music is back but still at its starting volume: while the voice
        // speaks, it must not grow louder.
        Assert.Equal(BgmPlayer.bgmSound_begin_volume, Volume());
        CancellableSignal.Cancel(silence);
        // Once the voice is cancelled, the volume has to climb to its full value by itself.
        StepUntil(static () => Volume() >= BgmPlayer.bgmSound_volume);
        VoiceControl.Close();
        BgmPlayer.Destroy();
        MiniAudioCS.CleanUp();

        static float Volume() => MiniAudioCS.GetVolume(BgmPlayer.GetAt(BgmPlayer.FindIndex(AssetControl.BGM_MAIN))!.Handle);
    }

    private static void GetRich()
    {
        // The balances are changed and saved at the server, which decides whether a purchase is
        // possible. The client learns of them only through the login that follows.
        AtServer(static it =>
        {
            (it.Me.diamond, it.Me.rhythmPoint, it.Me.vexaCoin, it.Me.arenaCoin, it.Me.maxCardInvenCount) = (5000, 100_000, 1000, 1000, 500);
            it.Save();
            return true;
        });
        LoginAgain();
    }

    private static void LoginAgain()
    {
        // Drops what the client has counted, so that everything afterwards comes from the server.
        UserControl.Close();
        Assert.Equal(1000, Login());
    }

    private static void Compare()
    {
        // Taken before the login below, which replaces these values. State sorts its keys, so two
        // snapshots differ only when the contents do.
        string counted = State;
        // The client shows one sum where the server keeps paid and free amounts apart, so these
        // are added first.
        Assert.Equal(
            (UserControl.Diamond, UserControl.RhythmPoint, InventoryControl.CardMapCount),
            AtServer(static it => (it.Me.diamond + it.Me.freeDiamond, it.Me.rhythmPoint + it.Me.freeRhythmPoint, it.Cards.Owned.Count)));
        // A fresh login must give the same snapshot. This also covers what the three values above
        // leave out, such as tickets, counts and places.
        LoginAgain();
        Assert.Equal(counted, State);
    }

    /// <summary>
    /// World.All also returns objects that are switched off, and a click must land on one the
    /// player can see.
    /// </summary>
    private static IEnumerable<T> Shown<T>() where T : Component => World.All<T>().Where(static it => it.Object.ActiveInHierarchy);

    private static void Enter()
    {
        StoreAssist.Open(StorePopup.TYPE.NewBanner, null, null, PaymentCategory.MAX, -1);
        StepUntil(static () => Popup.Focused is StorePopup { IsOpened: true });
        Step(3);
    }

    /// <summary>Buys the first product of a menu that has a price, or a certain one, and confirms whatever comes until the shop is back.</summary>
    /// <param name="menu">Its page is opened.</param>
    /// <param name="meanwhile">Runs in each frame.</param>
    /// <param name="product">On the last cells of the page.</param>
    /// <param name="isReset">Takes new offers of the player's own shop in place of buying one.</param>
    /// <returns>What was said on the way.</returns>
    private static string Buy(short menu, Action? meanwhile = null, short? product = null, bool isReset = false)
    {
        Shop.SetState(StoreMenuControl.Find(menu)!);
        Step(30);
        // Brings the last cells into view before the search, because only items shown on the page
        // can be found and clicked.
        if (product is not null)
            Shop.cells.JumpTo(Shop.cells.Count - 1);
        Step();
        // Each kind of page has its own items. The arm for a reset must stand before the plain one
        // for MyStore, or it would never be chosen. A background is clicked itself and is bought
        // in the popup that it opens, which ConfirmAll handles. Without a product the first one
        // with a price is taken; a product asked for by code may be free.
        Click(Shop.Page switch
        {
            StorePopup.TYPE.MyStore when isReset => Shop.myStore.btnReset.Button!.Node,
            StorePopup.TYPE.MyStore => Shop.myStore.items.First(static it => it.btnBuy.Interactable).btnBuy.Button!.Node,
            StorePopup.TYPE.BGStore => Shown<MyLobbyBgStroreItem>().First(static it => it.Offer is { Price: > 0, IsNonPurchasable: false }).Node,
            StorePopup.TYPE.ArtistPack => Shown<ArtistPackItem>().First(static it => it.btnBuy.gameObject!.ActiveSelf).btnBuy.Button!.Node,
            _ => Shown<StoreItem>().First(it => it.btnBuy.Interactable && (product is null ? it.Product.Prices.Length > 0 : it.Product.Code == product))
                .btnBuy.Button!.Node,
        });
        return ConfirmAll(meanwhile);
    }

    /// <summary>Confirms whatever comes until the shop is back.</summary>
    /// <param name="meanwhile">Runs in each frame.</param>
    /// <returns>What was said on the way.</returns>
    private static string ConfirmAll(Action? meanwhile = null)
    {
        List<string> said = [];
        StepBackTo<StorePopup>(() =>
        {
            meanwhile?.Invoke();
            // The list of what was said tells the two visits apart: while it is empty, the buy
            // button is pressed, and later the popup is closed.
            if (Popup.Focused is MyLobbyStoreDetailPopup { IsOpened: true } background)
            {
                // It stays after the purchase, and goes where another page is in question.
                if (said.Count > 0)
                {
                    // After a shortage the player is led to another page, so this popup should be
                    // gone by then and not still be open.
                    Assert.DoesNotContain("Store_Buy_Short", said[^1]);
                    background.OnX();
                }
                else
                    Click(background.btnBuy.Node);
                Step(2);
            }
            else if (Popup.Focused is MissionPopup { IsOpened: true } missions)
            {
                // Noted by its full name, without a message; the refusal that expects
                // Popup_Mission relies on it.
                said.Add(missions.Name);
                missions.OnX();
            }
            else if (Popup.Focused is { IsOpened: true, BtnOkEnable: true } popup and not StorePopup and not ChangeGroupPopup)
            {
                // Name and message go together, so callers can search for words that the player
                // would read.
                said.Add($"{popup.Name.Split('_', 2)[^1]} {popup.GetParam()?.message}");
                // A reward popup that offers a cancel button is left by it, and everything else is
                // confirmed.
                popup.OnClick((popup is RewardPopup { BtnCancelVisible: true } ? popup.btnCancel : popup.btnOk)!.Button!);
                Step(2);
            }
        });
        return string.Join('|', said);
    }

    [Fact]
    public void Whoever_is_led_to_the_shop_twice_at_once_finds_one_on_the_second_page()
    {
        StoreAssist.Open(StorePopup.TYPE.Diamond, null, null, PaymentCategory.MAX, -1);
        // Asked for before a single frame has run, so the first shop isn't open yet. One popup
        // must remain, on the page asked for last.
        StoreAssist.Open(StorePopup.TYPE.RhythmPoint, null, null, PaymentCategory.MAX, -1);
        StepUntil(static () => Popup.Focused is StorePopup { IsOpened: true });
        Step(30);
        Assert.Equal(StorePopup.TYPE.RhythmPoint, Assert.IsType<StorePopup>(Assert.Single(Popup.Opened)).Page);
    }

    [Fact]
    public void Each_page_sells_to_who_can_pay_and_leads_others_to_what_they_lack()
    {
        Enter();
        string poor = State;
        foreach (short menu in Menus)
        {
            Buy(menu);
            // The menu is part of both tuples only so that a failure names the menu it happened
            // in.
            Assert.NotEqual((menu, StoreMenuControl.Find(menu)!.StoreType), (menu, Shop.Page));
            Assert.Contains(Shop.Page, new[] { StorePopup.TYPE.Diamond, StorePopup.TYPE.RhythmPoint, StorePopup.TYPE.Special });
        }
        // Being led through all the pages without money must not change anything the player has.
        Assert.Equal(poor, State);
        // The shop is closed before the new login and opened again after it, so that it shows the
        // new balances.
        Shop.OnX();
        GetRich();

        Enter();
        foreach (short menu in Menus)
        {
            string before = State;
            Buy(menu);
            // A purchase that succeeds returns to the page it started from, unlike the poor
            // player's attempts above.
            Assert.Equal((menu, StoreMenuControl.Find(menu)!.StoreType), (menu, Shop.Page));
            Assert.NotEqual((menu, before), (menu, State));
        }
        // More places, backgrounds, artist packs and the player's own shop count for themselves.
        Assert.Equal(Menus.Length - 4, Purchases);
        Assert.Empty(Errors);
        Compare();
    }

    [Fact]
    public void Who_is_led_back_to_the_shop_from_something_that_it_has_opened_sees_it()
    {
        Enter();
        StorePopup shop = Shop;
        shop.SetState(StorePopup.TYPE.Diamond);
        Step(30);
        Click(Shown<StoreItem>().First(static it => it.Product.Code == 201).btnBuy.Button!.Node);
        StepUntil(static () => Popup.Focused is { IsOpened: true } and not StorePopup);
        Step(20);
        Popup.Focused!.OnOk();
        StepUntil(static () => Popup.Focused is MissionPopup { IsOpened: true });
        Step(20);
        // The link is followed while the missions lie over the shop. The same shop popup must come
        // back to the front, visible and on the page of menu 3001, and no second one may open.
        UriExecuteControl.OpenUri(new("zr://store?menu=3001"), external: false, null);
        StepUntil(() => Popup.Focused == shop && !shop.contentsBase.transform.IsHideTransform());
        Assert.Equal(StorePopup.TYPE.RhythmPoint, shop.Page);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_limited_offer_sells_out()
    {
        const short Limited = 605;
        GetRich();
        Enter();
        // The count is checked before each purchase, so it must read 3, 2, 1 and end at 0.
        for (int left = 3; left > 0; left--)
        {
            Assert.Equal(left, StoreControl.LimitedCountMap[Limited]);
            Buy(100, product: Limited);
        }
        Assert.Equal(0, StoreControl.LimitedCountMap[Limited]);
        // What is sold out stays on the page, but its button can't be pressed.
        Assert.False(Shown<StoreItem>().Single(static it => it.Product.Code == Limited).btnBuy.Interactable);
        Compare();
    }

    [Fact]
    public void Points_are_paid_out_as_often_as_they_reach_their_reward()
    {
        const short Pack = 603, Reward = 2;
        GetRich();
        AtServer(static it =>
        {
            // Set after the login, so the client has to fetch the points from the server when the
            // page opens.
            it.Things.Points[Reward] = 390;
            it.Save();
            return true;
        });
        Enter();
        int cards = InventoryControl.CardMapCount;
        // One has waited since an earlier visit. Three cards are bought then, and five come with each reward of 200 points.
        Shop.SetState(StoreMenuControl.Find(100)!);
        ConfirmAll();
        // Opening the page pays one reward: 390 - 200 leaves 190 points and brings five cards.
        Assert.Equal(cards + 5, InventoryControl.CardMapCount);
        Buy(100, product: Pack);
        // The purchase brings its three cards and lifts the points past 200 again, which adds five
        // more.
        Assert.Equal(cards + 5 + 3 + 5, InventoryControl.CardMapCount);
        // From 190 the purchase must have added 20 points: 210 - 200 leaves 10. The control and
        // the display on the page have to agree.
        Assert.Equal((10, 10), (PointRewardControl.Find(Reward)!.Point, Shop.pointRewards.pointRewardList[1].currentPoint.Value));
        // This menu has no points to show, so the display left from the page before must be
        // hidden.
        Shop.SetState(StoreMenuControl.Find(101)!);
        Assert.False(Shop.pointRewards.Object.ActiveSelf);
        Compare();
    }

    [Fact]
    public void A_purchase_counts_once_though_the_server_ends_before_it_answers()
    {
        GetRich();
        Enter();
        (short Menu, string Call)[] purchases =
        [
            (100, "buyRecommendItem"), (2000, "buyCardPack"), (4000, "buySpecialItem"), (6000, "buyMyStore"), (7000, "buyLobbyBgItem"),
            (8000, "buyArtistPack"), (9000, "buyInvenExpand"),
        ];
        foreach ((short menu, string call) in purchases)
        {
            // A new server for each purchase holds back the answer to this one call, which leaves
            // time to stop it between the booking and the answer.
            LocalServer.StartAgain("--fail", $"Store.{call}=wait60");
            // Read after the restart and before the purchase, so that any difference later comes
            // from the purchase.
            int money = AtServer(Money);
            bool isKilled = false;
            Buy(menu, () =>
            {
                // Runs in each frame: as long as the money is unchanged, the purchase isn't booked
                // yet, and killing the server would prove nothing.
                if (isKilled || AtServer(Money) == money)
                    return;
                // Set before the restart, so that the server is killed once per purchase. The
                // client must then finish with a server that fails no call.
                isKilled = true;
                LocalServer.Running!.Kill();
                LocalServer.StartAgain("--fail", "");
            });
            // isKilled is checked too, as a purchase answered before the kill would otherwise pass
            // unnoticed.
            Assert.Equal((menu, true, StoreMenuControl.Find(menu)!.StoreType), (menu, isKilled, Shop.Page));
        }
        // Of the seven purchases only the first three are counted in the maps. A higher number
        // would mean that a repeated call was booked twice.
        Assert.Equal(3, Purchases);
        Compare();

        // One sum over several currencies is enough, since it only has to show that something was
        // paid, whatever the price was in.
        static int Money(PlayerState it) => it.Me.diamond + it.Me.freeDiamond + it.Me.rhythmPoint + it.Me.vexaCoin;
    }

    [Fact]
    public void Whatever_the_server_refuses_is_explained_and_the_shop_can_be_used()
    {
        (short Menu, string Call, int Code, string Words, StorePopup.TYPE Page)[] refusals =
        [
            (2000, "buyCardPack", ResponseCode.NOT_ENOUGH_DIAMOND, "", StorePopup.TYPE.Diamond),
            (2000, "buyCardPack", ResponseCode.NOT_ENOUGH_RHYTHM_POINT, "", StorePopup.TYPE.RhythmPoint),
            (2000, "buyCardPack", ResponseCode.NOT_ENOUGH_VEXACOIN, "Popup_Mission", StorePopup.TYPE.CardPack),
            (2000, "buyCardPack", ResponseCode.NOT_AVAILABLE_PRODUCT, "商品の内容が変わりました", StorePopup.TYPE.CardPack),
            (2000, "buyCardPack", ResponseCode.EXCEED_MAX_CARD_INVENTORY, "カードの所持枠がいっぱいです", StorePopup.TYPE.InvenExpand),
            (2000, "buyCardPack", -6056, "もう一度お試しください", StorePopup.TYPE.CardPack),
            (100, "checkDuplicateItem", ResponseCode.NOT_AVAILABLE_PRODUCT, "商品の内容が変わりました", StorePopup.TYPE.Recommend),
            (9000, "buyInvenExpand", ResponseCode.EXCEED_MAX_ROOM, "これ以上広げられません", StorePopup.TYPE.InvenExpand),
            (3003, "buyHeadphone", ResponseCode.EXCEED_MAX_MIC, "マイクは50本まで", StorePopup.TYPE.Mic),
            (6000, "buyMyStore", ResponseCode.NOT_AVAILABLE_MYSTORE, "新しい商品を確認してください", StorePopup.TYPE.MyStore),
            (6000, "buyMyStore", ResponseCode.EXCEED_MYSTORE_BUY_COUNT, "新しい商品を確認してください", StorePopup.TYPE.MyStore),
            (6000, "buyMyStore", -6053, "もう一度お試しください", StorePopup.TYPE.MyStore),
            (6000, "buyMyStore", ResponseCode.NOT_TODAY_PRODUCT, "新しい商品を確認してください", StorePopup.TYPE.MyStore),
            (6000, "resetMyStoreList", ResponseCode.NOT_AVAILABLE_MYSTORE_RESET, "まもなく品ぞろえが変わります", StorePopup.TYPE.MyStore),
            (6000, "resetMyStoreList", ResponseCode.EXCEED_MYSTORE_RESET_COUNT, "明日、また変えられます", StorePopup.TYPE.MyStore),
            (7000, "buyLobbyBgItem", ResponseCode.BG_NOT_FOR_SALE, "この背景は、今は買えません", StorePopup.TYPE.BGStore),
            (7000, "buyLobbyBgItem", ResponseCode.BG_OWNED, "この背景は、今は買えません", StorePopup.TYPE.BGStore),
            (8000, "buyArtistPack", ResponseCode.NOT_AVAILABLE_PRODUCT, "商品の内容が変わりました", StorePopup.TYPE.ArtistPack),
            (8000, "buyArtistPack", ResponseCode.ARTIST_PACK_OWNED, "もう持っています", StorePopup.TYPE.ArtistPack),
        ];
        GetRich();
        // All refusals are handed over at once and in the order of the loop. Calls that occur
        // several times, such as buyCardPack, use up their codes one after another, so the rows
        // and the loop must keep the same order.
        LocalServer.StartAgain("--fail", string.Join(',', refusals.Select(static it => $"Store.{it.Call}={it.Code}")));
        Enter();
        string before = State;
        foreach ((short menu, string call, int code, string words, StorePopup.TYPE page) in refusals)
        {
            // A reset is a different button on the same page, so it has to be asked for
            // explicitly.
            string said = Buy(menu, isReset: call == "resetMyStoreList");
            // An empty text is contained in any other, so rows with "" check only the page that is
            // reached.
            Assert.Contains(words, said);
            Assert.Equal((code, page), (code, Shop.Page));
        }
        // After 19 refusals the player must have exactly what was there before the first.
        Assert.Equal(before, State);
        // The list of failures is used up now, so an ordinary purchase must succeed and count as
        // the only one.
        Buy(2000);
        Assert.Equal(1, Purchases);
        Compare();
    }
}
