/*
 * Runs the playing of one song from opening to leaving. OnOpen hands the loaded data to the view,
 * sets the device, binds the view's events and starts the load; from then on control comes back
 * through those events. The handlers that end the play set a state and reach NextScene, at once or
 * after a fade in FireLeave. A retry may stay instead: RetryGameSuccess asks for a new stage and
 * StartAgain reuses the same view. All of them share isLeaving, which makes On drop later events,
 * and CheckChallengeResult has to run before a handler reads isFailedChallenge.
 */
namespace Lumora;

/// <summary>
/// Drives the scene in which a song is played: prepares the device, hears from the play how it ended, and decides where
/// it goes on.
/// </summary>
public partial class IngameScene : Scene
{
    /// <summary>The road that was taken out of the play.</summary>
    public enum STATE
    {
        Ingame,
        StageClear,
        ForceClear,
        ChallengeClear,
        Lobby,
        SelectMusic,
        Retry,
        Restart,
        Error,
        GameOver,
        DeprecatedInterface_AutoSyncClear,
        DeprecatedInterface_TutorialClear,
    }

    /// <summary>
    /// Seconds for the usual fade to black and also for the fade back in.
    /// </summary>
    private const float LeaveSeconds = 0.4f;

    /// <summary>
    /// Worked out once in OnOpen; a new stage started by StartAgain keeps it.
    /// </summary>
    private bool isChallengeMission;
    /// <summary>
    /// Raised while the play ends and read by OpenNotices over the next scene, so they must outlast
    /// the way out.
    /// </summary>
    private bool isShortageHeadphone, isShortageMic, isFailedChallenge;
    /// <summary>
    /// Up from the first way out; StartAgain lowers it, or the new stage could not end.
    /// </summary>
    private bool isLeaving;

    /// <summary>
    /// Set first thing in OnOpen; the rest uses it without asking for null.
    /// </summary>
    public IngameView MainView { get; private set; } = null!;

    /// <summary>
    /// Picks the game over button, and in NextScene decides whether the loaded song is kept for the
    /// result.
    /// </summary>
    private static bool CanRepeat => !GameControl.IsLumoraLeague && GameControl.SelectedHiddenGame is null;

    private static bool IsLoaded => IngameLoadingDatas.IsSucceed(IngameLoadingScene.Datas);

    public override void OnOpen()
    {
        MainView = (IngameView)MainViewComponent!;
        if (!IsLoaded)
        {
            DebugX.LogWarning((object)"There is nothing to play");
            return;
        }
        MainView.SetLoadingDatas(IngameLoadingScene.Datas);
        MainView.SetDifficult((IngameView.DIFFICULT_MODE)GameControl.SelectedDifficult);
        SetDevice(isPlaying: true);
        BgmPlayer.StopAll();
        VideoControl.Instance?.Close();

        // An unlock mission goes before a challenge on the same song and difficulty; with no song
        // selected this is false.
        isChallengeMission = IngameView.EnableMission && GameControl.SelectedMusic is { } music
            && !GameControl.UnlockMission.IsMision(music, GameControl.SelectedDifficult)
            && GameControl.ChallengeMission.IsMision(music.Code, GameControl.SelectedDifficult);
        MainView.GameOverButtons[0].SetActive(CanRepeat);
        MainView.GameOverButtons[1].SetActive(!CanRepeat);
        // Handlers and starting state come before Load, so that an event raised while loading
        // already finds them.
        BindEvents();
        Begin();
        MainView.Load();
    }

    public override void OnClose()
    {
        SetDevice(isPlaying: false);
        Popup.IsActive = true;
        // NextScene sets IsKept for a result from which the song can be repeated; in that case the
        // audio is not reset.
        if (!IngameLoadingScene.Datas.IsKept)
            MiniAudioCS.Reset();
        SceneControl.IsUpdateGC = true;
    }

    public override void OnBack()
    {
        // With a song loaded the view decides what back means; without one OnOpen bound no events,
        // so the scene has to leave by itself.
        if (IsLoaded)
            MainView.OnBack();
        else
            SetStateOpenScene(GameControl.ReturnScene);
    }

    public override void OnAppSuspend() => MainView.AppSuspend();

    public override void OnAppResume() => MainView.AppResume();

    /// <summary>
    /// Shared by the first opening and by StartAgain: what must be fresh for each stage belongs
    /// here.
    /// </summary>
    private void Begin()
    {
        if (UserControl.IsOpened)
            Popup.IsActive = false;
        GameControl.RehearsalProgress = 1f;
        GameControl.IsContinued = false;
        SetState(STATE.Ingame);
    }

    /// <summary>A play takes many fingers, which it reads itself.</summary>
    private static void SetDevice(bool isPlaying)
    {
        if (isPlaying)
            SleepTimeoutWrapper.SetNeverSleep();
        DeviceInput.IsMultiTouch = isPlaying;
        UICamera.EnableProcessTouch = UICamera.EnableProcessOthers = !isPlaying;
        // Runs both on entering and on leaving. The rehearsal switch comes after it, so that its
        // choice has the last word.
        LoginControl.SetEffectSound();
        if (isPlaying && GameControl.RehearsalModeState && GameControl.SelectedRehearsalSE == RehearsalSoundEffect.SE_OFF)
            BgmPlayer.IsEffectSound = false;
    }

    private void BindEvents()
    {
        On(IngameView.EVENT.Clear, SetStateStageClear);
        On(IngameView.EVENT.ForceClear, SetStateForceClear);
        On(IngameView.EVENT.Gameover, OnGameOver);
        On(IngameView.EVENT.Lobby, () =>
        {
            // Comes first, because the ways out below branch on isFailedChallenge.
            CheckChallengeResult(isGameOver: false);
            SetStateLobby();
        });
        On(IngameView.EVENT.SelectMusic, () =>
        {
            CheckChallengeResult(isGameOver: false);
            SetStateSelectMusic(openNoticePopup: false, LeaveSeconds);
        });
        // No challenge check here: a retry follows a game over, and OnGameOver has already made
        // it.
        On(IngameView.EVENT.Retry, SetStateRetry);
        On(IngameView.EVENT.Restart, () =>
        {
            CheckChallengeResult(isGameOver: false);
            SetStateRestart();
        });
        On(IngameView.EVENT.Error, () =>
        {
            CheckChallengeResult(isGameOver: false);
            SetStateRestartError();
        });
        // Only raises a flag; the play goes on and later events still get through.
        On(IngameView.EVENT.DeprecatedInterface_SendLeague, static () => IngameView.IsTutorialNext = true);
        On(IngameView.EVENT.DeprecatedInterface_ClearAutoSync, () => End(STATE.DeprecatedInterface_AutoSyncClear));
        On(IngameView.EVENT.DeprecatedInterface_ClearTutorial, () => End(STATE.DeprecatedInterface_TutorialClear));
    }

    /// <summary>Whatever comes after the first way out is too late, be it that of a link: one play ends once.</summary>
    private void On(IngameView.EVENT happening, Action action) => MainView.AddEvent((int)happening, (_, _) =>
    {
        if (!isLeaving && IsOpened)
            action();
    });

    private void End(STATE state)
    {
        SetState(state);
        isLeaving = true;
        NextScene(GameControl.ReturnScene, isPopup: false);
    }

    private void SetStateStageClear()
    {
        SetState(STATE.StageClear);
        isLeaving = true;
        // Written before NextScene, which unloads the view.
        WriteResultData(isCleared: true, isChallengeMission);
        NextScene(SceneControl.SCENE_TYPE.Result, isPopup: false);
    }

    private void SetStateForceClear()
    {
        SetState(STATE.ForceClear);
        isLeaving = true;
        WriteResultData(isCleared: true, isChallengeMission);
        NextScene(SceneControl.SCENE_TYPE.Result, isPopup: false);
    }

    private void SetStateLobby()
    {
        SetState(STATE.Lobby);
        // The login is read inside the callback, so the target is chosen after the fade and not
        // when the button is pressed.
        FireLeave(() => NextScene(UserControl.IsGuest ? SceneControl.SCENE_TYPE.Title : SceneControl.SCENE_TYPE.Lobby, isPopup: false), LeaveSeconds);
    }

    /// <summary>Back to where the song was chosen.</summary>
    private void SetStateSelectMusic(bool openNoticePopup, float waitTime)
    {
        SetState(STATE.SelectMusic);
        if (openNoticePopup)
            GameControl.UriMusicType = GameControl.URI_MUSIC_TYPE.Again;
        FireLeave(() => NextScene(GameControl.IsLumoraLeague ? SceneControl.SCENE_TYPE.SelectMusicLum : GameControl.ReturnScene, openNoticePopup), waitTime);
    }

    /// <summary>From the game over: the shop opens for whoever has no ticket left.</summary>
    private void SetStateRetry()
    {
        SetState(STATE.Retry);
        isFailDataToServer = true;
        // The order decides: an ended arena and the league leave whatever tickets there are. Only
        // then do tickets count, and a challenge without tries left goes back to the list even
        // with one.
        if (GameControl.IsArenaLeague && ArenaControl.IsUserArenaEnd)
            SetStateLobby();
        else if (GameControl.IsLumoraLeague)
            SetStateSelectMusic(openNoticePopup: false, LeaveSeconds);
        else if (HasTicket && isFailedChallenge)
            ChallengeFailed(useVoice: true, openNoticePopup: true);
        else if (HasTicket)
            RetryGameSuccess();
        else
        {
            (isShortageMic, isShortageHeadphone) = (GameControl.IsArenaLeague, !GameControl.IsArenaLeague);
            // Exactly one shortage flag is up here, mic for the arena and headphone otherwise;
            // OpenNotices chooses its offer by it.
            SetStateSelectMusic(openNoticePopup: true, LeaveSeconds);
        }
    }

    /// <summary>Out of a running play.</summary>
    private void SetStateRestart()
    {
        SetState(STATE.Restart);
        isFailDataToServer = true;
        // Unlike in a retry, a missing ticket raises no shortage flag and opens no notice.
        if (!HasTicket || GameControl.IsLumoraLeague)
            SetStateSelectMusic(openNoticePopup: false, LeaveSeconds);
        else if (isFailedChallenge)
            ChallengeFailed(useVoice: true, openNoticePopup: true);
        else
            RetryGameSuccess();
    }

    private void SetStateRestartError()
    {
        SetState(STATE.Error);
        isFailDataToServer = true;
        // An error starts no new stage. The notice of a failed challenge leads to the loading
        // scene on OK, so it is asked for only with a headphone left.
        if (isFailedChallenge)
            ChallengeFailed(useVoice: true, openNoticePopup: UserControl.Headphone > 0);
        else
            SetStateSelectMusic(openNoticePopup: false, LeaveSeconds);
    }

    /// <summary>
    /// Arena plays look at mics alone: 0 mics and 5 headphones give false there and true elsewhere.
    /// </summary>
    private static bool HasTicket => (GameControl.IsArenaLeague ? UserControl.Mic : UserControl.Headphone) > 0;

    /// <summary>A new stage of the same song: what is loaded stays, and the player stays here.</summary>
    private void RetryGameSuccess()
    {
        // Raised before the request goes out, so that no event can open a second way out while the
        // answer is awaited.
        isLeaving = true;
        VoiceControl.VoiceType voice = isChallengeMission ? VoiceControl.VoiceType.Challenge_Retry : VoiceControl.VoiceType.Game_Retry;
        if (VoiceControl.IsVoiceUse(voice))
            VoiceControl.PlayVoice(voice);
        // Begin switched popups off for the play, and will do so again if the stage starts.
        Popup.IsActive = true;
        LoadingIndicator.While(Flow.Of<int>(GameControl.StageStart, code =>
        {
            GameControl.IsRepeated = true;
            // The loading scene asks once more, and knows what to say to a refusal.
            FireLeave(code == GameControl.Succeeded ? StartAgain : () => NextScene(SceneControl.SCENE_TYPE.IngameLoading, isPopup: false), LeaveSeconds);
        }));
    }

    private void StartAgain()
    {
        // The scene may have been closed during the fade.
        if (!IsOpened)
            return;
        // Must be down before the view starts, or On would swallow the events of the new stage.
        isLeaving = false;
        GameControl.CountPlay();
        Begin();
        MainView.StartAgain();
    }

    private void ChallengeFailed(bool useVoice, bool openNoticePopup)
    {
        bool speaks = useVoice && VoiceControl.IsVoiceUse(VoiceControl.VoiceType.Challenge_Fail);
        if (speaks)
            VoiceControl.PlayVoice(VoiceControl.VoiceType.Challenge_Fail);
        // The fade lasts 2.2 seconds when the voice speaks, 0.2 when it was wanted but is not in
        // use, and the usual 0.4 when it was not wanted.
        SetStateSelectMusic(openNoticePopup, speaks ? 2.2f : useVoice ? 0.2f : LeaveSeconds);
    }

    /// <summary>
    /// Does not leave: isLeaving stays down, so that the buttons of the popup still get through On.
    /// </summary>
    private void OnGameOver()
    {
        Popup.IsActive = true;
        CheckChallengeResult(isGameOver: true);
        MainView.ShowGameOverPopup(isChallengeMission);
        if (GameControl.SelectedMusic is { } music)
            GameControl.StageFailed(music.Code, GameControl.SelectedDifficult);
        FailDataToServer(0);
    }

    /// <summary>A challenge loses a try when the play ends without a clear, and only once.</summary>
    private void CheckChallengeResult(bool isGameOver)
    {
        // After a game over only the call from OnGameOver matches. A lobby or song list button
        // pressed later passes false and stops here, so the try is not taken twice.
        if (MainView.IsGameOver != isGameOver)
            return;
        CheckChallengeFail();
        // OnGameOver makes this call itself, with 0, so it is left out for a game over.
        if (!isGameOver)
            FailDataToServer(1);
    }

    private void CheckChallengeFail()
    {
        if (!isChallengeMission)
            return;
        GameControl.ChallengeMission.CheckMissionNotServer();
        // Read between the two mission calls, so the flag keeps the count as it stood before
        // CheckMissionStateClear; below 1 means that no try is left.
        isFailedChallenge = GameControl.ChallengeMission.TryCount < 1;
        GameControl.ChallengeMission.CheckMissionStateClear();
    }

    private void FireLeave(Action callback, float fadeOutTime)
    {
        // Goes up before the fade, not after it, so events during the fade are dropped. Without a
        // Fade the callback runs at once.
        isLeaving = true;
        if (Fade.Instance is null)
            callback();
        else
            Fade.Out(Color.Black, fadeOutTime, () => callback(), -100f);
    }

    private void NextScene(SceneControl.SCENE_TYPE scene, bool isPopup)
    {
        // A fade or a request may call back after the scene has closed; it must not open another
        // one then.
        if (!IsOpened)
            return;
        // Has to be set before the scene closes, since OnClose reads it.
        IngameLoadingScene.Datas.IsKept = scene == SceneControl.SCENE_TYPE.Result && CanRepeat;
        MainView.Unload();
        Popup.IsActive = true;
        // Lifts the black that FireLeave left; both ways out below need it, or the screen would
        // stay dark.
        Action uncover = static () => Fade.In(Color.Black, LeaveSeconds, null, -100f);
        // The login was lost during the song: there is nobody for whom it could count.
        if (!UserControl.IsOpened && GameControl.PlayMode != GameControl.PLAYMODE_TYPE.Tutorial)
        {
            uncover();
            ViewControl.OpenLocalePopup(PopupCodes.LOGIN_EXPIRED, static _ => SystemControl.Reset());
            return;
        }
        VideoControl.Instance?.Open(scene);
        // The result keeps hidden game and play mode. The loading scene keeps only the mode, and
        // any other scene starts from the normal one.
        if (scene != SceneControl.SCENE_TYPE.Result)
        {
            GameControl.SelectedHiddenGame = null;
            if (scene != SceneControl.SCENE_TYPE.IngameLoading)
                GameControl.PlayMode = GameControl.PLAYMODE_TYPE.Game;
        }
        // Joined delegates run in order, so the fade-in starts before a notice is opened.
        SetStateOpenScene(scene, isPopup ? uncover + OpenNotices : uncover, IngameLoadingScene.Datas.Clear);
    }

    /// <summary>Says over the song list why there was no retry.</summary>
    private void OpenNotices()
    {
        // At most one offer is made. Where a free play is possible it replaces the shop, and
        // nothing follows if it is not granted.
        if (isShortageHeadphone && GameControl.MayBeFree && ADControl.IsEnabled(ADType.GamePlay))
            ADAssist.GetFreePlay(static isFree =>
            {
                if (isFree)
                    SceneControl.OpenScene(SceneControl.SCENE_TYPE.IngameLoading);
            });
        else if (isShortageMic || isShortageHeadphone)
            StoreAssist.OfferTickets(isShortageMic);
        else if (isFailedChallenge)
            ViewControl.OpenLocalePopup(7, static isOk =>
            {
                if (isOk)
                    SceneControl.OpenScene(SceneControl.SCENE_TYPE.IngameLoading);
            });
    }
}
