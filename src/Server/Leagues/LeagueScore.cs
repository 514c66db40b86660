namespace Lumora.Server;

/// <summary>What somebody has reached in a week of the weekly league.</summary>
/// <param name="Songs">The best ones, the best first.</param>
/// <param name="At">When the score changed last.</param>
public sealed record LeagueScore(User User, RecordInfo[] Songs, long At)
{
    private const int Counted = 5;

    public int Total => Songs.Sum(static it => it.Score);

    /// <param name="user">Whose score it is.</param>
    /// <param name="week">Its Monday.</param>
    /// <param name="plays">The best of each song.</param>
    public static LeagueScore Of(User user, DateOnly week, IEnumerable<(short Song, int Score, long At)> plays)
    {
        (short Song, int Score, long At)[] best = [.. plays.OrderByDescending(static it => it.Score).ThenBy(static it => it.Song).Take(Counted)];
        return new(user, Array.ConvertAll(best, static it => new RecordInfo(it.Song, it.Score)), best.Select(static it => it.At).DefaultIfEmpty(ServerTime.Start(week)).Max());
    }

    /// <summary>The best first; among equals who was there last.</summary>
    public static LeagueScore[] Rank(IEnumerable<LeagueScore> group) =>
        [.. group.OrderByDescending(static it => it.Total).ThenByDescending(static it => it.At).ThenByDescending(static it => it.User.objectID)];
}
