namespace Lumora;

/// <summary>The rewards of the league of the day, the best places first.</summary>
public abstract class LumoraLeagueRewardControl : Catalogue<short, VexaStageRewardData, LumoraLeagueRewardControl.Data>
{
    public sealed class Data(VexaStageRewardData model) : IEntry<VexaStageRewardData, Data>
    {
        public static Data Of(VexaStageRewardData row) => new(row);

        /// <summary>The first place, from 0 on, and the first that comes after them; both 0 for a row that goes by parts.</summary>
        public int GradeMin => model.gradeMin ?? 0;

        public int GradeMax => model.gradeMax ?? 0;

        /// <summary>From and to which part of all players it is, in percent.</summary>
        public int RangeMin => model.rangeMin ?? 0;

        public int RangeMax => model.rangeMax ?? 0;

        public Goods[] Rewards => model.rewards;

        internal bool Holds(int rank, double rate) => model.Holds(rank, rate);
    }

    /// <param name="rank">0 for the first place.</param>
    /// <param name="rate">The part of all players that stands as high, in percent.</param>
    public static Data? FindDetailInfo(int rank, double rate) => rank < 0 ? null : Ordered.FirstOrDefault(it => it.Holds(rank, rate));
}
