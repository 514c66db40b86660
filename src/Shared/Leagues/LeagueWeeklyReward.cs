namespace Lumora;

/// <summary>What has come of a week in the weekly league.</summary>
public sealed class LeagueWeeklyReward
{
    public sealed class Ranking : User
    {
        /// <summary>When the score changed last.</summary>
        public long updatedAt;
        public int totalScore;
    }

    /// <summary>Of the week that has ended, of the next one, and of the next one for who uses a ticket.</summary>
    public LeagueWeeklyClass leagueClass, updateClass, jumpedClass;
    public RecentProvide[] reward = [];
    public Ranking[] ranking = [];
}
