namespace Lumora.Server.Calls;

// Points for bought packs, and what they come to.
public sealed partial class Store
{
    private IEnumerable<PointRewardData> PointRewards => call.World.Rows<PointRewardData>().Where(call.Time.IsWithin);

    public PointRewardInfo[] getStoreCardPackPoint(bool isLogin) =>
        [.. PointRewards.Select(it => new PointRewardInfo { pointDataCode = it.code, point = call.Player.Things.Points.GetValueOrDefault(it.code) })];

    /// <param name="code">The reward.</param>
    /// <param name="card">The card that was chosen, where there is one to choose; without it the choice waits in the mailbox.</param>
    public RecentProvide[] getPointReward(short code, int? card)
    {
        Dictionary<short, int> points = call.Player.Things.Points;
        if (PointRewards.FirstOrDefault(it => it.code == code) is not { } reward || points.GetValueOrDefault(code) < reward.pointMaximum)
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        points[code] -= reward.pointMaximum;
        if (reward.category != PaymentCategory.LIMITED_CARD_SELECT)
            return call.Grant("getPointReward", reward.category, reward.quantity);
        Letters letters = new(call);
        EventCardSelectContext offer = new() { grade = reward.grade, themeList = reward.themeList, groupLimited = true };
        if (card is { } chosen)
            return [letters.GiveChosen(PaymentCategory.LIMITED_CARD_SELECT, chosen, (CardGrade)reward.grade, offer)];
        call.Player.Mail.Add(new()
        {
            type = MessageType.CARD,
            subject = $"{Message.CODE}{reward.rewardName}",
            description = $"{Message.CODE}{reward.description}",
            provideItem = reward.category,
            quantity = 1,
        }, offer);
        call.Push("sendCardPackInPostBox");
        return [];
    }
}
