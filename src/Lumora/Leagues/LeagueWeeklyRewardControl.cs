namespace Lumora;

/// <summary>The rewards of the weekly league: of each class as a whole, and of each place in it.</summary>
public abstract class LeagueWeeklyRewardControl : Catalogue<short, LeagueWeeklyRewardData, LeagueWeeklyRewardControl.Data>
{
    private const int ClassesOfTier = 3, FirstClassName = 10600216;

    public sealed class Data(LeagueWeeklyRewardData model) : IEntry<LeagueWeeklyRewardData, Data>
    {
        public static Data Of(LeagueWeeklyRewardData row) => new(row);

        public short Code => model.code;

        public LeagueWeeklyClass LeagueClass => model.leagueClass;

        /// <summary>0 for the first place.</summary>
        public int Grade => model.grade;

        public Goods? Reward => model.reward;

        /// <summary>Names the bonus that players of this class get for a play.</summary>
        public string BonusText => Class?.BonusText ?? "";

        public string BonusReward => Class?.BonusReward ?? "";

        /// <summary>It is for the class, and not for a place.</summary>
        internal bool IsOfClass => Code < LeagueWeeklyRewardData.FirstPlaceCode && Grade == 0;

        internal bool IsFor(LeagueWeeklyClass league, int place, DateTime weekEnd) => model.IsFor(league, place, weekEnd.DateTimeToUnixTimeMs());

        private LeagueWeeklyInfoControl.Data? Class => IsOfClass ? LeagueWeeklyInfoControl.Find(LeagueClass) : null;
    }

    /// <summary>What a class is worth.</summary>
    public static Data? FindClass(LeagueWeeklyClass leagueClass) => Map.Values.FirstOrDefault(it => it.IsOfClass && it.LeagueClass == leagueClass);

    /// <summary>What a place in a class brings when the week of the player's group ends.</summary>
    /// <param name="leagueClass">The class.</param>
    /// <param name="grade">0 for the first place.</param>
    public static Data? FindDetailInfo(LeagueWeeklyClass leagueClass, int grade)
    {
        DateTime end = LeagueControl.IsOpened ? LeagueControl.EndTime : LeagueControl.RunningWeekEnd;
        return Map.Values.FirstOrDefault(it => it.IsFor(leagueClass, grade, end));
    }

    /// <summary>All places of a class.</summary>
    public static List<Data> GetLeagueData(LeagueWeeklyClass leagueClass) =>
        [.. Map.Values.Where(it => it.Code > LeagueWeeklyRewardData.FirstPlaceCode && it.LeagueClass == leagueClass)];

    public static int GetTotalTierCount() => GetAllClassIndex(isReverse: false).Length / ClassesOfTier;

    public static short[] GetAllClassIndex(bool isReverse)
    {
        IEnumerable<short> classes = Map.Values.Where(static it => it.IsOfClass).Select(static it => (short)it.LeagueClass);
        return [.. isReverse ? classes.OrderDescending() : classes.Order()];
    }

    public static string GetClassName(LeagueWeeklyClass leagueClass) =>
        Enum.IsDefined(leagueClass) ? LocaleControl.GetString(FirstClassName + (int)leagueClass) : "";
}
