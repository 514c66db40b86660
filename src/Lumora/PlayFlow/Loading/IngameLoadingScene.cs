/*
 * Leads from the chosen song to the play in a chain of states: rank data, a short wait for view
 * and video, loading together with the stage request, then the change of scene. OnOpen sets the
 * switches and picks the first state, and each state's method starts the next. Two strands run
 * side by side in the loading state: the steps begun by StartLoading fill Datas, while the
 * server's answer arrives in OnStageStarted. They meet in isNetworkDone, without which the last
 * step does not end. Failures go through GiveUp or Leave, which empty Datas before another scene
 * is asked for.
 */
namespace Lumora;

/// <summary>
/// Prepares a play while its song is shown. Chart and song are opened before the stage is asked for, so that nothing is
/// charged for a play that cannot begin.
/// </summary>
public partial class IngameLoadingScene : Scene
{
    public enum STATE
    {
        GetMusicRank,
        Waiting,
        LoadingAndNetwork,
        GoToIngame,
    }

    /// <summary>Pictures that have not come by then are not waited for.</summary>
    private const float WaitSeconds = 5f;

    /// <summary>Answers of the server to the start of a stage.</summary>
    private const int NoHeadphones = -6002, NewNotice = -8026;
    /// <summary>
    /// Not compared with an answer like the two above; it is handed to LumoraLeagueControl.Tell.
    /// </summary>
    private const int NewDay = 31033002;

    private IngameLoadingView? sceneView;
    /// <summary>
    /// The moment the wait began, not a time that runs down.
    /// </summary>
    private double waitTimer;

    /// <summary>What the coming play takes over.</summary>
    public static IngameLoadingDatas Datas { get; } = new();

    /// <summary>
    /// Decided by the play mode alone, not by the connection. Such a play sends no stage request
    /// and loads a guide in OnLoadCustomPlay.
    /// </summary>
    private static bool IsOffline => GameControl.PlayMode is GameControl.PLAYMODE_TYPE.AutoSync or GameControl.PLAYMODE_TYPE.Tutorial;

    public override void OnOpen()
    {
        sceneView = SceneViewComponent as IngameLoadingView;
        SleepTimeoutWrapper.SetNeverSleep();
        WWWFile.RemoveUnusedRamCacheAll();
        BgmPlayer.StopAll();
        VideoControl.Instance?.Open(SceneControl.SCENE_TYPE.IngameLoading);
        // Only a repeat may carry the mark into this Clear, and it is dropped right after, so the
        // order of the three lines matters. With IsKept true and IsRepeated false it is already
        // false when Clear runs.
        Datas.IsKept &= GameControl.IsRepeated;
        Datas.Clear();
        Datas.IsKept = false;
        SetSwitches();
        // OnOpenChartAndSong takes SelectedMusic without a null test of its own and relies on this
        // check.
        if (GameControl.SelectedMusic is not { } music || !music.IsInstalled(GameControl.SelectedDifficult))
        {
            DebugX.LogError("Resource Not Installed");
            GiveUp();
            return;
        }
        if (GameControl.PlayMode == GameControl.PLAYMODE_TYPE.Tutorial || GameControl.IsRepeated)
            SetStateWaiting();
        else
            SetStateGetMusicRank(music);
    }

    public override void OnClose()
    {
        // Stops the steps at their next check; a song decoded later is closed by its own callback
        // instead of landing in Datas.
        CancellableSignal.Cancel(loading);
        // Only the play takes over what was opened for it.
        if (SceneControl.SceneId != SceneControl.SCENE_TYPE.Ingame)
            Datas.Clear();
        SceneControl.IsUpdateGC = true;
    }

    private static void SetSwitches()
    {
        bool isSync = GameControl.PlayMode == GameControl.PLAYMODE_TYPE.AutoSync, isTutorial = GameControl.PlayMode == GameControl.PLAYMODE_TYPE.Tutorial;
        IngameView.EnableMiss = IngameView.EnableJudgement = IngameView.EnableCoolbomb = IngameView.EnableCoolbombLong = true;
        IngameView.EnableNoteGuide = IngameView.EnableCardAction = IngameView.EnableAnalytics = IngameView.EnableNetwork = true;
        IngameView.EnableLeftHud = IngameView.EnableRightHud = IngameView.EnableCardData = IngameView.EnableCardBonus = !IsOffline;
        IngameView.EnableTopScore = IngameView.EnableMission = IngameView.EnableThemeBonus = !IsOffline;
        IngameView.EnableRaveAndGauge = IngameView.EnableRaveFx = IngameView.EnableRaveParticle = !IsOffline;
        IngameView.EnableCardChange = !isSync;
        IngameView.EnableCollectEvent = GameControl.PlayMode == GameControl.PLAYMODE_TYPE.Game && !GameControl.IsLumoraLeague
            && CollectEventControl.IsItemCollectTime()
            && !GameControl.ChallengeMission.IsMision(GameControl.SelectedMusicCode, GameControl.SelectedDifficult);
        IngameView.IsCustomMode = IsOffline;
        IngameView.IsSyncMode = isSync;
        // Also true for an online play while the tutorial is not completed. Calibration at that
        // time gives false here, yet IsInvincible is true.
        IngameView.IsTutorialPlay = isTutorial || (!IsOffline && !TutorialControl.IsCompleted);
        IngameView.IsInvincible = IsOffline || !TutorialControl.IsCompleted;
        IngameView.IsLogin = UserControl.IsOpened;
        if (!IsOffline)
            IngameView.EnableHud = true;
    }

    private void SetStateGetMusicRank(MusicControl.Data music)
    {
        SetState(STATE.GetMusicRank);
        // The answer itself is not looked at. Waiting starts in the callback because ShowPlay
        // leads to ShowSong, which reads the best rank.
        MusicRankingControl.LoadRankData(music.Code, RecordControl.GetCurrentWorldRecordCode(), MusicRank.Type.Summary, _ => SetStateWaiting());
    }

    private void SetStateWaiting()
    {
        SetState(STATE.Waiting);
        sceneView?.ShowPlay(GameControl.PlayMode);
        GameControl.OpenResults();
        waitTimer = Clock.RealTime;
        AddStateTask(() =>
        {
            bool isLate = Clock.RealTime - waitTimer > WaitSeconds;
            // A view or video control that is null counts as ready. Offline plays skip the view's
            // pictures but still wait for the video, at most until isLate.
            bool isReady = (IsOffline || sceneView is not { IsDoneHierarchy: false }) && VideoControl.Instance is not { IsOpened: false };
            if (!isReady && !isLate)
                return;
            Fade.Close();
            SoundFx.Play(AssetControl.SOUND_LOADINGCHEER);
            SetStateLoadingAndNetwork();
        });
    }

    private void SetStateLoadingAndNetwork()
    {
        SetState(STATE.LoadingAndNetwork);
        // Both ends of the gauge go back to zero before the update task is added: Progress here,
        // and in the view the highest value shown, below which it ignores updates.
        ClearProgress();
        sceneView?.StartProgress();
        AddStateTask(() => sceneView?.UpdateProgress(Progress));
        StartLoading();
    }

    /// <summary>Chart and song are there; now the play may cost something.</summary>
    private void StartStage()
    {
        if (IsOffline)
        {
            // Nobody will answer, so the flag is set here; OnWaitForGauge would otherwise never
            // end.
            isNetworkDone = true;
            return;
        }
        LoadingIndicator.While(Flow.Of<int>(GameControl.StageStart, OnStageStarted));
    }

    private void OnStageStarted(int code)
    {
        // Only success sets isNetworkDone. After any other code the steps cannot reach the play,
        // so each of those cases needs its own way out. A league code that comes outside its
        // league fails the when clause and ends in default.
        switch (code)
        {
            case GameControl.Succeeded:
                isNetworkDone = true;
                break;
            case NoHeadphones:
                Leave(
                    GameControl.IsLumoraLeague ? SceneControl.SCENE_TYPE.SelectMusicLum : SceneControl.SCENE_TYPE.SelectMusic,
                    static () => StoreAssist.OfferTickets(isArena: false));
                break;
            case ResponseCode.NOT_ENOUGH_DIAMOND or ResponseCode.NOT_ENOUGH_RHYTHM_POINT:
                Leave(GameControl.ReturnScene, () => Purchase.Explain(code));
                break;
            case ResponseCode.ARENA_IS_NOT_PROGRESS when GameControl.IsLumoraLeague:
                Leave(GameControl.ReturnScene, static () => LumoraLeagueControl.Tell(NewDay));
                break;
            case ResponseCode.NOT_AVAILABLE_PRODUCT when GameControl.IsArenaLeague:
                Leave(SceneControl.SCENE_TYPE.SelectMusic, static () => StoreAssist.OfferTickets(isArena: true));
                break;
            case ResponseCode.ARENA_IS_NOT_PROGRESS when GameControl.IsArenaLeague:
                Leave(SceneControl.SCENE_TYPE.Lobby,
                    static () => ViewControl.Ask(PopupCodes.ARENA_TIME_OVER, ArenaControl.GetArenaName(LeagueWeeklyClass.CLASS_M3)));
                break;
            case NewNotice:
                ViewControl.OpenLocalePopup(5, static _ => SystemControl.Reset());
                break;
            default:
                GiveUp();
                break;
        }
    }

    private void SetStateGoToIngame()
    {
        SetState(STATE.GoToIngame);
        // SetupProgress(1) only starts a new stretch: from 0.95 it gives 0.95 + 0 × 0.05, still
        // 0.95. The last piece of the gauge is filled here.
        sceneView?.UpdateProgress(1f);
        if (Fade.Instance is null)
            OpenIngame();
        else
            Fade.Out(Color.Black, GameControl.IsRepeated ? 0.2f : 0.7f, OpenIngame, -100f);
    }

    private void OpenIngame() => SetStateOpenScene(SceneControl.SCENE_TYPE.Ingame);

    /// <summary>The play cannot begin: says so and goes back to where the song was chosen.</summary>
    private void GiveUp()
    {
        // Comes first so that OnLoading, which checks the signal after every step, cannot open the
        // play behind the popup.
        CancellableSignal.Cancel(loading);
        // The title would lead back here for ever.
        if (GameControl.PlayMode == GameControl.PLAYMODE_TYPE.Tutorial)
            TutorialControl.InGameTutorialDone = true;
        // The player has come here through the dark, which would cover the popup.
        Fade.Close();
        ViewControl.OpenPopup(
            "System/Popup_Exception_1Btn",
            new()
            {
                icon = LocaleControl.GetString(123301001),
                title = LocaleControl.GetString(91000008),
                message = LocaleControl.GetString(91000009),
                btnOkText = LocaleControl.GetString(123304001),
            },
            (_, _) => Leave(GameControl.ReturnScene));
    }

    /// <summary>
    /// Resets PlayMode, so whatever depends on the mode must be read before, as GiveUp does for the
    /// tutorial. Callers pass ReturnScene as an argument, so it is worked out before these resets.
    /// </summary>
    private void Leave(SceneControl.SCENE_TYPE scene, Action? onComplete = null)
    {
        Datas.Clear();
        GameControl.SelectedHiddenGame = null;
        GameControl.PlayMode = GameControl.PLAYMODE_TYPE.Game;
        SetStateOpenScene(scene, onComplete);
    }
}
