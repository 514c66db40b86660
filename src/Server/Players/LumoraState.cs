namespace Lumora.Server;

/// <summary>What a player does in the league that plays another song each day.</summary>
public sealed class LumoraState
{
    public Period<WeekOfSongs> Running = new();

    public sealed class WeekOfSongs
    {
        /// <summary>One for each day.</summary>
        public LumoraLeagueMusic.MusicInfo[] Days = [];
    }
}
