namespace Lumora;

/// <summary>What a week has brought in the league that plays another song each day.</summary>
public sealed class LumoraLeagueReward
{
    /// <summary>The number of the week.</summary>
    public int turn;

    /// <summary>0 for the first place.</summary>
    public long rank;
    public long score;

    /// <summary>The part of all players that stood as high, in percent.</summary>
    public double rate;
    public LeaderCard? leaderCard;
    public RecentProvide[] reward = [];
}
