namespace Lumora;

/// <summary>A place in a list of the arena.</summary>
public class ArenaRanking : Ranking
{
    public ArenaRanking() { }

    public ArenaRanking(User user) : base(user) { }

    /// <summary>What the server sorts by when all else is equal.</summary>
    public long SortId { get; init; }

    /// <summary>The order of the arena: the best first, and among equals who was there first.</summary>
    public static int Compare(ArenaRanking l, ArenaRanking r) => (r.Score, l.UpdatedTimeMs, l.SortId).CompareTo((l.Score, r.UpdatedTimeMs, r.SortId));
}
