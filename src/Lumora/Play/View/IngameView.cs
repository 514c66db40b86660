namespace Lumora;

/// <summary>
/// The play: notes, song, lanes and score. It is a machine of states, driven once a frame; what it looks like is the
/// renderer's business.
/// </summary>
public partial class IngameView : MainView
{
    public enum STATE
    {
        /// <summary>Until everything is loaded.</summary>
        Waiting,
        Idle,
        ReadyToStart,

        /// <summary>The deck is shown.</summary>
        Intro,

        /// <summary>A moment of chance, so that nobody starts by counting.</summary>
        DelayTime,
        Running,
        Stopped,

        /// <summary>The last fever bonus is paid out.</summary>
        EndingRaveFinal,
        Ending,
    }

    /// <summary>What the play tells whoever runs it, by <see cref="NView.AddEvent"/>.</summary>
    public enum EVENT
    {
        Clear,
        Gameover,
        Lobby,
        SelectMusic,
        Retry,
        Restart,
        Error,
        DeprecatedInterface_SendLeague,
        DeprecatedInterface_ClearAutoSync,
        DeprecatedInterface_ClearTutorial,
        Continue,
        ForceClear,
    }

    private const float EndingRaveSec = 3f;

    /// <summary>Seconds between two frames after which nobody could have played on.</summary>
    private const float Standstill = 0.5f;

    public PlayField Field = null!;
    public IngameRenderer Renderer = null!;
    public IngameThemeBonus? ThemeBonus;

    private double delayUntil;
    private SongPosition before;

    /// <summary>The calibration's answer to the back key.</summary>
    public Action? SyncModeOnBackDel { get; set; }

    /// <summary>The one play that there is.</summary>
    public static IngameView? Instance { get; private set; }

    /// <summary>A play starts at a random moment before this many milliseconds have passed.</summary>
    public static int DelayMillisecondsMax { get; set; } = 3000;

    public STATE State { get; private set; }
    public SeqContext? Context { get; private set; }

    /// <summary>The clock of the song.</summary>
    public SeqSequencer? Sequencer { get; private set; }

    public ScoreData Score { get; private set; } = new(0, 0, 0, 0, 0);

    protected override void Awake()
    {
        Instance = this;
        Kiln.Renderer.IsLively = true;
    }

    protected override void OnDestroy()
    {
        Unload();
        CanvasFocus.IsOn = true;
        ScreenInfo.KeepsSharpness = Kiln.Renderer.IsLively = false;
    }

    protected override void Update()
    {
        // While the song runs, Tab and arrows find nothing to go to, and nobody can wait for a sharper picture.
        ScreenInfo.KeepsSharpness = State == STATE.Running && !IsPaused;
        CanvasFocus.IsOn = !ScreenInfo.KeepsSharpness;
        switch (State)
        {
            case STATE.Waiting when IsLoaded:
                GameReady();
                break;
            case STATE.Intro when !(ThemeBonus?.IsOpened ?? false):
                OnDelayTime();
                UpdateEmpty();
                break;
            case STATE.DelayTime when Clock.RealTime > delayUntil:
                GameFireRun();
                break;
            case STATE.Intro or STATE.DelayTime or STATE.EndingRaveFinal:
                UpdateEmpty();
                break;
            case STATE.Running:
                UpdateGame();
                break;
        }
    }

    /// <summary>The song begins; calibration and tutorial call this themselves.</summary>
    public void GameFireRun()
    {
        Play(StartSec);
        State = STATE.Running;
        if (IsPauseShown)
            Pause();
        else if (IsSuspended && IsCustomMode)
            Pause();
        else if (IsSuspended)
            OpenPausePopup();
        UpdateGame();
    }

    /// <summary>Ends the song where it is.</summary>
    public void Stop()
    {
        if (Sequencer is null)
            return;
        State = STATE.Stopped;
        StopAudio();
        Sequencer.Stop();
    }

    private void GameReady()
    {
        State = STATE.Idle;
        // A play without the game around it has no overlays; what waits for one goes on at once.
        if (Fade.Instance.IsAlive())
            Fade.In(Color.Black, GameControl.IsRepeated ? 0.4f : 1f, OnReady, -10001f);
        else
            OnReady();
    }

    private void OnReady()
    {
        State = STATE.ReadyToStart;
        if (!IsCustomMode)
            GameStart();
    }

    private void GameStart()
    {
        if (IsUsingThemeBonus)
        {
            State = STATE.Intro;
            ThemeBonus!.Play();
        }
        else
        {
            if (EnableThemeBonus && !IsCustomMode && Cards.Count > 0)
                OpenFever(LoadingDatas?.LoadedRaveBonus ?? 0);
            OnDelayTime();
        }
    }

    private void OnDelayTime()
    {
        State = STATE.DelayTime;
        delayUntil = Clock.RealTime + Engine.Random.Next(1, Math.Max(2, DelayMillisecondsMax)) / 1000.0;
    }

    private void Play(float sec)
    {
        before = default;
        if (sec > 0f)
        {
            Sequencer!.Sec = sec;
            Sequencer.Update();
            before = SongPosition.Of(Sequencer);
            UpdateViewNotes(before, 0f, isSeek: true);
        }
        Sequencer?.Play();
    }

    /// <summary>One frame of play. The order is part of the game: what one step finds, the next ones use.</summary>
    private void UpdateGame()
    {
        bool isPlaying = Sequencer?.IsPlaying() ?? false;
        bool isOver = isPlaying && Sequencer!.Update() <= 0;
        if (isPlaying && Sequencer!.Sec - before.Sec > Standstill && Window.IsAttended && !IsAutoPlay)
        {
            Sequencer.Tick = before.Tick;
            Interrupt();
            isPlaying = false;
        }
        else if (isOver)
        {
            Stop();
            if (Sequencer!.IsEnd() && !IsCustomMode)
                OnEnd();
            if (State == STATE.Ending)
                return;
        }
        SongPosition now = Sequencer is null ? before : SongPosition.Of(Sequencer);

        Renderer.BeginRender();
        UpdateInput(isPlaying, now.Sec);
        if (DeviceInput.WentDown(Key.Escape))
            OnBack();
        ReleaseLongNotes();
        if (Sequencer is not null)
            UpdateViewNotes(now, Math.Max(0f, now.Sec - before.Sec), isSeek: false);
        Renderer.RenderSide(now.Beat01);
        UpdateCard(isPlaying, now.Measure);
        Renderer.EndRender(Tracks);
        UpdateAudioSync();
        before = now;
    }

    private void UpdateEmpty()
    {
        foreach (Touch touch in DeviceInput.Touches)
            if (touch is { IsTaken: false, Phase: TouchPhase.Began } && Field.IsOnPauseButton(PlayField.FromScreen(touch.Position)))
                OnPauseButton();
        Renderer.BeginRender();
        // Without music the stage keeps a beat of its own.
        Renderer.RenderSide((float)(Clock.GameTime % 0.5 * 2));
        // The last change may have begun with the end of the song.
        UpdateCard(isPlaying: false, measure: 0);
        Renderer.EndRender(Tracks);
    }

    private void OnEnd()
    {
        if (Score.CurrentRaveBonus < 1 || CurrentFeverState < FEVER.Fever)
        {
            OnClose();
            return;
        }
        State = STATE.EndingRaveFinal;
        SoundFx.Play(AssetControl.SOUND_PERFECTSTAGE);
        PayRaveBonus();
        Renderer.HideTopRaveBonus(force: false);
        Renderer.HideCollectEvent();
        if (Wait.Active(EndingRaveSec, true, _ => OnClose()) is null)
            OnClose();
    }

    private void OnClose()
    {
        // The last bonus takes seconds, in which the play may have been left.
        if (Instance != this)
            return;
        State = STATE.Ending;
        if (Fade.Instance.IsAlive())
            Fade.Out(Color.Black, 0.5f, OnClosed, -100f);
        else
            OnClosed();
    }

    private void OnClosed()
    {
        EVENT result = IsForceClear ? EVENT.ForceClear : EVENT.Clear;
        IsForceClear = false;
        DoEvent((int)result, this);
    }
}
