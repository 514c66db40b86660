namespace Lumora.Server;

/// <summary>What a player does in the arena.</summary>
public sealed partial class ArenaState
{
    /// <summary>The week that the player has entered, until its reward is taken.</summary>
    public LeagueState.WeekOfSongs? Entered;

    /// <summary>The card by which others knew the player after the last play.</summary>
    public LeaderCard? Leader;

    /// <summary>When free mics were taken.</summary>
    public Moments Mics = new();
}
