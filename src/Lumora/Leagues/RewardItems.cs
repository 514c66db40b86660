namespace Lumora;

/// <summary>A row that tells what some places of a ranking bring.</summary>
public sealed class RewardItems : Component, ICell<RewardItems.Params>
{
    /// <param name="Reward">The places, and what they bring.</param>
    /// <param name="IsMine">The player stands there now.</param>
    public sealed record Params(LumoraLeagueRewardControl.Data Reward, bool IsMine);

    /// <summary>For the first three places.</summary>
    public SceneObject[] laurels = [];

    public SceneObject mine = null!;
    public Text rankText = null!;
    public GoodsView[] rewards = [];

    public void Show(Params item)
    {
        LumoraLeagueRewardControl.Data row = item.Reward;
        mine.SetActive(item.IsMine);
        for (int i = 0; i < laurels.Length; i++)
            laurels[i].SetActive(i == row.GradeMax - 1);
        rankText.Value = row.GradeMax > laurels.Length ? Range(row.GradeMin + 1, row.GradeMax, "")
            : row.GradeMax < 1 ? Range(row.RangeMin, row.RangeMax, "<size=18>%</size>")
            : "";
        for (int i = 0; i < rewards.Length; i++)
            rewards[i].Show(row.Rewards.ElementAtOrDefault(i));
    }

    private static string Range(int from, int to, string unit) => from == to ? $"{to}{unit}" : $"{from}{unit}<size=18> ～ </size>{to}{unit}";
}
