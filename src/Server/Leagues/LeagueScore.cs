namespace Lumora.Server;

/// <summary>What somebody has reached in a week of a league.</summary>
/// <param name="Songs">The best ones, the best first.</param>
/// <param name="At">When the score changed last.</param>
public sealed record LeagueScore(User User, RecordInfo[] Songs, long At)
{
    public int Total => Songs.Sum(static it => it.Score);

    /// <param name="user">Whose score it is.</param>
    /// <param name="week">Its Monday.</param>
    /// <param name="plays">The best of each song.</param>
    /// <param name="counted">So many songs count.</param>
    public static LeagueScore Of(User user, DateOnly week, IEnumerable<(short Song, int Score, long At)> plays, int counted = 5)
    {
        (short Song, int Score, long At)[] best = [.. plays.OrderByDescending(static it => it.Score).ThenBy(static it => it.Song).Take(counted)];
        long at = best.Select(static it => it.At).DefaultIfEmpty(ServerTime.Start(week)).Max();
        return new(user, Array.ConvertAll(best, static it => new RecordInfo(it.Song, it.Score)), at);
    }

    /// <summary>The order of the weekly league: the best first, and among equals who was there last. Without a score newcomers stand behind.</summary>
    public static LeagueScore[] Rank(IEnumerable<LeagueScore> group) =>
        [.. group.OrderByDescending(static it => it.Total > 0 ? (it.Total, it.At, it.User.objectID) : (0, -it.At, -it.User.objectID))];

    /// <summary>The order of the arena, where among equals the first one stands higher.</summary>
    public static LeagueScore[] RankArena(IEnumerable<LeagueScore> all) =>
        [.. all.OrderByDescending(static it => it.Total).ThenBy(static it => it.At).ThenBy(static it => it.User.objectID)];
}
