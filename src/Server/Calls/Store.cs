namespace Lumora.Server.Calls;

/// <summary>The shop.</summary>
public sealed partial class Store(Call call)
{
    public List<ConsumableItemCount> getConsumableItemCount() => call.Player.Things.Tickets;

    public List<MembershipReward> getMembership() => call.Player.Things.Memberships;

    public RecentProvide[] buyRhythmPoint(short code) => Buy("buyRhythmPoint", call.World.OnSale<RhythmPointStoreData>(code), PaymentCategory.RHYTHM_POINT);

    /// <summary>Also microphones.</summary>
    public RecentProvide[] buyHeadphone(short code)
    {
        HeadphoneStoreData row = call.World.OnSale<HeadphoneStoreData>(code);
        return Buy("buyHeadphone", row, row.itemCategory);
    }

    /// <summary>The code is that of the offer; what comes of events is not sold.</summary>
    public void buyLobbyBgItem(short code)
    {
        LobbyBgStoreData offer = call.World.OnSale<LobbyBgStoreData>(code);
        if (offer.isNonPurchasable == true || offer.sellType == LobbyBgStoreData.FromEvent)
            throw new Refusal(ResponseCode.BG_NOT_FOR_SALE);
        if (Grants.IsEverybodys(call.World, PaymentCategory.MYLOBBY_BG, offer.lobbyBgID) || !call.Player.Things.Add(PaymentCategory.MYLOBBY_BG, offer.lobbyBgID))
            throw new Refusal(ResponseCode.BG_OWNED);
        if (offer.paymentCategory is { } currency)
            call.Charge((PaymentCategory)currency, (int)(offer.price ?? 0));
    }

    private RecentProvide[] Buy(string tag, IOrderedStoreGameMoneyAsset row, PaymentCategory item)
    {
        call.Charge(PaymentCategory.DIAMOND, row.price);
        return call.Grant(tag, new Goods(item, row.quantity + row.bonusQuantity));
    }
}
