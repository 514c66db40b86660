namespace Lumora;

/// <summary>The songs of a week in the league that plays another one each day.</summary>
public sealed class LumoraLeagueMusic
{
    /// <summary>The song of a day, and what the player has done with it.</summary>
    public sealed class MusicInfo
    {
        public int music;
        public long score;

        /// <summary>Plays, and how often the song was changed.</summary>
        public int count, changeCount;
    }

    /// <summary>1 for the first day.</summary>
    public int curday;
    public MusicInfo[] musicList = [];
}
