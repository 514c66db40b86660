namespace Lumora.Server;

/// <summary>What a player has reached in songs.</summary>
public sealed partial class RecordsState
{
    public List<Record> Songs = [];

    /// <summary>The same of each month.</summary>
    public List<MyRecord> Months = [];

    /// <summary>The last months in which the player was seen.</summary>
    public List<string> SeenMonths = [];

    /// <summary>The last seasons of world records in which the player was seen.</summary>
    public List<int> SeenSeasons = [];

    /// <summary>How often each song was played.</summary>
    public Dictionary<short, int> Plays = [];

    /// <summary>Best scores count for a month, and for a season.</summary>
    public void Turn(string month, int season)
    {
        foreach (Record song in Songs)
        {
            song.highscore = FindMonth(song.musicID, month)?.highscore ?? 0;
            MyRecord? best = Months.Where(it => it.musicID == song.musicID && it.seasonCode == season).MaxBy(static it => it.worldRecordHighscore);
            (song.worldRecordHighscore, song.worldrecordUpdatedAt) = (best?.worldRecordHighscore, best?.worldrecordUpdatedAt);
        }
    }

    /// <summary>Takes a play in; the records must have been turned.</summary>
    /// <param name="music">The song.</param>
    /// <param name="month">That of the play, such as "202612".</param>
    /// <param name="play">What was reached.</param>
    /// <param name="deck">The cards that helped.</param>
    /// <returns>Whether it was the best of the month.</returns>
    public bool Add(short music, string month, in FinishedPlay play, LeaderCard[] deck)
    {
        Plays[music] = Plays.GetValueOrDefault(music) + 1;
        if (Songs.Find(it => it.musicID == music) is { } song)
            song.Merge(play);
        else
            Songs.Add(Record.Of<Record>(music, play));

        MyRecord? ofMonth = FindMonth(music, month);
        FinishedPlay best = play with { IsOfMonth = true };
        bool isBest = play.Score > (ofMonth?.highscore ?? 0);
        if (ofMonth is null)
        {
            ofMonth = Record.Of<MyRecord>(music, best);
            (ofMonth.yearMonth, ofMonth.cards) = (month, deck);
            Months.Add(ofMonth);
        }
        else if (ofMonth.Merge(best))
            ofMonth.cards = deck;
        return isBest;
    }

    private MyRecord? FindMonth(short music, string month) => Months.Find(it => it.musicID == music && it.yearMonth == month);
}
