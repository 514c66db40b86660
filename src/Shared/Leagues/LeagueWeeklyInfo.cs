namespace Lumora;

/// <summary>A week of the weekly league, and who plays in the player's group.</summary>
public sealed class LeagueWeeklyInfo
{
    public class Ranking : User
    {
        public int level;

        /// <summary>When the score changed last.</summary>
        public long updatedAt;
        [SongScores(5)] public RecordInfo[] songs = [];
        public bool isArenaMember;
    }

    public LeagueWeeklyClass leagueClass;

    /// <summary>What players had on average in the week before, class by class.</summary>
    public int[] lastWeekAverage = [];

    /// <summary>Lies in the past while the week's reward waits.</summary>
    public long endAt;
    public Ranking[] ranking = [];
}
