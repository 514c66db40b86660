namespace Lumora;

/// <summary>The league that plays another song each day.</summary>
public static class LumoraLeagueControl
{
    /// <summary>Places up to which everybody has a number, and beyond which a percentage.</summary>
    public static int RankingSeparate { get; set; } = 1000;

    /// <summary>Asks the server for the songs of this week.</summary>
    public static void GetMusic(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);

    /// <summary>Fetches where the player stands.</summary>
    public static void GetRank(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);

    /// <summary>The songs of this week.</summary>
    public static class MusicData
    {
        /// <summary>Day of the league's week, 1 to 7.</summary>
        public static int Today => 1;

        /// <summary>How often the player played today's song.</summary>
        public static int PlayCount => 0;

        /// <summary>Null while no league runs.</summary>
        public static MusicControl.Data? TodayMusicData => null;
    }
}
