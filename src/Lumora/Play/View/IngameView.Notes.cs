namespace Lumora;

// The note pass: which notes are seen, missed, placed, judged and done with in a frame.
public partial class IngameView
{
    /// <summary>Way along the lane from which a note can be judged.</summary>
    private const float JudgeableFrom = 0.7f;

    /// <summary>Where a judged chain leaves, and where one that nobody finished does.</summary>
    private const float ChainEnd = 1.025f;
    private const float ChainEndUnjudged = 1.5f;

    private bool isAnyHeld;
    private bool isScoreChanged;

    /// <summary>All events of the chart, by event id.</summary>
    public FastArray<Note> Notes { get; private set; } = new(0);

    public int PlayNoteCount { get; private set; }

    /// <summary>Notes near the judgement line that a finger can be drawn to in the next frame.</summary>
    public CachedList<Note> BottomNotes { get; private set; } = new();

    /// <summary>Chains that have come into view and are not done.</summary>
    public CachedList<LongNoteInfo> LongNotes { get; private set; } = new();

    /// <summary>Notes placed in this frame.</summary>
    public FastArray<Note> RenderNoteBuffer { get; } = new(1024);

    /// <summary>The first two chains held in this frame.</summary>
    public LongNoteInfo? LongL { get; private set; }

    public LongNoteInfo? LongR { get; private set; }

    /// <summary>The first event that is not done.</summary>
    public int BeforePlayStartEventId { get; private set; }

    /// <param name="now">Where the song is.</param>
    /// <param name="deltaSec">Song seconds since the frame before.</param>
    /// <param name="isSeek">Only passes over what lies before a start in the middle of the song.</param>
    private void UpdateViewNotes(in SongPosition now, float deltaSec, bool isSeek)
    {
        if (IsMultiTempo)
            UpdateTempo();
        BottomNotes.Clear();
        RenderNoteBuffer.Clear();
        LongL = LongR = null;
        isAnyHeld = isScoreChanged = false;
        // By seconds: a faster section ahead packs more ticks into them.
        if (Sequencer!.ViewEvent(0, Context!.SecToTick((float)(now.Sec + viewSec)), false, BeforePlayStartEventId))
            foreach (int id in Sequencer.ViewEventList)
                UpdateNote(Notes[id], now, deltaSec, isSeek);

        UpdateLongNotes(now, isSeek);
        for (int i = RenderNoteBuffer.Count - 1; i >= 0; i--)
            Renderer.RenderNote(RenderNoteBuffer[i], now.Beat01);
        if (isSeek)
            return;
        if (EnableCoolbombLong)
            Renderer.RenderLongCoolbomb(isAnyHeld, LongL?.Touch?.ChannelId ?? -1, LongR?.Touch?.ChannelId ?? -1);
        if (isScoreChanged && EnableTopScore)
            Renderer.RenderTopView(Score.CurrentScore);
    }

    private void UpdateNote(Note note, in SongPosition now, float deltaSec, bool isSeek)
    {
        if (note.IsEnd)
        {
            PassEvent(note);
            return;
        }
        if (!note.IsPlayNote)
        {
            // Done once begun, however long it lasts: an unfinished event holds all later ones in the window.
            StartAudioAt(note, now.Sec);
            if (note.SecOrigin <= now.Sec)
                EndNote(note);
            return;
        }
        if (!note.IsView)
            ShowNote(note);
        if (IsAutoPlay && !IsPaused)
            UpdateAutoPlay(note, now.Tick);

        bool isDone = false;
        if (!note.IsJudged && note.SecCali + LateWindowOf(note) < HeardUntil(note, now.Sec))
        {
            OnMiss(note, now, !isSeek);
            isDone = true;
        }
        else if (!isSeek)
        {
            PlaceNote(note, now);
            if (IsJudgeable(note))
                isDone = PlayNote(note, now, deltaSec);
        }
        StartAudioAt(note, now.Sec);

        if (!note.IsLongNote)
        {
            if (isDone)
                EndNote(note);
        }
        else if (note.IsLongEnd)
        {
            if (!note.IsJudged && note.Pos01 > ChainEndUnjudged)
                OnMiss(note, now, isEffect: true);
            if (note.IsJudged && note.Pos01 > ChainEnd)
                EndNote(note);
        }
    }

    private void ShowNote(Note note)
    {
        note.IsView = true;
        if (note.LongInfo is not { } chain || (chain.Start.IsView && chain.Start != note))
            return;
        chain.Start.IsView = true;
        LongNotes.AddLast(chain);
    }

    private void PlaceNote(Note note, in SongPosition now)
    {
        double viewTop = ViewDuration + now.TickReal;
        Field.Place(note, ProgressOf(note.Tick, note.tempoId, viewTop), ProgressOf(note.TickCali, note.tempoId, viewTop));
        RenderNoteBuffer.Add(note);
    }

    /// <summary>The moment up to which it is known what happened on the note's lane: a press may be older than the frame that shows it.</summary>
    private float HeardUntil(Note note, float sec) =>
        Tracks[note.ChannelId] is { State: TrackInfo.TRACK_STATE.UseBegan, Touch.Age: var age } ? sec - age : sec;

    private static float LateWindowOf(Note note) => note switch
    {
        { IsLongMiddle: false } => SEC_JUDGEMENT_REAR,
        { IsLongEnd: true } => SEC_JUDGEMENT_REAR_LONGEND,
        _ => SEC_JUDGEMENT_REAR_LONG,
    };

    /// <summary>Of a chain only the member being held and the one after it count.</summary>
    private static bool IsJudgeable(Note note) =>
        note.Judge != Note.JUDGEMENT.Miss
        && note.PosCali01 > JudgeableFrom
        && (!note.IsLongMiddle || note.IsLongCurrent || (note.LongPrev?.IsLongCurrent ?? false));

    /// <summary>Judges a note and shows what comes of it; true when it was judged now.</summary>
    private bool PlayNote(Note note, in SongPosition now, float deltaSec)
    {
        if (note.IsJudged)
        {
            if (note.IsLongCurrent)
                HoldNote(note, deltaSec);
            return false;
        }
        if (!UpdateNoteJudgement(now.Tick, now.Sec, note))
        {
            if (!note.IsLongMiddle && EnableNoteGuide)
                Renderer.RenderNoteGuide(note);
            if (Field.TouchTrackArea.Contains(note.Pos2d))
                BottomNotes.AddLast(note);
            return false;
        }

        isAnyHeld |= note.IsLongNote;
        isScoreChanged = true;
        if (note.SpecialType == Note.SPECIAL_TYPE.CollectEvent)
            Renderer.SetCollectCount(++Score.CollectNoteCount);
        if (note.IsSpecial)
            SpecialJudgementCount[(int)note.SpecialType, (int)note.Judge]++;
        if (!note.IsLongMiddle)
            Renderer.HideNoteGuide(note);

        Score.AddScore(note);
        ComboCount++;
        ComboCountMax = Math.Max(ComboCountMax, ComboCount);
        ShowRaveBonus();
        if (EnableJudgement)
            Renderer.RenderJudgement(note, ComboCount, isFirst: true);
        if (EnableCardBonus)
            Renderer.RenderCardBonus(note, Score.CurrentCardBonus);
        if (EnableRaveAndGauge)
        {
            CalcLifeAndFeverState(note.Judge);
            RenderGauge();
        }
        if (EnableCoolbomb)
            Renderer.RenderCoolbomb(note, isFirst: true);
        return true;
    }

    /// <summary>Hold ticks show the judgement again; they bring neither score nor combo.</summary>
    private void HoldNote(Note note, float deltaSec)
    {
        LongNoteInfo chain = note.LongInfo!;
        int ticks = UpdateLongTouch(deltaSec, chain);
        isAnyHeld |= ticks >= 0;
        if (!isAnyHeld)
            return;
        if (LongL is null)
            LongL = chain;
        else
            LongR ??= chain;
        if (ticks < 1)
            return;

        isScoreChanged = true;
        ShowRaveBonus();
        if (!chain.IsReleasedEvenOnce && !chain.IsMissEvenOnce)
        {
            if (CountsRehearsal)
                Renderer.SetComboCount(note.Judge);
            if (EnableJudgement)
                Renderer.RenderJudgement(note, ComboCount, isFirst: false);
        }
        if (EnableCoolbomb)
            Renderer.RenderCoolbomb(note, isFirst: false);
    }

    private void ShowRaveBonus()
    {
        if (EnableRaveFx && CurrentFeverState >= FEVER.Fever)
            Renderer.SetTopRaveBonus(Math.Max(Score.CurrentRaveBonus, 1));
    }

    private void UpdateLongNotes(in SongPosition now, bool isSeek)
    {
        for (LinkedListNode<LongNoteInfo>? at = LongNotes.First, next; at is not null; at = next)
        {
            next = at.Next;
            if (at.Value.Last.IsEnd)
            {
                EndLongNote(at.Value, now);
                LongNotes.Remove(at);
            }
            else if (!isSeek)
                for (Note note = at.Value.Start; note is { IsView: true, LongNext: { } far }; note = far)
                    Renderer.RenderLongLine(note, far, now.Beat01, at.Value.IsMiss);
        }
    }

    /// <summary>Members that nobody touched go with their chain: missed with it, or Good without score or combo.</summary>
    private void EndLongNote(LongNoteInfo chain, in SongPosition now)
    {
        for (Note? note = chain.Start; note is not null; note = note.LongNext)
        {
            if (!note.IsJudged)
            {
                Note.JUDGEMENT judge = chain.IsMiss ? Note.JUDGEMENT.Miss : Note.JUDGEMENT.Good;
                note.SetJudgement(JudgementCount, chain.IsMiss ? 0f : RateAfterRelease, judge, now.Tick, now.Sec);
                if (chain.IsMiss)
                    RehearsalMissCount++;
                else
                    LongExceptCount++;
                if (CountsRehearsal)
                    Renderer.SetComboCount(judge);
            }
            EndNote(note);
        }
    }

    private void EndNote(Note note)
    {
        note.End();
        PassEvent(note);
    }

    private void PassEvent(Note note)
    {
        if (note.Id == BeforePlayStartEventId)
            BeforePlayStartEventId++;
    }
}
