/*
 * Opens the lobby's background shop over a small table of offers at a fixed time and works it by
 * clicks and steps. The constructor fills the tables first, then opens the controls that read
 * them, and last the shop itself. Seen reads the codes of the visible offers back from the list,
 * and Show uses their places there to click one.
 */
using Lumora.Tests.Net;

namespace Lumora.Tests.Lobby;

/// <summary>The shop for backgrounds of the lobby, and what a player can do with one.</summary>
public sealed class BackgroundShopTest : ServedTest
{
    private const long Now = 1_798_000_000_000;

    /// <summary>
    /// Each code is named after the state of its offer at Now, and serves as the code of the
    /// background too.
    /// </summary>
    private const short Up = 1, Ended = 2, ForSale = 3, ToCome = 4, Never = 5, Elsewhere = 6;

    public BackgroundShopTest()
    {
        TimeControl.Sync(Now);
        GroupControl.SetBuiltIn();
        UserControl.Open(new() { objectID = 5, freeDiamond = 100, equipedLobbyBgList = [Up] });
        MyLobbyControl.AddMyLobbBgList(Up);
        LobbyBgStoreData[] offers =
        [
            new() { code = Up, orderIndex = 4 },
            new() { code = Ended, orderIndex = 2, sellType = 1, timeEndAt = Now - 1 },
            new() { code = ForSale, orderIndex = 3, paymentCategory = (short)PaymentCategory.DIAMOND, price = 50 },
            new() { code = ToCome, orderIndex = 1, timeStartAt = Now + 1000 },
            new() { code = Never, timeStartAt = long.MaxValue },
            new() { code = Elsewhere, targetDevice = (int)Channel.IOS },
        ];
        // Ties each offer to the background row of the same code, which is opened just below.
        foreach (LobbyBgStoreData offer in offers)
            offer.lobbyBgID = offer.code;
        Storage<short, LobbyBgData>.Open([.. offers.Select(static it => new LobbyBgData { code = it.code, groupID = 18 })], static it => it.code);
        Storage<short, LobbyBgStoreData>.Open([.. offers], static it => it.code);
        LobbyBgDataControl.Open();
        LobbyBgStoreDataControl.Open();
        MyLobbyAssist.OnBgStore(null);
        Step(2);
    }

    private static MyLobbyStorePopup Shop => Popup.Opened.OfType<MyLobbyStorePopup>().Single();

    /// <summary>
    /// Children that are switched off are passed over, so this is what a player would see, from
    /// first to last.
    /// </summary>
    private static short[] Seen =>
        [.. Shop.offers.list.Content!.Children.Where(static it => it.Object.ActiveSelf).Select(static it => it.Object.Get<MyLobbyBgStroreItem>()!.Offer.Code)];

    /// <summary>
    /// The offer must be among those seen, for IndexOf gives -1 for any other and there is no such
    /// cell.
    /// </summary>
    private static void Show(short offer) => Click(Shop.offers.list.CellAt(Array.IndexOf(Seen, offer))!.Node);

    [Fact]
    public void Offers_stand_in_their_order_and_all_of_them_are_seen_when_another_sale_begins()
    {
        // Sorted by orderIndex 2, 3 and 4. ToCome has not begun and Elsewhere is for another
        // device, while Ended is still listed although its time is over.
        Assert.Equal([Ended, ForSale, Up], Seen);
        // The one whose time is none is told, and keeps no other out.
        Assert.Single(Errors);
        Do("press \"期間限定\"");
        Assert.Equal([Ended], Seen);
        Do("press \"所持\"");
        Assert.True(Shop.offers.noItemObj.ActiveSelf);
        // ToCome begins 1000 ms after Now, so it has started by then and comes first with
        // orderIndex 1. Both filters chosen above fall back to 0, or the new offer would stay
        // hidden.
        TimeControl.Sync(Now + 2000);
        Step(2);
        Assert.Equal([ToCome, Ended, ForSale, Up], Seen);
        Assert.Equal((0, 0), (Shop.offers.taps!.ChosenIndex, Shop.offers.haves.ChosenIndex));
    }

    [Fact]
    public void The_last_background_stays_up()
    {
        // Up is the only background in use, so the button may not take it down: a toast appears
        // and the server is not called.
        Show(Up);
        Do("press panel/btnBuy");
        Assert.True(Toast.IsActive);
        Assert.DoesNotContain("Account.changeLobbyBgList", server.Calls);
    }

    [Fact]
    public void What_has_gone_from_the_shop_meanwhile_is_looked_at_no_longer()
    {
        server.Fail("Store.buyLobbyBgItem", ResponseCode.NOT_AVAILABLE_PRODUCT);
        Show(ForSale);
        Do("""
            press panel/btnBuy
            press "購入する"
            """);
        StepUntil(static () => Popup.Focused?.Name == "System/Popup_Notice_1Btn");
        Popup.Focused!.OnOk();
        StepUntil(static () => Popup.Focused == Shop);
        // Only the shop is still open, and the 50 diamonds of the price have not been taken from
        // the 100.
        Assert.Equal((1, 100), (Popup.OpenCount, UserControl.Diamond));
    }
}
