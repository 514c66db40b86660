namespace Lumora.Server;

/// <summary>An invented player.</summary>
/// <param name="User">What everybody sees.</param>
/// <param name="Cards">The best cards, which are also those in the card book.</param>
/// <param name="Skill">From 0 to 1.</param>
/// <param name="Group">Whose cards they are.</param>
/// <param name="Tongue">What the player speaks, as sources call it.</param>
public sealed record Inhabitant(User User, LeaderCard[] Cards, double Skill, int Group, string Tongue)
{
    /// <summary>The best of them play HARD without a fault, with cards that a newcomer does not have yet.</summary>
    private const int Lowest = 40_000, Highest = 2_400_000, Faultless = 2_000_000;
    private const int MostPlays = 3;

    public long Id => User.objectID;

    /// <summary>Who scores so much has hit every note.</summary>
    public static bool IsFaultless(int score) => score >= Faultless;

    /// <summary>How often they played a song within a week.</summary>
    public int Plays(short music, DateOnly week) => Chance(music, week).Next(MostPlays + 1);

    /// <summary>The best play of a song within a week, as far as the week has come; null when there was none.</summary>
    /// <param name="music">The song.</param>
    /// <param name="week">The Monday.</param>
    /// <param name="now">Later plays haven't happened yet.</param>
    public (int Score, long At)? Best(short music, DateOnly week, long now) => Best(Chance(music, week), week, days: 7, now);

    /// <summary>The same for the song of a day, which is another one for each player.</summary>
    public (int Score, long At)? BestOfDay(DateOnly day, long now) => Best(Chance(music: 0, day), day, days: 1, now);

    /// <summary>A deck for a group, as good as the player.</summary>
    /// <param name="cards">Those of each member.</param>
    public LeaderCard[] Deck(CardData[][] cards)
    {
        Random chance = new((int)Id);
        return [.. cards.Select(ofMember => new LeaderCard { cardID = ofMember[chance.Next(ofMember.Length)].code32,
            grade = (CardGrade)(int)(Skill * 5 * (0.6 + (0.4 * chance.NextDouble()))), level = (short)chance.Next(1, 6) })];
    }

    /// <summary>All plays of a song within a week, in no order.</summary>
    public IEnumerable<(int Score, long At)> PlaysOf(short music, DateOnly week) => PlaysOf(Chance(music, week), week, days: 7);

    private (int Score, long At)? Best(Random chance, DateOnly start, int days, long now)
        => PlaysOf(chance, start, days).Where(it => it.At <= now).Select(static it => ((int Score, long At)?)it).MaxBy(static it => it!.Value.Score);

    private IEnumerable<(int Score, long At)> PlaysOf(Random chance, DateOnly start, int days)
    {
        for (int plays = chance.Next(MostPlays + 1); plays > 0; plays--)
        {
            // Towards its end a week is played more, so that it stays open for long.
            double moment = Math.Pow(chance.NextDouble(), days == 7 ? 0.6 : 1);
            long at = ServerTime.Start(start) + (long)(moment * (days * ServerTime.Day));
            yield return (Lowest + (int)((Highest - Lowest) * Skill * (0.7 + (0.3 * chance.NextDouble()))), at);
        }
    }

    private Random Chance(short music, DateOnly week) => new((int)Id + (music * 1000) + (week.DayNumber * 7919));
}
