namespace Lumora;

/// <summary>What a place in a class of the weekly league brings.</summary>
public sealed class WeeklyRewardItems : Component, ICell<WeeklyRewardItems.Params>
{
    /// <param name="League">The class.</param>
    /// <param name="Grade">0 for the first place.</param>
    public sealed record Params(LeagueWeeklyClass League, int Grade);

    /// <summary>The player stands here now.</summary>
    public SceneObject selectedObj = null!;

    /// <summary>For the first three places.</summary>
    public SceneObject[] laurels = [];
    public Text rankText = null!;
    public GoodsView reward = null!;

    public void Show(Params item)
    {
        selectedObj.SetActive(item.League == LeagueControl.LeagueClass && item.Grade + 1 == LeagueControl.MyRanking?.Place);
        for (int i = 0; i < laurels.Length; i++)
            laurels[i].SetActive(i == item.Grade);
        rankText.SetNumber(item.Grade + 1);
        reward.Show(LeagueWeeklyRewardControl.FindDetailInfo(item.League, item.Grade)?.Reward);
    }
}
