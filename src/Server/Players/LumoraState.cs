namespace Lumora.Server;

/// <summary>A player's week in the league that plays another song each day.</summary>
public sealed class LumoraState
{
    /// <summary>Its Monday.</summary>
    public DateOnly Week;
    public LumoraLeagueMusic.MusicInfo[] Songs = [];
}
