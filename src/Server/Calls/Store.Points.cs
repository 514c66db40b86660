namespace Lumora.Server.Calls;

// Points for bought packs, and what they come to.
public sealed partial class Store
{
    public PointRewardInfo[] getStoreCardPackPoint(bool isLogin) =>
    [
        .. from it in call.World.Current<PointRewardData>()
           select new PointRewardInfo { pointDataCode = it.code, point = call.Player.Things.Points.GetValueOrDefault(it.code) },
    ];

    /// <param name="code">The reward.</param>
    /// <param name="card">The card that was chosen, where there is one to choose; without it the choice waits in the mailbox.</param>
    public RecentProvide[] getPointReward(short code, int? card)
    {
        Dictionary<short, int> points = call.Player.Things.Points;
        PointRewardData reward = call.World.OnSale<PointRewardData>(code);
        if (points.GetValueOrDefault(code) < reward.pointMaximum)
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        points[code] -= reward.pointMaximum;
        return reward.Offer is null ? call.Grant("getPointReward", reward.reward!)
            : card is { } chosen ? [new Letters(call).GiveChosen(reward.reward!.Kind, chosen, (CardGrade)reward.grade, reward.Offer)]
            : call.Grant("getPointReward", reward.reward! with { Code = code });
    }
}
