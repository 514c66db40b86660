namespace Lumora.Server.Calls;

// Free gifts.
public sealed partial class Promotion
{
    public IEnumerable<ADInfo> getAdminInfo() => new FreeGifts(call).All;

    /// <summary>A free play is taken only when its song begins: whoever leaves before keeps it.</summary>
    public RecentProvide[] provideAdminReward(ADType place)
    {
        FreeGifts gifts = new(call);
        if (place == ADType.GamePlay)
            call.Player.Stage.IsFreePlayDue = gifts.Find(place) is not null;
        else if (gifts.Find(place).Goods is { } goods)
        {
            gifts.Take(place);
            return call.Grant("adminReward", goods);
        }
        else
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        return [];
    }
}
