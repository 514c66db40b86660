namespace Lumora;

/// <summary>The seasons of world records.</summary>
public abstract class WorldRecordControl : Catalogue<short, WorldRecordData, WorldRecordControl.Data>
{
    public sealed class Data(WorldRecordData model) : IEntry<WorldRecordData, Data>
    {
        public static Data Of(WorldRecordData row) => new(row);

        public short Code => model.code;

        public short SeasonCode => model.seasonCode;

        public DateTime StartAt => model.timeStartAt?.MsToDateTime() ?? DateTime.MinValue;

        public DateTime EndAt => model.timeEndAt?.MsToDateTime() ?? DateTime.MaxValue;

        /// <summary>Each row is for places of its own.</summary>
        public bool Version => model.version is not null;

        /// <summary>The first place that the reward is for, from 1 on; -1 for none.</summary>
        public int Rank => model.rank ?? -1;

        /// <summary>For each song in which a player stands there.</summary>
        public Goods[] Rewards => model.rewards;

        /// <summary>So many songs count at most.</summary>
        public int MaxRewardAchieveCount => model.rewardAchieveCount ?? 0;

        /// <summary>From when to when it lasts, in words.</summary>
        public string PeriodText => TimeControl.Period(model.timeStartAt is null ? "" : TimeControl.LongDate(StartAt),
            model.timeEndAt is null ? "" : StartAt.Year == EndAt.Year ? TimeControl.ShortDate(EndAt) : TimeControl.LongDate(EndAt));
    }

    /// <summary>The season that runs; -1 for none.</summary>
    public static short GetCurrentWorldRecordSeasonCode() => GetCurrentWorldRecordSeasonCode(TimeControl.CurrentTime);

    public static short GetCurrentWorldRecordSeasonCode(DateTime date) => Current(date).FirstOrDefault()?.SeasonCode ?? -1;

    /// <summary>What the places of a season bring, the best first.</summary>
    public static List<Data> GetRewards(Data season) => season.Version ? [.. Ordered.Where(it => it.SeasonCode == season.SeasonCode)] : [season];

    /// <summary>
    /// The seasons that can be looked at, by their first rows: those that have begun and were not over so many years ago. The
    /// newest comes last.
    /// </summary>
    public static List<Data> GetWorldRecordCodes(int years)
    {
        DateTime now = TimeControl.CurrentTime, first = now.AddYears(1 - years);
        return [.. Ordered.Where(it => it.StartAt <= now && it.EndAt >= first).DistinctBy(static it => it.SeasonCode)];
    }
}
