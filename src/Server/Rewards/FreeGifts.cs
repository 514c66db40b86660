namespace Lumora.Server;

/// <summary>What there is for nothing, each again after some hours.</summary>
public sealed class FreeGifts(Call call)
{
    private const long Hour = 3_600_000;

    public IEnumerable<ADInfo> All => call.World.Rows<GiftTables.Gift>()
        .Select(it => new ADInfo { code = (short)it.Place, isEnable = true, dateTime = Taken(it.Place).Last(call.Time.Now), coolTimeHour = it.Hours });

    /// <exception cref="Refusal">There is none now.</exception>
    public GiftTables.Gift Find(ADType place) =>
        call.World.Rows<GiftTables.Gift>().FirstOrDefault(it => it.Place == place && call.Time.Now >= Taken(place).Last(call.Time.Now) + (it.Hours * Hour))
        ?? throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);

    /// <summary>The next one comes when its hours have passed.</summary>
    /// <exception cref="Refusal">There is none now.</exception>
    public GiftTables.Gift Take(ADType place)
    {
        GiftTables.Gift gift = Find(place);
        Taken(place).Add(call.Time.Now);
        call.Did(Deed.GiftTaken);
        return gift;
    }

    private Moments Taken(ADType place)
    {
        call.Player.Things.Gifts.TryAdd(place, new());
        return call.Player.Things.Gifts[place];
    }
}
