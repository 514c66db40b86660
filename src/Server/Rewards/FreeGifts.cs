namespace Lumora.Server;

/// <summary>What there is for nothing, each again after some hours.</summary>
public sealed class FreeGifts(Call call)
{
    private const long Hour = 3_600_000;

    private Dictionary<ADType, long> Taken => call.Player.Things.GiftsTaken;

    public IEnumerable<ADInfo> All => call.World.Rows<GiftTables.Gift>()
        .Select(it => new ADInfo { code = (short)it.Place, isEnable = true, dateTime = Taken.GetValueOrDefault(it.Place), coolTimeHour = it.Hours });

    /// <exception cref="Refusal">There is none now.</exception>
    public GiftTables.Gift Find(ADType place) =>
        call.World.Rows<GiftTables.Gift>().FirstOrDefault(it => it.Place == place && call.Time.Now >= Taken.GetValueOrDefault(place) + (it.Hours * Hour))
        ?? throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);

    /// <summary>The next one comes when its hours have passed.</summary>
    /// <exception cref="Refusal">There is none now.</exception>
    public GiftTables.Gift Take(ADType place)
    {
        GiftTables.Gift gift = Find(place);
        Taken[place] = call.Time.Now;
        call.Did(Deed.GiftTaken);
        return gift;
    }
}
