namespace Lumora;

/// <summary>The rewards of the weekly league. Only their codes are read yet.</summary>
public abstract class LeagueWeeklyRewardControl : Catalogue<short, LeagueWeeklyRewardData, LeagueWeeklyRewardControl.Data>
{
    public sealed class Data(LeagueWeeklyRewardData model) : IEntry<LeagueWeeklyRewardData, Data>
    {
        public static Data Of(LeagueWeeklyRewardData row) => new(row);

        public short Code => model.code;

        /// <summary>Names the bonus that players of this class get for a play.</summary>
        public string BonusText => "";
    }

    /// <summary>The rewards of a class.</summary>
    public static Data? FindClass(int leagueClass) => null;
}
