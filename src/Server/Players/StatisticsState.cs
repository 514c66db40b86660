namespace Lumora.Server;

/// <summary>What is counted of a player for all to see.</summary>
public sealed class StatisticsState
{
    public sealed class OfWeek
    {
        /// <summary>How often each song was played.</summary>
        public Dictionary<short, int> Plays = [];

        /// <summary>The best play, and the card that led it.</summary>
        public short Song;
        public int Score = -1;
        public LeaderCard? Card;

        public void Add(short song, int score, LeaderCard? card)
        {
            Plays[song] = Plays.GetValueOrDefault(song) + 1;
            if (score > Score)
                (Song, Score, Card) = (song, score, card);
        }
    }

    public sealed class OfMonth
    {
        public int Plays, AllSuperPerfect;

        /// <summary>So often a song was played better than before.</summary>
        public int Records;

        /// <summary>Those on which the player was there.</summary>
        public HashSet<int> Days = [];

        public void Add(bool isRecord, bool isAllSuperPerfect)
        {
            Plays++;
            Records += isRecord ? 1 : 0;
            AllSuperPerfect += isAllSuperPerfect ? 1 : 0;
        }
    }

    public Period<OfWeek> Week = new();
    public Period<OfMonth> Month = new();

    /// <summary>The group whose cards are worth most, as the game has found; -1 for none.</summary>
    public int BestBook = -1;
}
