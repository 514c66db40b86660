namespace Lumora;

/// <summary>Where everybody stands this week in the league that plays another song each day.</summary>
public sealed class LumoraLeagueRank
{
    public sealed class RankInfo : User
    {
        public double totalScore;

        /// <summary>0 for the first place, -1 for none.</summary>
        public long rank;
        public long shardID;
    }

    /// <summary>The player's own, as in <see cref="rankList"/>.</summary>
    public long rank = -1;
    public double totalScore;

    /// <summary>The part of all players that stands as high, in percent.</summary>
    public double rate;

    /// <summary>The reward of a week that is over waits to be taken, whatever the name says.</summary>
    public bool isReceived;

    /// <summary>The first place comes first; the player's own row is always there.</summary>
    public RankInfo[] rankList = [];
}
