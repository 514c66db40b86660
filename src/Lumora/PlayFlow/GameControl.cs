namespace Lumora;

/// <summary>What is being played, in which mode and with which options.</summary>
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

    private const string SelectedMusicKey = "fdgsnjrgsergvern";
    private const string SelectedDifficultKey = "cfg_dif";

    public static PLAYMODE_TYPE PlayMode { get; set; }

    /// <summary>Which league a play counts for.</summary>
    public static LEAGUE_TYPE LeagueMode { get; set; }

    public static bool IsLumoraLeague => LeagueMode == LEAGUE_TYPE.Lumora && PlayMode is PLAYMODE_TYPE.Game or PLAYMODE_TYPE.HiddenGame;

    public static bool IsArenaLeague => LeagueMode == LEAGUE_TYPE.Arena && PlayMode == PLAYMODE_TYPE.Game;

    /// <summary>The scene from which the play was started and to which it returns.</summary>
    public static SceneControl.SCENE_TYPE ReturnScene { get; private set; } = SceneControl.SCENE_TYPE.SelectMusic;

    /// <summary>-1 for none.</summary>
    public static short SelectedMusicCode
    {
        get => (short)Prefs.GetInt(SelectedMusicKey, -1);
        set => Prefs.SetInt(SelectedMusicKey, value);
    }

    /// <summary>Null when the catalogue has no such song.</summary>
    public static MusicControl.Data? SelectedMusic => MusicControl.GetData(SelectedMusicCode);

    public static Difficult SelectedDifficult
    {
        get => (Difficult)UserControl.Prefs.GetInt(SelectedDifficultKey, (int)Difficult.EASY);
        set => UserControl.Prefs.SetInt(SelectedDifficultKey, (int)value);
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
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.IngameLoading);
    }

    /// <summary>The two switches of the April-fool play: lanes mirrored, notes faster.</summary>
    public static bool IsAprilHardOn { get; set; }

    public static bool IsFoolHardOn { get; set; }

    /// <summary>The play is a rehearsal: life cannot end it.</summary>
    public static bool RehearsalModeState => false;

    public static RehearsalHUD SelectedRehearsalHUD { get; set; }

    /// <summary>Part of the song reached when a rehearsal ran out of life.</summary>
    public static float RehearsalProgress { get; set; } = 1f;

    public static bool IsBluetooth { get; set; }

    /// <summary>Seconds by which earphones play late.</summary>
    public static float BluetoothEarphonesDelayTime { get; set; }
}
