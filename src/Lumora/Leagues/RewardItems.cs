namespace Lumora;

/// <summary>A row that tells what some places of a ranking bring.</summary>
public sealed class RewardItems : Component, ICell<RewardItems.Params>
{
    /// <param name="Places">Which ones, with tags.</param>
    /// <param name="Rewards">What they bring.</param>
    /// <param name="IsMine">The player stands there now.</param>
    public sealed record Params(string Places, Goods[] Rewards, bool IsMine)
    {
        /// <summary>0 for the first place; only a single one has a laurel.</summary>
        public int Laurel { get; init; } = -1;

        public static Params Of(LumoraLeagueRewardControl.Data row, bool isMine)
        {
            string places = row.GradeMax < 1 ? Range(row.RangeMin, row.RangeMax, "<size=18>%</size>") : Range(row.GradeMin + 1, row.GradeMax, "");
            return new(places, row.Rewards, isMine) { Laurel = row.GradeMax - 1 };
        }

        public static Params Of(ArenaRewardControl.Data row, bool isMine) =>
            new(row.RankingLocale, row.Reward is { } reward ? [reward] : [], isMine) { Laurel = row.GradeMax == row.GradeMin + 1 ? row.GradeMin : -1 };

        private static string Range(int from, int to, string unit) => from == to ? $"{to}{unit}" : $"{from}{unit}<size=18> ～ </size>{to}{unit}";
    }

    /// <summary>For the first three places.</summary>
    public SceneObject[] laurels = [];

    public SceneObject mine = null!;
    public Text rankText = null!;
    public GoodsView[] rewards = [];

    public void Show(Params item)
    {
        mine.SetActive(item.IsMine);
        for (int i = 0; i < laurels.Length; i++)
            laurels[i].SetActive(i == item.Laurel);
        rankText.Markup = item.Laurel >= 0 && item.Laurel < laurels.Length ? "" : item.Places;
        for (int i = 0; i < rewards.Length; i++)
            rewards[i].Show(item.Rewards.ElementAtOrDefault(i));
    }
}
