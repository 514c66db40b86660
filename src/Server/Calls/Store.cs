using System.ComponentModel.DataAnnotations;

namespace Lumora.Server.Calls;

/// <summary>The shop.</summary>
public sealed partial class Store(Call call)
{
    private const short Recommended = 6;

    private readonly Till till = new(call);

    public List<ConsumableItemCount> getConsumableItemCount() => call.Player.Things.Tickets;

    /// <summary>What purchases with money would bring besides. Nothing costs any.</summary>
    public PurchaseEventStatus[] getPurchaseEvent() => [];

    public List<MembershipReward> getMembership()
    {
        new Letters(call).SendMemberships();
        return call.Player.Things.Memberships;
    }

    /// <param name="code">The pack.</param>
    /// <param name="receiver">Another player, for a present.</param>
    /// <param name="message">What goes with a present.</param>
    public RecentProvide[] buyCardPack(short code, long receiver = 0, [StringLength(Presents.LongestMessage)] string message = "")
        => Buy<CardStoreData>(code, "buyCardPack", receiver, message);

    public RecentProvide[] buyRhythmPoint(short code, long receiver = 0, [StringLength(Presents.LongestMessage)] string message = "")
        => Buy<RhythmPointStoreData>(code, "buyRhythmPoint", receiver, message);

    /// <summary>Also microphones.</summary>
    public RecentProvide[] buyHeadphone(short code, long receiver = 0, [StringLength(Presents.LongestMessage)] string message = "")
        => Buy<HeadphoneStoreData>(code, "buyHeadphone", receiver, message);

    public RecentProvide[] buySpecialItem(short code) => Buy<SpecialStoreData>(code, "buySpecialItem");

    /// <param name="code">The offer.</param>
    /// <param name="seen">How many there were when the player decided; the game hears how many there are.</param>
    public RecentProvide[] buyRecommendItem(short code, int seen)
    {
        Product product = till.Find<RecommendStoreData>(code);
        if (product.Row is RecommendStoreData { liveThemePackageID: not null })
            product = WithoutOwned(product);
        RecentProvide[] given = till.Sell(product, "buyRecommendItem");
        if (product.Row is RecommendStoreData { pointReward: { } reward, getPoint: { } points })
            call.Player.Things.Points[reward] = call.Player.Things.Points.GetValueOrDefault(reward) + points;
        return given;
    }

    /// <summary>Who has part of a live theme gets the rest.</summary>
    private Product WithoutOwned(Product theme)
    {
        Goods[] missing = [.. theme.Goods.Where(it => !call.Player.Things.Codes(it.Kind).Contains(it.Code))];
        return missing.Length > 0 ? theme with { Goods = missing } : throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
    }

    /// <summary>More room for cards, at the price of the player's next step.</summary>
    public void buyInvenExpand()
    {
        Player me = call.Player.Me;
        CardInvenExpandStoreData step = call.World.Current<CardInvenExpandStoreData>().FirstOrDefault(it => it.currentExpandCount == me.cardInvenExpandCount)
            ?? throw new Refusal(ResponseCode.EXCEED_MAX_ROOM);
        till.Sell(till.Find<CardInvenExpandStoreData>(step.code), "buyInvenExpand");
        me.cardInvenExpandCount += step.quantity + step.bonusQuantity;
    }

    public IEnumerable<BuyCount> getBuyCount() => till.Bought.Select(static it => it.Product.Row switch
    {
        CardStoreData row => new BuyCount { cardpackcode = row.code, buyCount = it.Count },
        HeadphoneStoreData row => new() { headphonecode = row.code, buyCount = it.Count },
        DiamondStoreData row => new() { diamondcode = row.code, buyCount = it.Count },
        RhythmPointStoreData row => new() { rythemcode = row.code, buyCount = it.Count },
        SpecialStoreData row => new() { specialcode = row.code, buyCount = it.Count },
        RecommendStoreData row => new() { recommendcode = row.code, buyCount = it.Count },
        _ => null,
    }).OfType<BuyCount>();

    /// <summary>The counts come as a push.</summary>
    [OpenCall]
    public void getLimitedBuyCount() => till.TellStock();

    /// <param name="kind">Which offers: recommended ones, or those that show themselves.</param>
    /// <param name="code">The offer.</param>
    public DuplicateItemCheck checkDuplicateItem(short kind, int code)
    {
        Goods[] goods = kind == Recommended ? till.Find<RecommendStoreData>(code).Goods : till.Find<PopupStoreData>(code).Goods;
        List<DuplicateItem> owned =
        [
            .. goods.Where(it => it.Kind is PaymentCategory.PROFILE or PaymentCategory.MYLOBBY_BG)
                .Where(it => new Grants(call).Has(it.Kind, it.Code))
                .Select(it => new DuplicateItem
                {
                    objectID = it.Code,
                    owner = call.Player.Id,
                    profileCode = it.Kind == PaymentCategory.PROFILE ? it.Code : null,
                    bgCode = it.Kind == PaymentCategory.MYLOBBY_BG ? it.Code : null,
                }),
        ];
        return new() { isAvailableToPurchase = owned.Count == 0, items = owned };
    }

    /// <summary>One answer for each, in their order; nothing is left of what there is not.</summary>
    public IEnumerable<AvailablePopupStore> isAvailablePopupStore(short[] codes) => codes.Select(code =>
        call.World.Current<PopupStoreData>().FirstOrDefault(it => it.code == code) is { } row
            ? new AvailablePopupStore { storeCode = code, count = row.buyCount, endDate = row.timeEndAt ?? 0 }
            : new() { storeCode = code });

    public MyStoreInfo getMyStoreInfo() => new OwnShop(call).Today;

    /// <param name="offer">Its number in the list.</param>
    public RecentProvide[] buyMyStore(long offer) => new OwnShop(call).Buy(offer, "buyMyStore");

    public MyStoreInfo resetMyStoreList(int resetCount) => new OwnShop(call).Renew(resetCount);

    /// <summary>The code is that of the offer; what comes of events is not sold.</summary>
    public void buyLobbyBgItem(short code)
    {
        LobbyBgStoreData offer = call.World.OnSale<LobbyBgStoreData>(code);
        if (offer.isNonPurchasable == true || offer.sellType == LobbyBgStoreData.FromEvent)
            throw new Refusal(ResponseCode.BG_NOT_FOR_SALE);
        if (new Grants(call).Has(PaymentCategory.MYLOBBY_BG, offer.lobbyBgID))
            throw new Refusal(ResponseCode.BG_OWNED);
        call.Player.Things.Add(PaymentCategory.MYLOBBY_BG, offer.lobbyBgID);
        if (offer.paymentCategory is { } currency)
            call.Charge((PaymentCategory)currency, (int)(offer.price ?? 0));
    }

    private RecentProvide[] Buy<Row>(short code, string tag, long receiver = 0, string message = "") where Row : IOrderedStoreAsset =>
        receiver == 0 ? till.Sell(till.Find<Row>(code), tag) : till.Send(till.Find<Row>(code), receiver, message);
}
