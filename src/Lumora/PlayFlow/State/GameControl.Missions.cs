namespace Lumora;

public static partial class GameControl
{
    /// <summary>The song that the server asks the player to reach a score on, within a few tries.</summary>
    public static class ChallengeMission
    {
        public const int TRYCOUNT_MAX = 3;

        /// <summary>Tries that were left before the last one.</summary>
        public static int BeforeCount { get; private set; }

        public static short MusicCode { get; private set; } = -1;

        public static short MusicDifficult { get; private set; } = -1;

        public static int TargetScore { get; private set; } = -1;

        public static int TryCount { get; private set; } = -1;

        public static void Set(Challenge? challenge)
        {
            if (challenge is null)
                Clear();
            else
                (MusicCode, MusicDifficult, TargetScore, TryCount) =
                    (challenge.musicID, challenge.difficult, challenge.achieveReference, challenge.remainingCount);
        }

        /// <summary>After a completed stage.</summary>
        public static void SetResult(Challenge? challenge)
        {
            BeforeCount = challenge is null ? -1 : Math.Min(challenge.remainingCount + 1, TRYCOUNT_MAX);
            Set(challenge);
        }

        /// <param name="callback">Told when the server has taken it.</param>
        public static void GiveUp(Action? callback) => Game.giveUpChallenge(handle =>
        {
            if (!handle.isSucceed)
                return;
            Clear();
            callback?.Invoke();
        });

        public static void Clear()
        {
            MusicCode = -1;
            TargetScore = TryCount = -1;
        }

        internal static void Close()
        {
            Clear();
            (MusicDifficult, BeforeCount) = (-1, 0);
        }

        /// <summary>Whether a play of this song would be a try.</summary>
        public static bool IsMision(short musicCode, Difficult difficult) =>
            IsMision() && UnlockMission.GetMusicCode(difficult) < 0 && musicCode == MusicCode && (int)difficult == MusicDifficult;

        /// <summary>Whether there is a mission in this mode.</summary>
        public static bool IsMision() =>
            !IsLumoraLeague && !IsArenaLeague && MusicCode >= 0 && MusicDifficult >= 0 && TryCount > 0 && !RehearsalModeState;

        /// <summary>A failed play costs a try, without asking the server.</summary>
        public static void CheckMissionNotServer()
        {
            if (TryCount > 0 && SelectedMusicCode == MusicCode && (int)SelectedDifficult == MusicDifficult)
                BeforeCount = --TryCount;
        }

        public static void CheckMissionStateClear()
        {
            if (TryCount < 1)
                Clear();
        }
    }

    /// <summary>The first locked song of each difficulty: clearing it opens it for good.</summary>
    public static class UnlockMission
    {
        private static readonly Dictionary<Difficult, short> MusicCode = [];

        public static void Update()
        {
            // Whatever the player hides from the list, there is a next song to unlock.
            MusicControl.Data[] locked = [.. MusicControl.Map.Values.Where(static music => music.IsShown && music.IsLocked)
                .OrderBy(static music => music.Index)];
            foreach (Difficult difficult in Enum.GetValues<Difficult>())
                MusicCode[difficult] = Array.Find(locked, music => !IsCleared(music, difficult))?.Code ?? -1;
        }

        internal static void Close() => MusicCode.Clear();

        /// <summary>-1 for none.</summary>
        public static short GetMusicCode(Difficult difficult) => MusicCode.GetValueOrDefault(difficult, (short)-1);

        public static bool IsMision(MusicControl.Data music, Difficult difficult) =>
            !IsLumoraLeague && GetMusicCode(difficult) is >= 0 and var code && (code == music.Code || code == music.Link?.Code);
    }
}
