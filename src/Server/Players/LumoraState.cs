namespace Lumora.Server;

/// <summary>What a player does in the league that plays another song each day.</summary>
public sealed class LumoraState
{
    public sealed class WeekOfSongs
    {
        /// <summary>Its Monday.</summary>
        public DateOnly Week;

        /// <summary>One for each day.</summary>
        public LumoraLeagueMusic.MusicInfo[] Days = [];

        /// <summary>The card by which others knew the player after the last play. The weekly league forgets it first.</summary>
        public LeaderCard? Leader;

        /// <summary>Nothing more can come of it.</summary>
        public bool IsSettled;

        public long Sum() => Days.Sum(static it => it.score);
    }

    public Period<WeekOfSongs> Running = new();

    /// <summary>The last one that was played and is over.</summary>
    public WeekOfSongs? Ended;

    /// <param name="week">The Monday.</param>
    /// <returns>Null when it was not played, or is long over.</returns>
    public WeekOfSongs? Find(DateOnly week) => Running.Value.Week == week ? Running.Value : Ended?.Week == week ? Ended : null;
}
