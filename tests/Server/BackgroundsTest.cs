/*
 * Plays a guest who buys backgrounds for the lobby and puts them up or takes them down, through
 * calls to the server by name. Buy and Change send one call and hand back its code, 1000 for
 * success, so a test reads as a row of codes. The order matters: a background is refused until its
 * offer has been bought.
 */
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public sealed class BackgroundsTest : ServerTest
{
    /// <summary>
    /// Offers and backgrounds have numbers of their own: offer 113 sells background 6, offer 101
    /// background 3. Buy takes the first kind, Change the second. ForEveryone is a background that
    /// is put up here without having been bought.
    /// </summary>
    private const int Free = 113, FreeBackground = 6, ForDiamonds = 101, DiamondBackground = 3, Ended = 110, FromEvent = 111, NotForSale = 114, ToCome = 115,
    ForEveryone = 1;

    private async Task<int> Buy(int offer) => Code(await MyCall("Store.buyLobbyBgItem", offer));

    private async Task<int> Change(int background, bool isUp) => Code(await MyCall("Account.changeLobbyBgList", background, isUp));

    [Fact]
    public async Task A_background_is_bought_once_and_only_then_put_up()
    {
        await Login(await CreateGuest("ルミ"));
        Assert.Equal(ResponseCode.NOT_AVAILABLE_PRODUCT, await Change(FreeBackground, true));
        // A tuple is evaluated from left to right, so the second purchase already finds the
        // background owned.
        Assert.Equal((1000, ResponseCode.BG_OWNED), (await Buy(Free), await Buy(Free)));
        Assert.Equal(1000, await Change(FreeBackground, true));

        // A player without a diamond gets nothing for it.
        Assert.Equal(ResponseCode.NOT_ENOUGH_DIAMOND, await Buy(ForDiamonds));
        Assert.Equal((ResponseCode.NOT_AVAILABLE_PRODUCT, ResponseCode.NOT_AVAILABLE_PRODUCT), (await Buy(Ended), await Buy(ToCome)));
        Assert.Equal((ResponseCode.BG_NOT_FOR_SALE, ResponseCode.BG_NOT_FOR_SALE), (await Buy(FromEvent), await Buy(NotForSale)));
        int[] owned = [.. (await MyCall("Account.getMyLobbyBgList")).GetProperty("result").EnumerateArray()
            .Select(static it => it.GetProperty("bgCode").GetInt32())];
        Assert.Contains(FreeBackground, owned);
        Assert.DoesNotContain(DiamondBackground, owned);
        // By its offer the player finds a background, to put it up or take it down.
        Assert.Subset(GameWorld.Draft(Url, new(2026, 12, 23)).Rows<LobbyBgStoreData>().Select(static it => (int)it.lobbyBgID).ToHashSet(), owned.ToHashSet());

        // The game may take down the last one, to put up another.
        Assert.Equal((1000, 1000, 1000), (await Change(FreeBackground, false), await Change(ForEveryone, false), await Change(ForEveryone, true)));
    }
}
