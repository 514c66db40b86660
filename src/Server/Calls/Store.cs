namespace Lumora.Server.Calls;

/// <summary>The shop.</summary>
public sealed class Store(Call call)
{
    public List<ConsumableItemCount> getConsumableItemCount() => call.Player.Things.Tickets;

    public RecentProvide[] buyRhythmPoint(short code) => Buy("buyRhythmPoint", Find<RhythmPointStoreData>(code), PaymentCategory.RHYTHM_POINT);

    /// <summary>Also microphones.</summary>
    public RecentProvide[] buyHeadphone(short code)
    {
        HeadphoneStoreData row = Find<HeadphoneStoreData>(code);
        return Buy("buyHeadphone", row, row.itemCategory);
    }

    private RecentProvide[] Buy(string tag, IOrderedStoreGameMoneyAsset row, PaymentCategory item)
    {
        call.Charge(PaymentCategory.DIAMOND, row.price);
        return call.Grant(tag, item, row.quantity + row.bonusQuantity);
    }

    /// <summary>What is on sale now.</summary>
    private Row Find<Row>(short code) where Row : IStoreAsset =>
        call.World.Rows<Row>().FirstOrDefault(it => it.code == code && call.Time.IsWithin(it)) ?? throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
}
