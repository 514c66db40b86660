namespace Lumora;

/// <summary>Several kinds that came together, each with its sign and how much of it there is.</summary>
public sealed class SeveralRewardView : RewardView
{
    public LayoutGroup goods = null!;

    public override void Show(RewardPopup.Params reward)
    {
        base.Show(reward);
        foreach ((_, Goods one) in reward.several)
            Layouts.Create("Rewards/Goods", goods.Node)!.Get<GoodsView>()!.Show(one);
    }

    public override void Leave(RewardPopup.Params reward)
    {
        foreach ((int place, (RewardPopup.TYPE kind, _)) in reward.several.Index())
            RewardFlight.Start(kind, goods.Node.Children[place].WorldPosition);
    }
}
