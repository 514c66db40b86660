namespace Lumora.Server;

/// <summary>What a player does in the weekly league.</summary>
public sealed class LeagueState
{
    /// <summary>The best play of a song.</summary>
    public sealed record Best(int Score, long At);

    public sealed class WeekOfSongs
    {
        /// <summary>Its Monday.</summary>
        public DateOnly Week;
        public Dictionary<short, Best> Songs = [];

        /// <summary>Who stood above the player at the last look; nobody knows before the first play.</summary>
        public long[]? Above;

        public IEnumerable<(short Song, int Score, long At)> ListPlays() => Songs.Select(static it => (it.Key, it.Value.Score, it.Value.At));

        /// <summary>Keeps a play that is better than those before.</summary>
        public void Add(short song, int score, long now)
        {
            if (score > (Songs.GetValueOrDefault(song)?.Score ?? -1))
                Songs[song] = new(score, now);
        }
    }

    public sealed class GiftsOfDay
    {
        public int Count;
    }

    /// <summary>Of the running week, or of the one whose reward waits; none before the first.</summary>
    public LeagueWeeklyClass? Class;
    public Period<WeekOfSongs> Running = new();

    /// <summary>A week that is over and waits for its reward to be taken.</summary>
    public WeekOfSongs? Ended;

    /// <summary>The week that the game was told of last.</summary>
    public DateOnly Told;

    /// <summary>The last week whose reward was taken, and what had come of it; the first place is 0.</summary>
    public DateOnly Settled;
    public LeagueWeeklyClass LastClass;
    public int LastTotal, LastRank = -1;

    /// <summary>What each class had on average in a week that is over, and which week that was.</summary>
    public int[] Averages = [];
    public DateOnly AveragesOf;

    /// <summary>Headphones that rivals have sent today.</summary>
    public Period<GiftsOfDay> Gifts = new();

    /// <summary>Where a ticket leads, until the next week is asked for.</summary>
    public LeagueWeeklyClass? Jump;
}
