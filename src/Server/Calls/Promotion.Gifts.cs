namespace Lumora.Server.Calls;

// Free gifts.
public sealed partial class Promotion
{
    private const long Hour = 3_600_000;

    private Dictionary<ADType, long> Taken => call.Player.Things.GiftsTaken;

    public ADInfo[] getAdminInfo() =>
    [
        .. call.World.Rows<GiftTables.Gift>()
        .Select(it => new ADInfo { code = (short)it.Place, isEnable = true, dateTime = Taken.GetValueOrDefault(it.Place), coolTimeHour = it.Hours }),
    ];

    public RecentProvide[] provideAdminReward(short place)
    {
        GiftTables.Gift? gift = call.World.Rows<GiftTables.Gift>().FirstOrDefault(it => (short)it.Place == place);
        if (gift is null || call.Time.Now < Taken.GetValueOrDefault(gift.Place) + (gift.Hours * Hour))
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        Taken[gift.Place] = call.Time.Now;
        call.Did(Deed.GiftTaken);
        return call.Grant("adminReward", gift.Goods);
    }
}
