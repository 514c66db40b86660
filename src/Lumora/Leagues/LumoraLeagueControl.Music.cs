namespace Lumora;

public static partial class LumoraLeagueControl
{
    /// <summary>The songs of a week.</summary>
    public sealed class MusicData
    {
        private readonly LumoraLeagueMusic model;
        private readonly DateTime day = LumoraLeagueControl.Today, end = LeagueControl.RunningWeekEnd;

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
        public bool IsExpired => day != LumoraLeagueControl.Today;

        public bool IsWeekOver => TimeControl.CurrentTime >= end;

        internal void Change(ChangeMusic change)
        {
            if (change.day < 1 || change.day > MusicInfoArray.Length)
                return;
            MusicInfoArray[change.day - 1] = new() { music = change.music, score = change.score, count = change.count, changeCount = change.changeCount };
            MusicDataArray[change.day - 1] = MusicControl.GetData((short)change.music);
        }
    }
}
