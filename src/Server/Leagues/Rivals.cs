namespace Lumora.Server;

/// <summary>
/// The invented players within a week of the leagues. Each class has a group of like strength, and shares half of it
/// with the next: who was passed is met again above. All follows from person, week and time.
/// </summary>
/// <param name="call">Knows the people and the songs.</param>
/// <param name="week">The Monday.</param>
public sealed class Rivals(Call call, DateOnly week)
{
    private const int GroupSize = 19, Classes = (int)LeagueWeeklyClass.CLASS_M3 + 1;

    /// <summary>How much better or worse than usual a week can be.</summary>
    private const double Form = 0.05;

    /// <summary>The weakest first.</summary>
    private readonly Inhabitant[] all = [.. call.People.All.OrderBy(person => person.Skill * FormOf(person, week))];

    private readonly short[] songs =
        [.. call.World.Rows<MusicData>().Where(it => !it.isHidden && call.World.TakesPart(it, week)).Select(static it => it.code)];

    /// <summary>What the group of a class has reached until now.</summary>
    public IEnumerable<LeagueScore> Of(LeagueWeeklyClass league) => all.Skip(Start((int)league)).Take(GroupSize).Select(ScoreOf);

    /// <summary>What one of them has reached, and in which class. Who is in the groups of two is met in the one where the player is.</summary>
    public (LeagueScore Score, LeagueWeeklyClass Class) Find(Inhabitant person, LeagueWeeklyClass met)
    {
        int place = Array.IndexOf(all, person);
        int found = Enumerable.Range(0, Classes).Where(it => place >= Start(it) && place < Start(it) + GroupSize).MinBy(it => Math.Abs(it - (int)met));
        return (ScoreOf(person), (LeagueWeeklyClass)found);
    }

    /// <summary>What each class has reached on average.</summary>
    public int[] Averages()
    {
        LeagueScore[] scores = Array.ConvertAll(all, ScoreOf);
        return [.. Enumerable.Range(0, Classes).Select(league => (int)scores.Skip(Start(league)).Take(GroupSize).Average(static it => it.Total))];
    }

    /// <summary>What the best of all have reached in the arena.</summary>
    /// <param name="count">How many they are.</param>
    /// <param name="counted">So many songs count.</param>
    /// <param name="end">Later plays don't.</param>
    public IEnumerable<LeagueScore> Strongest(int count, int counted, long end)
        => all.TakeLast(count).Select(person => LeagueScore.Of(person.User, week, PlaysOf(person, Math.Min(call.Time.Now, end)), counted));

    private static double FormOf(Inhabitant person, DateOnly week) =>
        1 + (Form * ((2 * new Random(((int)person.Id * 7919) + week.DayNumber).NextDouble()) - 1));

    /// <summary>Where the group of a class begins.</summary>
    private int Start(int league) => league * (all.Length - GroupSize) / (Classes - 1);

    private LeagueScore ScoreOf(Inhabitant person) => LeagueScore.Of(person.User, week, PlaysOf(person, call.Time.Now));

    private IEnumerable<(short Song, int Score, long At)> PlaysOf(Inhabitant person, long until) =>
        from song in songs
        let best = person.Best(song, week, until)
        where best is not null
        select (song, best.Value.Score, best.Value.At);
}
