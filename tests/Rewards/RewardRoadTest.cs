using com.vexmoor.project.app.view;
using com.vexmoor.project.app.view.popup;
using Lumora.Tests.Views;

namespace Lumora.Tests.Rewards;

public sealed class RewardRoadTest : ViewsTest
{
    private readonly List<bool> answers = [];

    public RewardRoadTest()
    {
        LocaleControl.Open();
        UserControl.Open(new() { objectID = 7, freeDiamond = 10 });
    }

    public override void Dispose()
    {
        UserControl.Close();
        LocaleControl.Close();
        base.Dispose();
    }

    private static RecentProvide Give(PaymentCategory item, int quantity, string tag = "", params object[] context) => new() { tag = tag, item = item, quantity = quantity, context = context };

    [Fact]
    public void Nothing_given_is_over_at_once()
    {
        RewardRoad.Show(null, answers.Add);
        RewardRoad.Show([Give(PaymentCategory.MEMBERSHIP, 1)], answers.Add);
        Assert.Equal([false, false], answers);
        Assert.Empty(ProvideControl.ProvideList);
    }

    [Fact]
    public void A_road_takes_only_what_has_its_tag()
    {
        RewardRoad.Show([Give(PaymentCategory.FREE_DIAMOND, 5, "arenaReward"), Give(PaymentCategory.FREE_DIAMOND, 100, "other")], answers.Add, tag: "arenaReward");
        Assert.Equal([false], answers);
        Assert.Equal(15, UserControl.Diamond);
    }
}
