namespace Lumora.Server;

/// <summary>The player's own shop: a few offers a day, which can be changed for others.</summary>
public sealed class OwnShop(Call call)
{
    /// <summary>An offer as it may be drawn.</summary>
    /// <param name="Row">How the game sees it.</param>
    /// <param name="Goods">What is in it; of a card only how many.</param>
    /// <param name="Price">What it costs.</param>
    /// <param name="Draws">So many of the goods are in the box that is bought; 0 for all.</param>
    public sealed record Offer(MyStoreData Row, Goods[] Goods, Goods Price, int Draws);

    /// <summary>How many of each kind are offered.</summary>
    private static readonly (MyStoreGoods Kind, int Count)[] Mix =
        [(MyStoreGoods.FixCard, 3), (MyStoreGoods.ProvidableItem, 2), (MyStoreGoods.RandomBox, 1)];

    /// <summary>The one of today's offers for as long as it runs.</summary>
    private MyStoreInfoData Season => call.World.Current<MyStoreInfoData>().OrderByDescending(it => it.code == Offered.infoDataCode).FirstOrDefault()
        ?? throw new Refusal(ResponseCode.NOT_AVAILABLE_MYSTORE);

    private MyStoreInfo Offered => call.Player.Shop.Own.At(call.Time.Today);

    private IEnumerable<CardData> Cards => call.World.Rows<CardData>().Where(it => it is { material: 0, isSelect: true } && call.Time.IsWithin(it));

    /// <summary>What is offered until midnight.</summary>
    public MyStoreInfo Today
    {
        get
        {
            short season = Season.code;
            MyStoreInfo today = Offered;
            if (today.storeList.Count == 0 || today.infoDataCode != season)
                (today.infoDataCode, today.resetCount, today.storeList) = (season, 0, Draw());
            // Its set may have been taken out since.
            foreach (MyStoreInfo.MyStore gone in today.storeList.Where(it => it.cardID is { } card && call.World.Find<CardData>(card) is null))
                gone.cardID = call.Dice.Pick([.. Cards]).code32;
            return today;
        }
    }

    /// <param name="number">Of the offer in the list.</param>
    /// <param name="tag">What it is given for.</param>
    public RecentProvide[] Buy(long number, string tag)
    {
        MyStoreInfo.MyStore? offer = Today.storeList.Find(it => it.objectID == number);
        if (call.World.Rows<Offer>().FirstOrDefault(it => it.Row.code == offer?.myStoreDataCode) is not { } sold)
            throw new Refusal(ResponseCode.NOT_TODAY_PRODUCT);
        if (offer!.availableCount < 1)
            throw new Refusal(ResponseCode.EXCEED_MYSTORE_BUY_COUNT);
        offer.availableCount--;
        if (offer.goodsType == MyStoreGoods.ProvidableItem)
            return new Till(call).Sell(sold.Goods, [sold.Price], tag);
        call.Charge(sold.Price.Kind, sold.Price.Quantity);
        if (offer.cardID is { } card)
            return [new Grants(call).GiveCards(tag, sold.Goods[0].Kind, [new CardPacks(call).Make(card, (CardGrade)sold.Row.grade!.Value)])];
        // Nobody knows beforehand what is in a box: cards without a place wait in the mailbox.
        return call.Grant(tag, call.Dice.Pick(sold.Goods, sold.Draws));
    }

    /// <summary>Takes new offers in place of these.</summary>
    /// <param name="count">How often the player has done so today, as the game knows it.</param>
    public MyStoreInfo Renew(int count)
    {
        MyStoreInfo today = Today;
        MyStoreInfoData season = Season;
        if (count != today.resetCount)
            throw new Refusal(ResponseCode.NOT_AVAILABLE_MYSTORE_RESET);
        if (count >= season.resetlimited)
            throw new Refusal(ResponseCode.EXCEED_MYSTORE_RESET_COUNT);
        int step = Math.Min(count, MyStoreInfoData.Steps - 1);
        call.Charge(GoodsCodes.KindOfItem(season.resetPaymentType[step]), season.resetPrice[step]);
        (today.resetCount, today.storeList) = ((short)(count + 1), Draw());
        return today;
    }

    private List<MyStoreInfo.MyStore> Draw()
    {
        ILookup<MyStoreGoods, Offer> offers = call.World.Rows<Offer>().ToLookup(static it => it.Row.goodsType);
        Queue<CardData> cards = new(call.Dice.Pick(Cards, Mix[0].Count));
        return
        [
            .. Mix.SelectMany(it => call.Dice.Pick(offers[it.Kind], it.Count)).Select(it => new MyStoreInfo.MyStore
            {
                objectID = ++call.Player.Shop.LastOffer,
                cardID = it.Row.goodsType == MyStoreGoods.FixCard ? cards.Dequeue().code32 : null,
                availableCount = 1,
                goodsType = it.Row.goodsType,
                myStoreDataCode = it.Row.code,
            }),
        ];
    }
}
