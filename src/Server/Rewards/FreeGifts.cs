namespace Lumora.Server;

/// <summary>What there is for nothing, each again after some hours, or on the next day.</summary>
public sealed class FreeGifts(Call call)
{
    private const int HoursOfDay = 24;

    public IEnumerable<ADInfo> All => call.World.Rows<GiftTables.Gift>()
        .Select(it => new ADInfo { code = (short)it.Place, isEnable = true, dateTime = Since(it), coolTimeHour = it.Hours });

    /// <exception cref="Refusal">There is none now.</exception>
    public GiftTables.Gift Find(ADType place) =>
        call.World.Rows<GiftTables.Gift>().FirstOrDefault(it => it.Place == place && call.Time.Now >= Since(it) + (it.Hours * ServerTime.Hour))
        ?? throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);

    /// <exception cref="Refusal">There is none now.</exception>
    public GiftTables.Gift Take(ADType place)
    {
        GiftTables.Gift gift = Find(place);
        Taken(place).Add(call.Time.Now);
        call.Did(Deed.GiftTaken);
        return gift;
    }

    /// <summary>From then on its hours are counted: those of a day from midnight.</summary>
    private long Since(GiftTables.Gift gift)
    {
        long last = Taken(gift.Place).Last(call.Time.Now);
        return gift.Hours == HoursOfDay && last > 0 ? ServerTime.Start(ServerTime.DayOf(last)) : last;
    }

    private Moments Taken(ADType place)
    {
        call.Player.Things.Gifts.TryAdd(place, new());
        return call.Player.Things.Gifts[place];
    }
}
