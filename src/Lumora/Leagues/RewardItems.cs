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

        /// <summary>Those of a season of world records, which go by places from 1 on.</summary>
        /// <param name="rewards">All of the season, the best places first.</param>
        /// <param name="place">The player's; 0 for none.</param>
        public static List<Params> Of(List<WorldRecordControl.Data> rewards, int place)
        {
            List<Params> all = [];
            for (int i = 0; i < rewards.Count; i++)
            {
                int first = Math.Max(rewards[i].Rank, 1), last = i + 1 < rewards.Count ? rewards[i + 1].Rank - 1 : MusicRankingControl.DisplayCount;
                all.Add(new(Range(first, last, ""), rewards[i].Rewards, place >= first && place <= last) { Laurel = first == last ? first - 1 : -1 });
            }
            return all;
        }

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
