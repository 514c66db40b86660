namespace Lumora;

/// <summary>How any player stands in the leagues.</summary>
public sealed class UserLeagues
{
    public sealed class Weekly : LeagueWeeklyInfo.Ranking
    {
        public LeagueWeeklyClass leagueClass;
    }

    public Weekly? leagueInfo;

    /// <summary>Null for who is not in the arena.</summary>
    public ArenaWeeklyInfo.Ranking? arenaInfo;
}
