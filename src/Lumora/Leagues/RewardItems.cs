using System.Globalization;

namespace Lumora;

/// <summary>A row that tells what some places of a ranking bring.</summary>
public sealed class RewardItems : Component, ICell<RewardItems.Params>
{
    /// <param name="Which">The places in words.</param>
    /// <param name="Rewards">What they bring.</param>
    /// <param name="IsMine">The player stands there now.</param>
    public sealed record Params(string Which, Goods[] Rewards, bool IsMine)
    {
        private const int Place = 43003038, Places = 21700054, BestPart = 21700055, Everybody = 21700056;

        /// <summary>0 for the first place; only a single one has a laurel.</summary>
        public int Laurel { get; init; } = -1;

        public static Params Of(LumoraLeagueRewardControl.Data row, bool isMine)
        {
            string places = row.GradeMax > 0 ? Range(row.GradeMin + 1, row.GradeMax)
                : row.RangeMax < 100 ? Fill(BestPart, row.RangeMax) : LocaleControl.GetString(Everybody);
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
                all.Add(new(Range(first, last), rewards[i].Rewards, place >= first && place <= last) { Laurel = first == last ? first - 1 : -1 });
            }
            return all;
        }

        private static string Range(int from, int to) => from == to ? Fill(Place, to) : Fill(Places, from, to);

        private static string Fill(int text, params object[] values) => string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(text), values);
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
        rankText.Value = item.Laurel >= 0 && item.Laurel < laurels.Length ? "" : item.Which;
        for (int i = 0; i < rewards.Length; i++)
            rewards[i].Show(item.Rewards.ElementAtOrDefault(i));
    }
}
