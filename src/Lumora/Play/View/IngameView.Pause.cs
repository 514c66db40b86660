using System.Collections;

namespace Lumora;

// What stands between the player and the song: the pause menu, the countdown after it, game over, going on after it.
public partial class IngameView
{
    private const int CountdownSeconds = 3;

    /// <summary>Seconds in which a game over can't be closed by a key that was meant for the song.</summary>
    private const double GameOverSeenAfter = 0.5;

    /// <summary>Darkens the play behind all of them.</summary>
    public SceneObject popupPanel = null!;
    public IngamePaused paused = null!;
    public ResumeCountdown countdown = null!;
    public SceneObject gameOver = null!;

    /// <summary>With a retry, and without one for plays that cannot be repeated.</summary>
    public SceneObject[] GameOverButtons = [];
    public LayoutGroup gameOverRow = null!;
    public RetryCost gameOverCost = null!;
    public SceneObject continuePopup = null!;

    /// <summary>The ways to the lobby, which guests have not.</summary>
    public SceneObject[] lobbies = [];

    private FrameTask? counting;
    private int resumeBeep = -1;
    private long lastBackFrame = -1;
    private double gameOverSince;

    /// <summary>The picture stands still with the song.</summary>
    public bool IsPaused
    {
        get;
        private set
        {
            field = value;
            Clock.Scale = value ? 0f : 1f;
        }
    }

    /// <summary>The window is minimised, or another one is in front.</summary>
    public bool IsSuspended { get; private set; }

    public bool IsGameOver { get; private set; }

    /// <summary>The pause menu or the countdown after it.</summary>
    public bool IsPauseShown => paused.GetActiveType() != IngamePaused.ACTIVE.DEACTIVATES || IsCounting;

    private bool IsCounting => counting is not null;

    private bool IsOverPopupShown => gameOver.ActiveSelf || continuePopup.ActiveSelf;

    public void Pause()
    {
        Sequencer?.Pause();
        PauseAudio();
        IsPaused = true;
    }

    public void Resume()
    {
        // A pause before the song does not begin it.
        if (State == STATE.Running)
            Sequencer?.Play();
        ResumeAudio();
        IsPaused = false;
    }

    public void OpenPausePopup()
    {
        StopCountdown();
        popupPanel.SetActive(true);
        ShowPauseMenu();
        Pause();
    }

    public void OnPauseButton()
    {
        if (IsGameOver || IsPauseShown || IsOverPopupShown || State is not (STATE.Intro or STATE.DelayTime or STATE.Running))
            return;
        PlaySfx(INGAME_SFX.PAUSE);
        OpenPausePopup();
    }

    public void OnClickResume()
    {
        paused.SetActive(IngamePaused.ACTIVE.DEACTIVATES, GameControl.LeagueMode, 0);
        if (State == STATE.Running)
            StartCountdown();
        else
        {
            popupPanel.SetActive(false);
            Resume();
        }
    }

    public void OnClickSelectMusic() => Leave(EVENT.SelectMusic);

    /// <summary>Asks first.</summary>
    public void OnClickLobbyCheck()
    {
        PlaySfx(INGAME_SFX.CANCEL);
        paused.SetActive(IngamePaused.ACTIVE.LOBBYPOPUP, GameControl.LeagueMode, 0);
    }

    public void OnClickLobbyCancel()
    {
        PlaySfx(INGAME_SFX.CANCEL);
        ShowPauseMenu();
    }

    public void OnClickLobby() => Leave(EVENT.Lobby);

    /// <summary>After a game over.</summary>
    public void OnClickRetry() => Leave(EVENT.Retry);

    /// <summary>Out of a running play.</summary>
    public void OnClickGameRestart()
    {
        if (HasTicket)
        {
            Leave(EVENT.Restart);
            return;
        }
        PlaySfx(INGAME_SFX.CANCEL);
        paused.SetActive(IngamePaused.ACTIVE.ERRORPOPUP, GameControl.LeagueMode, 0);
    }

    public void OnClickGameRestartError() => Leave(EVENT.Error);

    /// <summary>Shown by whoever hears that the play is over.</summary>
    /// <param name="isChallenge">The song was the challenge of the day, about which artists have words of their own.</param>
    public void ShowGameOverPopup(bool isChallenge)
    {
        StopCountdown();
        VoiceControl.VoiceType voice = isChallenge ? VoiceControl.VoiceType.Challenge_Game_Over : VoiceControl.VoiceType.Game_Over;
        if (VoiceControl.IsVoiceUse(voice))
            VoiceControl.PlayVoice(voice);
        else
            PlaySfx(INGAME_SFX.GAMEOVER);
        paused.SetActive(IngamePaused.ACTIVE.DEACTIVATES, GameControl.LeagueMode, 0);
        popupPanel.SetActive(true);
        ShowRetryCost();
        gameOver.SetActive(true);
        gameOverSince = Clock.RealTime;
    }

    private void ShowRetryCost()
    {
        bool isPaid = UserControl.IsOpened && !UserControl.IsGuest;
        gameOverCost.Object.SetActive(isPaid);
        gameOverRow.Align = isPaid ? Place.Left : Place.Center;
        if (!isPaid)
            return;
        UserControl.UpdateHeadphone(true);
        gameOverCost.Show(GameControl.IsArenaLeague ? UserControl.Mic : UserControl.Headphone, GameControl.IsArenaLeague);
    }

    /// <summary>Offers to go on.</summary>
    public void ShowContinuePopup()
    {
        StopCountdown();
        paused.SetActive(IngamePaused.ACTIVE.DEACTIVATES, GameControl.LeagueMode, 0);
        popupPanel.SetActive(true);
        continuePopup.SetActive(true);
    }

    public void OnClickAdContinue()
    {
        continuePopup.SetActive(false);
        GameControl.IsContinued = true;
        IsGameOver = false;
        SetLife(MathF.Ceiling(LifeGaugeMax * GameControl.ContinueRecoveryEnergyRate / 100f));
        RenderGauge(force: true);
        StartCountdown();
    }

    public void OnClickGameOver()
    {
        PlaySfx(INGAME_SFX.SELECT);
        continuePopup.SetActive(false);
        IsGameOver = true;
        DoEvent((int)EVENT.Gameover, this);
    }

    /// <summary>The back key; it can come by two ways and counts once a frame.</summary>
    public void OnBack()
    {
        if (lastBackFrame == Clock.Frame || State is STATE.EndingRaveFinal or STATE.Ending || IsCounting)
            return;
        lastBackFrame = Clock.Frame;
        if (IsSyncMode)
            SyncModeOnBackDel?.Invoke();
        else if (gameOver.ActiveSelf)
        {
            if (Clock.RealTime - gameOverSince >= GameOverSeenAfter)
                Leave(EVENT.SelectMusic);
        }
        else if (paused.GetActiveType() == IngamePaused.ACTIVE.LOBBYPOPUP)
            ShowPauseMenu();
        else if (IsPauseShown)
            OnClickResume();
        else
            OnPauseButton();
    }

    /// <summary>Keys and fingers go elsewhere, and the song would be lost within seconds. Menus and their music don't mind.</summary>
    protected override void OnWindowFocus(bool focused)
    {
        if (IsAutoPlay)
            return;
        if (focused)
            AppResume();
        else
            AppSuspend();
    }

    public void AppSuspend()
    {
        IsSuspended = true;
        if (State == STATE.Running)
            Interrupt();
    }

    private void Interrupt()
    {
        if (IsCustomMode)
        {
            StopCountdown();
            Pause();
            // Without a menu that waits for the player it goes on by itself once it is seen.
            if (!IsSuspended)
                AppResume();
        }
        // A question that the menu asked stays.
        else if (!IsGameOver && !IsOverPopupShown && paused.GetActiveType() == IngamePaused.ACTIVE.DEACTIVATES)
            OpenPausePopup();
    }

    /// <summary>A play with a pause menu waits in it.</summary>
    public void AppResume()
    {
        IsSuspended = false;
        if (State == STATE.Running && IsCustomMode && IsPaused && !IsPauseShown)
            StartCountdown();
    }

    private bool HasTicket => GameControl.IsLumoraLeague || (GameControl.IsArenaLeague ? UserControl.Mic : UserControl.Headphone) > 0;

    private void ShowPauseMenu()
    {
        if (GameControl.IsLumoraLeague)
            paused.SetActive(IngamePaused.ACTIVE.ACTIVATES, GameControl.LEAGUE_TYPE.Lumora, 0);
        else if (GameControl.IsArenaLeague)
            paused.SetActive(IngamePaused.ACTIVE.ACTIVATES, GameControl.LEAGUE_TYPE.Arena, UserControl.Mic);
        else
        {
            UserControl.UpdateHeadphone(true);
            paused.SetActive(IngamePaused.ACTIVE.ACTIVATES, GameControl.LEAGUE_TYPE.Weekly, UserControl.Headphone);
        }
    }

    private void OnGameOver()
    {
        if (IsGameOver)
            return;
        IsGameOver = true;
        Sequencer!.Pause();
        PauseAudio();
        StartTask(TellGameOver());
    }

    private IEnumerator TellGameOver()
    {
        // First the player sees the life run out.
        yield return Until.True(() => Renderer.IsLifeEmpty);
        Pause();
        DoEvent((int)EVENT.Gameover, this);
    }

    /// <summary>Ends the play after the screen has gone dark.</summary>
    public void FadeAndDo(float seconds, EVENT how)
    {
        if (Fade.Instance.IsAlive())
            Fade.Out(Color.Black, seconds, () => DoEvent((int)how, this), -100f);
        else
            DoEvent((int)how, this);
    }

    private void Leave(EVENT how)
    {
        PlaySfx(INGAME_SFX.CANCEL);
        DoEvent((int)how, this);
    }

    private void StartCountdown()
    {
        StopCountdown();
        popupPanel.SetActive(false);
        Renderer.HideJudgement();
        resumeBeep = PlaySfx(INGAME_SFX.RESUMEBEEP);
        counting = StartTask(CountDown());
    }

    private IEnumerator CountDown()
    {
        for (int left = CountdownSeconds; left > 0; left--)
        {
            countdown.Play(left);
            yield return Until.RealSeconds(1);
        }
        resumeBeep = -1;
        StopCountdown();
        Resume();
    }

    private void StopCountdown()
    {
        counting?.Stop();
        counting = null;
        countdown.Object.SetActive(false);
        if (resumeBeep >= 0)
            MiniAudioCS.Stop(resumeBeep);
        resumeBeep = -1;
    }

    private void ClosePopups()
    {
        StopCountdown();
        IsGameOver = IsPaused = false;
        paused.SetActive(IngamePaused.ACTIVE.DEACTIVATES, GameControl.LeagueMode, 0);
        popupPanel.SetActive(false);
        gameOver.SetActive(false);
        continuePopup.SetActive(false);
        foreach (SceneObject lobby in lobbies)
            lobby.SetActive(!UserControl.IsGuest);
    }
}
