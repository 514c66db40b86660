/*
 * Fills the tables with made-up rows so that the shop page and the box popup can be shown as
 * samples. Page calls OpenTables before Show, because MyStoreView reads the player, the period and
 * the offers from static state. OpenTables stores the rows, opens the catalogues and then hands
 * Offers over as if the player had just taken a new list. The box popup gets its fixed contents
 * from MyStoreOffer.Opening and needs none of these tables.
 */
namespace Lumora;

internal static class MyStoreSamples
{
    /// <summary>
    /// Keys of the rows below; an offer finds its row by the same number in myStoreDataCode.
    /// </summary>
    private const short Card = 1, RareCard = 2, Points = 3, Mics = 4, Box = 5;

    private const int Diamond = 1, RhythmPoint = 3, Coin = 4832;

    [Sample("Store/MyStore")]
    private static void Page(SceneObject shown)
    {
        OpenTables();
        shown.Get<MyStoreView>()!.Show();
    }

    [Sample("Custom/Popup_MyShop_Open")]
    private static void Opening(SceneObject shown) => shown.Get<Popup>()!.Open(MyStoreOffer.Opening, null, null, null, false);

    /// <summary>The shop is open, and has told what it offers.</summary>
    internal static void OpenTables()
    {
        SampleCards.Open(1);
        UserControl.Open(new() { objectID = 1, freeDiamond = 1250, freeRhythmPoint = 486_200, vexaCoin = 320,
            language = (Language)LocaleControl.LanguageCode });
        // The code stays 0, which matches the unset infoDataCode of Offers, and without an end
        // time the offers last until midnight. One list is already taken, so the next costs
        // resetPrice[1] = 5 and 3 - 1 = 2 remain.
        Storage<short, MyStoreInfoData>.Open([new() { resetPaymentType = [1, 1, 1, 1, 1], icon = [0, 0, 0, 0, 0], resetPrice = [0, 5, 10, 15, 20],
            resetlimited = 3 }], static it => it.code);
        Storage<short, MyStoreData>.Open(
        [
            new() { code = Card, goodsType = MyStoreGoods.FixCard, quantity = 1, grade = (short)CardGrade.A, price = 24_000, paymentType = RhythmPoint },
            new() { code = RareCard, goodsType = MyStoreGoods.FixCard, quantity = 1, grade = (short)CardGrade.S, price = 180, paymentType = Diamond,
                bestProduct = 1 },
            new() { code = Points, goodsType = MyStoreGoods.ProvidableItem, quantity = 10_000, price = 30, paymentType = Diamond, descLocale = 62503002 },
            new() { code = Mics, goodsType = MyStoreGoods.ProvidableItem, quantity = 5, price = 40, paymentType = Coin, descLocale = 186002001 },
            new() { code = Box, goodsType = MyStoreGoods.RandomBox, quantity = 1, price = 60, paymentType = Diamond, descLocale = 186002001 },
        ], static it => it.code);
        MyStoreControl.Open();
        MyStoreInfoControl.Open();
        // Comes last, as it looks up the period to set the refresh time, and Offers reads the card
        // catalogue. It also sets IsNew, which the marks on the places depend on.
        MyStoreInfoControl.SetItemsRefresh(Offers);
    }

    private static MyStoreInfo Offers
    {
        get
        {
            // Index 11 is used below, so at least twelve cards must be loaded. The third offer has
            // none left and shows the sold-out state.
            int[] cards = [.. CardControl.Map.Keys];
            return new()
            {
                resetCount = 1,
                storeList =
                [
                    new() { objectID = 1, cardID = cards[2], availableCount = 1, myStoreDataCode = RareCard },
                    new() { objectID = 2, cardID = cards[7], availableCount = 1, myStoreDataCode = Card },
                    new() { objectID = 3, cardID = cards[11], availableCount = 0, myStoreDataCode = Card },
                    new() { objectID = 4, availableCount = 1, goodsType = MyStoreGoods.ProvidableItem, myStoreDataCode = Points },
                    new() { objectID = 5, availableCount = 1, goodsType = MyStoreGoods.ProvidableItem, myStoreDataCode = Mics },
                    new() { objectID = 6, availableCount = 1, goodsType = MyStoreGoods.RandomBox, myStoreDataCode = Box },
                ],
            };
        }
    }
}
