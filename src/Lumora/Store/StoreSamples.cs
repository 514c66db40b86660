/*
 * Prepares what the shop's layouts need to be shown as samples, each under the path in its Sample
 * attribute. A popup's method returns the Params to open it with, Points fills the object it is
 * handed, and Memberships leaves only data behind. Where tables are needed, the rows go into
 * Storage first, then the controls over them are opened, and only then are entries looked up or
 * shown. The codes in the rows tie the tables to each other, so they have to be changed together.
 * EnterPlayer sets the balances against which the prices of the buy samples are chosen.
 */
namespace Lumora;

internal static class StoreSamples
{
    [Sample("Custom/Popup_Store_Buy")]
    private static Popup.Params Room()
    {
        // The player holds 1250 diamonds, so the price of 300 is covered and the layout for a
        // plain purchase fits.
        EnterPlayer();
        return new StoreBuyPopup.Params
        {
            type = StoreBuyPopup.TYPE.InvenExpand,
            name = "カード枠 +10",
            detail = "300枚 → 310枚",
            prices = [new(PaymentCategory.DIAMOND, 300)],
        };
    }

    [Sample("Custom/Popup_Store_Buy_Short")]
    private static Popup.Params Ticket()
    {
        // Of the two prices, 100 diamonds are covered by 1250, but 60 arena coins exceed the 45 at
        // hand by 15. That is the case for the layout of a shortage.
        EnterPlayer();
        return new StoreBuyPopup.Params
        {
            type = StoreBuyPopup.TYPE.Special,
            prices = [new(PaymentCategory.DIAMOND, 100), new(PaymentCategory.ARENACOIN, 60)],
            detailClickedCallback = static _ => { },
        };
    }

    [Sample("Custom/Popup_Store")]
    private static Popup.Params Shop()
    {
        // Menu and Single are what storeMenuID of the offers refers to; Reward ties the menu and
        // two of the offers to the row of PointRewardData.
        const short Menu = 100, Single = 101, Reward = 1;
        const int Standard = 62503004, Offers = 62503009, Special = 63215006, Text = Offers, Details = 181600034;
        EnterPlayer();
        // The coming midnight in milliseconds since the Unix epoch: at 15:30 it leaves eight and a
        // half hours. An offer and the point reward both end then.
        long tonight = (long)(TimeControl.CurrentTime.Date.AddDays(1) - DateTime.UnixEpoch).TotalMilliseconds;
        // Both menus share tab group 1 and differ by orderIndex, which stays 0 for the first. The
        // first one's pointRewardID becomes "[1]", a list in text form, as the column can name
        // several rewards.
        Storage<short, StoreMenuData>.Open(
        [
            new() { code = Menu, unLock = true, tabGroup = 1, tabGroupName = Offers, tabName = Standard, storeType = (short)StorePopup.TYPE.Recommend,
                pointRewardID = $"[{Reward}]" },
            new() { code = Single, unLock = true, tabGroup = 1, orderIndex = 1, tabGroupName = Offers, tabName = Special,
                storeType = (short)StorePopup.TYPE.Recommend },
        ], static it => it.code);
        // Three offers belong to Menu and one to Single. Between them they vary size, payment,
        // limit, end and points, so that one page shows several kinds of offer.
        Storage<short, RecommendStoreData>.Open(
        [
            new() { code = 1, storeMenuID = Menu, productName = Standard, productDescription = Text, description = Details, paymentType = 1, price = 300,
                buyCount = 3, timeEndAt = tonight, pointReward = Reward, getPoint = 60, targetDevice = Channel.COMMON },
            new() { code = 2, storeMenuID = Menu, productName = Standard, productDescription = Text, sizeType = 2, price = 12000, pointReward = Reward,
                getPoint = 5, targetDevice = Channel.COMMON },
            new() { code = 3, storeMenuID = Menu, productName = Standard, productDescription = Text, sizeType = 2, paymentType = 1, price = 90,
                sellType = RecommendStoreData.Limited, targetDevice = Channel.COMMON },
            new() { code = 4, storeMenuID = Single, productName = Special, paymentType = 1, price = 100, targetDevice = Channel.COMMON },
        ], static it => it.code);
        Storage<short, PointRewardData>.Open([new() { code = Reward, pointMaximum = 500, rewardName = 181470001, pointColor = "FF6BD6FF",
            timeEndAt = tonight }], static it => it.code);
        // These come after the three tables above have been filled, and before Find is asked for
        // the menu.
        PointRewardControl.Open();
        RecommendStoreControl.Open();
        StoreMenuControl.Open();
        PopupListStoreSamples.OpenTables(left: 2);
        // Find gives null for a code it doesn't have, so a row with the code Menu must stay in the
        // table above.
        return new StorePopup.Params { menu = StoreMenuControl.Find(Menu)! };
    }

    [Sample("Custom/Popup_Store_Detail")]
    private static Popup.Params Details() => new StoreDetailPopup.Params
    {
        name = "月の裏側セット",
        message = "ロビー背景「月の裏側」とカード3枚が入っています。",
    };

    /// <summary>
    /// Two names on two lines, the form in which OpenDuplicateRewardNoticePopup joins what the
    /// player has already.
    /// </summary>
    [Sample("Custom/Popup_Reward_Notice")]
    private static Popup.Params Duplicates() => new() { message = "月の裏側\n青い夜のステージ" };

    [Sample("Custom/Popup_Info_Membership")]
    private static void Memberships()
    {
        EnterPlayer();
        // The codes 11 and 12 come back below as the texts "11" and "12" in product; the two lists
        // must agree.
        Storage<int, CardPackYearData>.Open(
            [new() { code32 = 11, name = $"{Samples.Say("30日会員")}" }, new() { code32 = 12, name = $"{Samples.Say("7日会員")}" }],
            static it => it.code32);
        CardPackYearControl.Open();
        UserControl.SetMembershipRewards([new() { product = "11", code = "3", totalCount = "30" }, new() { product = "12", code = "7", totalCount = "7" }]);
    }

    [Sample("Custom/Popup_CardPack_Preview")]
    private static Popup.Params Pack()
    {
        SampleCards.Open(10);
        return new CardPackPreviewPopup.Params
        {
            cards = CardPackPreviewAssist.CardsOf(PaymentCategory.CARD_PACK_PREMIUM),
            message = "Sカードが1枚、かならず入っています。",
        };
    }

    /// <summary>
    /// Changing a balance here can turn the covered purchase into a shortage or the other way
    /// round: Room relies on at least 300 diamonds, Ticket on fewer than 60 arena coins.
    /// </summary>
    private static void EnterPlayer() =>
        UserControl.Open(new() { objectID = 1, freeDiamond = 1250, freeArenaCoin = 45, language = (Language)LocaleControl.LanguageCode });

    [Sample("Store/PointReward")]
    private static void Points(SceneObject shown)
    {
        long end = (long)(TimeControl.CurrentTime.AddDays(6) - DateTime.UnixEpoch).TotalMilliseconds;
        // The first reward ends in six days, the second has no end set, so both cases stand side
        // by side.
        Storage<short, PointRewardData>.Open(
        [
            new() { code = 1, pointMaximum = 500, rewardName = 181470001, pointColor = "FF6BD6FF", timeEndAt = end },
            new() { code = 2, pointMaximum = 200, rewardName = 181470004, pointColor = "6BD6FFFF" },
        ], static it => it.code);
        PointRewardControl.Open();
        // By pointDataCode these are 360 of 500 points for the first reward and 45 of 200 for the
        // second.
        PointRewardControl.SetPointRewardInfo([new() { pointDataCode = 1, point = 360 }, new() { pointDataCode = 2, point = 45 }]);
        // The menu is made on the spot and never put into Storage; its list "[1,2]" names both
        // rewards.
        shown.Get<PointRewardItemView>()!.Show(StoreMenuControl.Data.Of(new() { pointRewardID = "[1,2]" }));
    }
}
