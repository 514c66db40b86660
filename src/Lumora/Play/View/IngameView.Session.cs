/*
 * Carries a play from loaded data to its end. Load copies what SetLoadingDatas left, works out
 * speed and tempo sections, then calls Reset and raises IsLoaded, which lets Update leave the
 * Waiting state. StartAgain and GoBack reuse the same notes and sequencer, the first from the top,
 * the second from a given tick. ForceStageClear and Unload are the two ways out: one goes through
 * the normal ending, the other drops the song.
 */
namespace Lumora;

// Around the song: loading, starting again, leaving.
public partial class IngameView
{
    /// <summary>
    /// Starts as GameControl.IsRepeated and turns true once Reset opens the theme bonus, so a later
    /// Reset of the same load doesn't open it again.
    /// </summary>
    private bool wasThemeBonusShown;
    private bool isRehearsal, showsRehearsal;

    public IngameLoadingDatas? LoadingDatas { get; private set; }
    public bool IsLoaded { get; private set; }
    public bool IsUsingThemeBonus { get; private set; }

    /// <summary>Song second at which a developer starts.</summary>
    public float StartSec { get; set; }

    /// <summary>
    /// OnClosed reads this to choose between ForceClear and Clear, then lowers it.
    /// </summary>
    private bool IsForceClear { get; set; }

    public void SetLoadingDatas(IngameLoadingDatas datas) => LoadingDatas = datas;

    /// <summary>Takes over what was loaded; the play starts with the next frame.</summary>
    public void Load()
    {
        IngameLoadingDatas datas = LoadingDatas!;
        isRehearsal = GameControl.RehearsalModeState;
        showsRehearsal = GameControl.SelectedRehearsalHUD == RehearsalHUD.HUD_ON;
        wasThemeBonusShown = GameControl.IsRepeated;
        LoadCard(datas);
        sounds = datas.LoadedIngameSfxs;
        Audio = datas.LoadedAudio;
        AudioHandle = -1;
        Context = datas.LoadedContext;
        Sequencer = datas.LoadedSequencer;
        Notes = datas.LoadedNotes;
        BottomNotes = datas.LoadedBottomNotes;
        LongNotes = datas.LoadedLongNotes;
        PlayNoteCount = datas.LoadedPlayNoteCount;
        Tempo = datas.LoadedTempo;
        Speed = datas.LoadedSpeed;
        Score = datas.LoadedScore!;
        FeverTable = datas.LoadedFeverTable!;
        LoadTrackInfo(datas.LoadedSequenceInfo.type);
        // Needs Notes in place, and comes before the notes are mapped to tempo sections by their
        // ticks.
        if (GameControl.IsBluetooth)
            StartSongEarlier(GameControl.BluetoothEarphonesDelayTime);
        // Takes Tempo and Speed from above: on Hard, 3.5 seconds at speed 2 leave a note 1.75
        // seconds in view.
        SetNoteSpeed();
        MakeTempoList();
        MappingBPMToNotes();
        LoadLifeGauge();
        Reset();
        IsSuspended |= datas.IsAway && !IsCustomMode;
        Renderer.SetTopMission(EnableMission ? datas.LoadedMissionValue : 0);
        IsLoaded = true;
    }

    /// <summary>Back to the start of the same chart.</summary>
    public void Reset()
    {
        Field.NoteScale = LoadingDatas?.NoteScale ?? 1f;
        foreach (Note note in Notes)
            note.Clear();
        Array.Clear(JudgementCount);
        Array.Clear(SpecialJudgementCount);
        BottomNotes.Clear();
        LongNotes.Clear();
        LongL = LongR = null;
        LongExceptCount = RehearsalMissCount = BeforePlayStartEventId = 0;
        ComboCount = ComboCountMax = 0;
        ClosePopups();
        if (Sequencer is not null)
            Sequencer.Tick = 0;
        // No section has the id -1, so UpdateTempo works speed and layout out anew.
        nowTempoId = -1;
        ResetLifeGauge();
        Score.Reset();
        Renderer.Clear();
        Renderer.RenderTopView(Score.CurrentScore);
        ResetCards();

        IsUsingThemeBonus = EnableThemeBonus && !IsCustomMode && !wasThemeBonusShown && ThemeBonus.IsAlive();
        if (IsUsingThemeBonus)
            ThemeBonus!.Open(Math.Max(0, LoadingDatas?.LoadedRaveBonus ?? 0));
        else
            ThemeBonus?.Close();
        wasThemeBonusShown |= IsUsingThemeBonus;
    }

    /// <summary>What was loaded is played.</summary>
    public void GameInit() => State = STATE.Waiting;

    /// <summary>From the start again without loading anew.</summary>
    public void StartAgain()
    {
        // Stop leaves State at Stopped, so GameInit has to come last; IsLoaded is still true, and
        // the next Update starts the play.
        Stop();
        Reset();
        GameInit();
    }

    /// <summary>Plays a part of the song once more, as if nobody had touched it.</summary>
    public void GoBack(int tick)
    {
        // Relies on Notes being sorted by raw tick. With ticks 0, 48, 96 and a target of 48, first
        // is 1, and the note on 48 is cleared too.
        int first = 0;
        while (first < Notes.Count && Notes[first].Raw.tick < tick)
            first++;
        for (int i = first; i < Notes.Count; i++)
            Notes[i].Clear();
        BeforePlayStartEventId = Math.Min(BeforePlayStartEventId, first);
        BottomNotes.Clear();
        LongNotes.Clear();
        Sequencer!.Tick = tick;
        // UpdateGame measures each frame's step from here; a stale position could count as a
        // standstill after a jump ahead.
        before = SongPosition.Of(Sequencer);
        if (IsAudioPlaying)
            MiniAudioCS.SetSecTime(AudioHandle, AudioSyncSec);
    }

    /// <summary>Ends the play as if the rest of the song had gone by without a finger.</summary>
    public void ForceStageClear()
    {
        IsForceClear = true;
        foreach (Note note in Notes)
            if (note.IsPlayNote && !note.IsJudged)
                note.SetJudgement(JudgementCount, 0f, Note.JUDGEMENT.Miss, Sequencer!.Tick, Sequencer.Sec);
        // Must precede OnEnd, whose new State it would otherwise overwrite.
        Stop();
        OnEnd();
    }

    public void Unload()
    {
        // Another view may have become Instance in its Awake; a second call also ends here.
        if (Instance != this)
            return;
        Instance = null;
        IsPaused = false;
        // Has to run while Sequencer is set, since Stop returns early on null and the audio would
        // not be stopped.
        Stop();
        Sequencer = null;
        Context = null;
        Audio = null;
        Notes = new(0);
        PlayNoteCount = 0;
        LoadingDatas?.Clear();
    }

    private void StartSongEarlier(float seconds)
    {
        // Moves just the first note on the music channel, or the very first note if there is none.
        foreach (Note note in Notes)
            if (note.Raw.channelId == MUSIC_START_ID)
            {
                note.MoveEarlier(seconds);
                return;
            }
        if (Notes.Count > 0)
            Notes[0].MoveEarlier(seconds);
    }
}
