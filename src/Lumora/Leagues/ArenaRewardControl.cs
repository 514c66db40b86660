namespace Lumora;

/// <summary>The rewards of the arena, the best places first.</summary>
public abstract class ArenaRewardControl : Catalogue<short, ArenaRewardData, ArenaRewardControl.Data>
{
    public sealed class Data(ArenaRewardData model) : IEntry<ArenaRewardData, Data>
    {
        public static Data Of(ArenaRewardData row) => new(row);

        /// <summary>The first place, from 0 on, and the first that comes after them; -1 where they have no end.</summary>
        public int GradeMin => model.gradeMin;

        public int GradeMax => model.gradeMax ?? -1;

        public Goods? Reward => model.reward;

        /// <summary>Names the places.</summary>
        public string RankingLocale => LocaleControl.GetString(model.rankingLocale);

        internal bool Holds(int rank) => model.Holds(rank);
    }

    /// <param name="rank">0 for the first place.</param>
    public static Data? FindDetailInfo(int rank) => Map.Values.FirstOrDefault(it => it.Holds(rank));
}
