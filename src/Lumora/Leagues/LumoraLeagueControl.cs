namespace Lumora;

/// <summary>The league that plays another song each day. Where the player stands is not known yet.</summary>
public static class LumoraLeagueControl
{
    /// <summary>The songs of a week.</summary>
    public sealed class MusicData
    {
        private readonly LumoraLeagueMusic model;
        private readonly int daysLeft = DaysLeft;

        public MusicData(LumoraLeagueMusic model)
        {
            this.model = model;
            MusicDataArray = Array.ConvertAll(model.musicList, static it => MusicControl.GetData((short)it.music));
        }

        /// <summary>Day of the league's week, 1 to 7.</summary>
        public int Today => model.curday;

        /// <summary>Null for a song that nobody knows.</summary>
        public MusicControl.Data?[] MusicDataArray { get; }

        public LumoraLeagueMusic.MusicInfo[] MusicInfoArray => model.musicList;

        public MusicControl.Data? TodayMusicData => MusicDataArray.ElementAtOrDefault(Today - 1);

        public LumoraLeagueMusic.MusicInfo? TodayMusicInfo => MusicInfoArray.ElementAtOrDefault(Today - 1);

        /// <summary>How often the player played today's song.</summary>
        public int PlayCount => TodayMusicInfo?.count ?? 0;

        /// <summary>Another day has begun since the songs were fetched.</summary>
        public bool IsExpired => daysLeft != DaysLeft;

        private static int DaysLeft => (LeagueControl.RunningWeekEnd - TimeControl.CurrentTime).Days;

        internal void Change(ChangeMusic change)
        {
            if (change.day < 1 || change.day > MusicInfoArray.Length)
                return;
            MusicInfoArray[change.day - 1] = new() { music = change.music, score = change.score, count = change.count, changeCount = change.changeCount };
            MusicDataArray[change.day - 1] = MusicControl.GetData((short)change.music);
        }
    }

    /// <summary>Places up to which everybody has a number, and beyond which a percentage.</summary>
    public static int RankingSeparate { get; set; } = 1000;

    /// <summary>Null until the songs were fetched.</summary>
    public static MusicData? Music { get; private set; }

    public static void Close() => Music = null;

    /// <summary>Asks the server for the songs of this week.</summary>
    public static void GetMusic(Action<int>? callback)
    {
        Music = null;
        LumoraLeague.GetMusic((handle, answer) =>
        {
            if (answer is not null)
                Music = new(answer);
            callback?.Invoke(handle.code);
        });
    }

    /// <summary>Puts another song in the place of today's.</summary>
    public static NetworkHandler ChangeMusic(Action<ChangeMusic> callback) => LumoraLeague.ChangeMusic((_, answer) =>
    {
        if (answer is null)
            return;
        Music?.Change(answer);
        callback(answer);
    });

    /// <summary>Fetches where the player stands.</summary>
    public static void GetRank(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);
}
