namespace Lumora;

/// <summary>The arena that the player has entered, and who stands near.</summary>
public sealed class ArenaWeeklyInfo
{
    public sealed class Ranking : User
    {
        public int level;

        /// <summary>When the score changed last.</summary>
        public long updatedAt;
        [SongScores(8)] public RecordInfo[] songs = [];

        /// <summary>Who has the lower one stands higher when all else is equal.</summary>
        public long sortId;
    }

    public ArenaWeeklyClass leagueClass;

    /// <summary>What players had on average in the week before.</summary>
    public int[] lastWeekAverage = [];

    /// <summary>From then on the reward can be taken.</summary>
    public long arenaEndAt;

    /// <summary>Places without a gap, the player's own among them, but not the first.</summary>
    public Ranking?[] ranking = [];
    public Ranking rankingTop1 = new();

    /// <summary>0 for the first place.</summary>
    public int myRank;

    /// <summary>When the player took the last free mic, and until when there are some.</summary>
    public long lastMicCharged, micChargeEndAt;
}
