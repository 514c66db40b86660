namespace Lumora;

/// <summary>What is being played, in which mode, and what came of it.</summary>
public static partial class GameControl
{
    public enum PLAYMODE_TYPE
    {
        Game,

        /// <summary>The calibration.</summary>
        AutoSync,

        /// <summary>A bonus play that is drawn after another.</summary>
        HiddenGame,

        /// <summary>The guided first play.</summary>
        Tutorial,
    }

    public enum LEAGUE_TYPE
    {
        Weekly,
        Lumora,
        Arena,
    }

    /// <summary>What the song list is asked to select, mostly by a link.</summary>
    public enum URI_MUSIC_TYPE
    {
        None,
        Music,
        Group,

        /// <summary>The song that was just played: the player wants it once more.</summary>
        Again,
    }

    private const string SelectedMusicKey = "fdgsnjrgsergvern";
    private const string SelectedDifficultKey = "cfg_dif";

    public static bool IsOpened { get; private set; }

    public static PLAYMODE_TYPE PlayMode { get; set; }

    /// <summary>Which league a play counts for.</summary>
    public static LEAGUE_TYPE LeagueMode { get; set; }

    public static bool IsLeagueModeWeekly => LeagueMode == LEAGUE_TYPE.Weekly;

    public static bool IsLeagueModeLumora => LeagueMode == LEAGUE_TYPE.Lumora;

    public static bool IsLeagueModeArena => LeagueMode == LEAGUE_TYPE.Arena;

    /// <summary>The play counts for the league of one song a day.</summary>
    public static bool IsLumoraLeague => IsLeagueModeLumora && PlayMode is PLAYMODE_TYPE.Game or PLAYMODE_TYPE.HiddenGame;

    /// <summary>The play counts for the arena.</summary>
    public static bool IsArenaLeague => IsLeagueModeArena && PlayMode == PLAYMODE_TYPE.Game;

    /// <summary>The player's place in the league for which songs are played; null when it is not known.</summary>
    public static Ranking? MyRanking => LeagueMode switch
    {
        LEAGUE_TYPE.Lumora => LumoraLeagueControl.Rank?.GetMyRanking(),
        LEAGUE_TYPE.Arena => ArenaControl.MyRanking,
        _ => LeagueControl.MyRanking,
    };

    /// <summary>The scene from which the play was started and to which it returns.</summary>
    public static SceneControl.SCENE_TYPE ReturnScene { get; private set; } = SceneControl.SCENE_TYPE.SelectMusic;

    /// <summary>The bonus play that was drawn; its song and difficulty stand in front of the selected ones.</summary>
    public static HiddenGameControl.Data? SelectedHiddenGame { get; set; }

    /// <summary>-1 for none. Calibration and first play have songs of their own and leave the player's choice alone.</summary>
    public static short SelectedMusicCode
    {
        get => PlayMode switch
        {
            PLAYMODE_TYPE.AutoSync => MusicControl.SyncMusicCode,
            PLAYMODE_TYPE.Tutorial => MusicControl.TutorialMusicCode,
            _ => SelectedHiddenGame?.MusicCode ?? (short)Prefs.GetInt(SelectedMusicKey, -1),
        };
        set => Prefs.SetInt(SelectedMusicKey, value);
    }

    /// <summary>Null when the catalogue has no such song.</summary>
    public static MusicControl.Data? SelectedMusic => IsLumoraLeague ? LumoraLeagueControl.Music?.TodayMusicData : MusicControl.GetData(SelectedMusicCode);

    public static bool IsMultiTempo => SelectedMusic?.IsMultiTempo ?? false;

    public static Difficult SelectedDifficult
    {
        get => SelectedHiddenGame?.ForceDifficult ?? Get(SelectedDifficultKey, Difficult.EASY);
        set => Set(SelectedDifficultKey, value);
    }

    public static URI_MUSIC_TYPE UriMusicType { get; set; }

    public static int UriCode { get; set; }

    /// <summary>Server time at which the stage began; the smallest date before the first one.</summary>
    public static DateTime CurrentGameStartTime { get; set; }

    /// <summary>The month for which the monthly records count.</summary>
    public static DateTime MyRecordListingTime { get; set; }

    /// <summary>Percentage of the score that is added to it around the song's anniversaries.</summary>
    public static double AnniversaryBonusValue { get; set; }

    /// <summary>Only an ordinary play can be had for nothing.</summary>
    public static bool MayBeFree => IsLeagueModeWeekly && !RehearsalModeState;

    /// <summary>A free gift that takes no ticket.</summary>
    public static bool IsADFreeGamePlay { get; private set; }

    /// <summary>The play went on after a game over.</summary>
    public static bool IsContinued { get; set; }

    /// <summary>The song was played just before and begins anew: nobody has to get to know it.</summary>
    public static bool IsRepeated { get; set; }

    /// <summary>The two switches of the April-fool play: lanes mirrored, notes faster.</summary>
    public static bool IsAprilHardOn { get; set; }

    public static bool IsFoolHardOn { get; set; }

    public static void Open()
    {
        Close();
        IsOpened = true;
    }

    public static void Close()
    {
        IsOpened = false;
        PlayMode = PLAYMODE_TYPE.Game;
        SelectedHiddenGame = null;
        LeagueMode = LEAGUE_TYPE.Weekly;
        ReturnScene = SceneControl.SCENE_TYPE.SelectMusic;
        UriCode = 0;
        AnniversaryBonusValue = 0;
        CurrentGameStartTime = MyRecordListingTime = default;
        IsADFreeGamePlay = IsRepeated = IsAprilHardOn = IsFoolHardOn = false;
        ChallengeMission.Close();
        UnlockMission.Close();
        CloseResults();
    }

    /// <summary>
    /// The one way into a play, with or without a login: of the selected song, of the calibration or of the guided
    /// first play. Loading, play and result follow by themselves.
    /// </summary>
    /// <param name="mode">What is played.</param>
    /// <param name="returnScene">Where the player comes back to, also when the play cannot begin.</param>
    public static void StartPlay(PLAYMODE_TYPE mode, SceneControl.SCENE_TYPE returnScene)
    {
        UserControl.OpenGuest();
        PlayMode = mode;
        ReturnScene = returnScene;
        IsRepeated = false;
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.IngameLoading);
    }

    public static void SetADFreeGamePlay(bool isFree) => IsADFreeGamePlay = isFree;

    /// <summary>Challenges, leagues of the day and offline plays have no such bonus.</summary>
    public static void SetAnniversaryValue(MusicControl.Data? music)
    {
        bool counts = music is not null && PlayMode == PLAYMODE_TYPE.Game && !IsLumoraLeague && !ChallengeMission.IsMision(music.Code, SelectedDifficult);
        AnniversaryBonusValue = !counts ? 0 : RehearsalModeState ? ChosenBonus(music!) : music!.TimeAnniversaryBonusValue;
    }

    /// <summary>For a rehearsal the player can switch either bonus off.</summary>
    private static double ChosenBonus(MusicControl.Data music) =>
        (SelectedRehearsalRelease == RehearsalRelease.RELEASE_ON ? music.ReleaseBonusValue : 0)
        + (SelectedRehearsalBirthday == RehearsalBirthday.BIRTHDAY_ON ? music.BirthdayBonusValue : 0);

    public static bool IsAprilFoolPeriod
    {
        get
        {
            (DateTime start, DateTime end) =
                ConfigControl.GetSafeEventAt((DateTime.MinValue, DateTime.MinValue), GameConfig.APRIL_FOOL_START_PERIOD, GameConfig.APRIL_FOOL_END_PERIOD);
            return start > DateTime.MinValue && end > DateTime.MinValue && TimeControl.CurrentTime >= start && TimeControl.CurrentTime <= end;
        }
    }
}
