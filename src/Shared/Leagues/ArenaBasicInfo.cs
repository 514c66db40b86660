namespace Lumora;

/// <summary>The arena of this week, as everybody sees it, and whether the player may enter.</summary>
public sealed class ArenaBasicInfo
{
    /// <summary>What players of a class of the weekly league had on average in the arena before.</summary>
    /// <param name="grade">A <see cref="LeagueWeeklyClass"/>.</param>
    public sealed record ArenaAvgScore(int grade, long score);

    public ArenaAvgScore[]? scoreList;

    /// <summary>Until then there is nothing new.</summary>
    public long? scoreUpdateTime;
    public bool? isAvailableArena;

    /// <summary>Songs can be played until then.</summary>
    public long? arenaEndAt;

    /// <summary>What the player had in the last week of the weekly league; the first place is 1.</summary>
    public int? lastLeagueTotalScore, lastLeagueClass, lastLeagueRank;
}
