namespace Lumora;

/// <summary>What has come of a week in the arena.</summary>
public sealed class ArenaLeagueReward
{
    public sealed class Ranking : User
    {
        /// <summary>When the score changed last.</summary>
        public long updatedAt;
        public int totalScore;

        /// <summary>Who has the lower one stands higher when all else is equal.</summary>
        public long sortId;
    }

    /// <summary>0 for the first place.</summary>
    public int myRank;
    public RecentProvide[] reward = [];

    /// <summary>Who stood near the player, without the best three; those are in the other list.</summary>
    public Ranking?[] ranking = [], rankingTop3 = [];
}
