namespace Lumora;

// Judging notes.
public partial class IngameView
{
    /// <summary>Seconds around a note in which it can be judged, early and late.</summary>
    public const float SEC_JUDGEMENT_FRONT = 0.3f;
    public const float SEC_JUDGEMENT_REAR = 0.3f;
    public const float SEC_JUDGEMENT_FRONT_LONG = 0.2f;
    public const float SEC_JUDGEMENT_REAR_LONG = 0.2f;
    public const float SEC_JUDGEMENT_FRONT_LONGEND = 0.3f;
    public const float SEC_JUDGEMENT_REAR_LONGEND = 0.3f;

    public const float RATE_JUDGEMENT_GOOD = 1e-5f;
    public const float RATE_JUDGEMENT_PERFECT = 0.5f;

    /// <summary>A Perfect closer than this to the middle of its lane is a SuperPerfect.</summary>
    public const float RATE_JUDGEMENT_SPERFECT_X_POS_DISTANCE = 31.8f;

    /// <summary>What is left of the rate once a chain was let go.</summary>
    private const float RateAfterRelease = 0.1f;

    /// <summary>First judgements of play notes, by judgement.</summary>
    public int[] JudgementCount { get; } = new int[(int)Note.JUDGEMENT.Max];

    /// <summary>Judgements of special notes, by kind and judgement.</summary>
    public int[,] SpecialJudgementCount { get; } = new int[(int)Note.SPECIAL_TYPE.Max, (int)Note.JUDGEMENT.Max];

    /// <summary>Chain members that became Good with their chain, without a finger of their own.</summary>
    public int LongExceptCount { get; private set; }

    public int RehearsalMissCount { get; private set; }
    public uint ComboCount { get; private set; }
    public uint ComboCountMax { get; private set; }

    private bool CountsRehearsal => isRehearsal && showsRehearsal;

    /// <summary>1 at the very moment, 0 at the edge of the window.</summary>
    public static float GetRate(float sec, float noteSec, float front, float rear) =>
        1f - MathF.Abs(sec - noteSec) / (sec < noteSec ? front : rear);

    public static float GetRate(float sec, float noteSec) => GetRate(sec, noteSec, SEC_JUDGEMENT_FRONT, SEC_JUDGEMENT_REAR);

    public static float GetRateLong(float sec, float noteSec) => GetRate(sec, noteSec, SEC_JUDGEMENT_FRONT_LONG, SEC_JUDGEMENT_REAR_LONG);

    public static float GetRateLongEnd(float sec, float noteSec) => GetRate(sec, noteSec, SEC_JUDGEMENT_FRONT_LONGEND, SEC_JUDGEMENT_REAR_LONGEND);

    public static Note.JUDGEMENT CheckJudgementByTiming(float rate) => rate switch
    {
        >= RATE_JUDGEMENT_PERFECT => Note.JUDGEMENT.Perfect,
        >= RATE_JUDGEMENT_GOOD => Note.JUDGEMENT.Good,
        _ => Note.JUDGEMENT.Max,
    };

    public bool CheckJudgementByPosition(int channel, TrackInfo track) =>
        track.Touch is { } touch && MathF.Abs(Field.CenterOf(channel) - touch.Pos.X) < RATE_JUDGEMENT_SPERFECT_X_POS_DISTANCE;

    /// <summary>Judges a note if a finger plays it at this moment.</summary>
    public bool UpdateNoteJudgement(int tick, float sec, Note note)
    {
        TrackInfo track = Tracks[note.ChannelId];
        if (TouchTrackJudgement[note.ChannelId] || !IsPlayedBy(track, note, sec))
            return false;
        if (track is { State: TrackInfo.TRACK_STATE.UseBegan, Touch.Age: > 0f and var age })
        {
            // A press counts from when it was made, not from the frame that shows it.
            sec -= age;
            tick = Context!.SecToTick(sec);
        }
        float rate = note switch
        {
            { IsLongMiddle: true, IsLongEnd: true } => GetRateLongEnd(sec, note.SecCali),
            { IsLongMiddle: true } => GetRateLong(sec, note.SecCali),
            _ => GetRate(sec, note.SecCali),
        };
        if (rate <= 0f)
            return false;

        // A held chain judges itself as its start was; once let go or missed it gives no more than Good.
        bool isLessened = false;
        if (note.IsLongMiddle)
        {
            LongNoteInfo chain = note.LongInfo!;
            bool isLifted = track.State == TrackInfo.TRACK_STATE.End;
            isLessened = isLifted || chain.IsMissEvenOnce || chain.IsReleasedEvenOnce;
            if (!isLifted)
                chain.Retake();
            rate = isLessened ? RateAfterRelease : note.LongPrev!.JudgeRate;
        }
        Note.JUDGEMENT judge = CheckJudgementByTiming(rate);
        if (judge == Note.JUDGEMENT.Max)
            return false;
        if (note.IsLongMiddle)
        {
            if (!isLessened)
                judge = note.LongPrev!.Judge;
        }
        else if (judge == Note.JUDGEMENT.Perfect && CheckJudgementByPosition(note.ChannelId, track))
        {
            judge = Note.JUDGEMENT.SuperPerfect;
            rate = 1f;
        }
        if (note.LongInfo is not null && track.Touch is not null)
            note.LongInfo.Touch = track.Touch;
        TouchTrackJudgement[note.ChannelId] = true;
        note.SetJudgement(JudgementCount, rate, judge, tick, sec);
        if (CountsRehearsal)
            Renderer.SetComboCount(judge);
        return true;
    }

    /// <summary>What happens on the lane is what this kind of note asks for.</summary>
    private static bool IsPlayedBy(TrackInfo track, Note note, float sec)
    {
        if (!note.IsLongNote)
            return track.State == TrackInfo.TRACK_STATE.UseBegan;
        if (note.IsLongStart)
            return track.State is TrackInfo.TRACK_STATE.UseBegan or TrackInfo.TRACK_STATE.UseMoved;
        LongNoteInfo chain = note.LongInfo!;
        if (chain.IsMiss)
            return false;
        if (track.IsPressed)
            return true;
        return chain.IsReleased
            ? track.State == TrackInfo.TRACK_STATE.End && note.IsLongEnd && note.SecCali - sec <= 0.75f * SEC_JUDGEMENT_FRONT_LONGEND
            : track.State == TrackInfo.TRACK_STATE.Lost;
    }

    /// <summary>Judges a note Miss; without the effects when a play starts in the middle of a song.</summary>
    private void OnMiss(Note note, in SongPosition now, bool isEffect)
    {
        bool isNew = note.LongInfo is not { IsMiss: true };
        note.SetJudgement(JudgementCount, 0f, Note.JUDGEMENT.Miss, now.Tick, now.Sec);
        if (CountsRehearsal)
            Renderer.SetComboCount(Note.JUDGEMENT.Miss);
        ComboCount = 0;
        RehearsalMissCount++;
        if (!isEffect)
            return;
        Renderer.HideNoteGuide(note);
        if (!isNew)
            return;
        if (EnableRaveAndGauge)
            CalcLifeAndFeverState(Note.JUDGEMENT.Miss);
        if (GameControl.IsAprilHardOn)
            PlaySfx(INGAME_SFX.APRILFOOLSFAIL);
        if (EnableMiss && EnableJudgement)
            Renderer.RenderJudgement(note, 0, true);
        if (EnableMiss)
            Renderer.PlayMissShake();
        if (EnableRaveAndGauge)
            RenderGauge();
    }

    /// <summary>Whole hold ticks that a held chain has gained; -1 while no finger is on any lane.</summary>
    private int UpdateLongTouch(float deltaSec, LongNoteInfo chain)
    {
        if (!IsAnyTrackHeld())
            return -1;
        chain.ComboDuration += deltaSec / ComboDivision;
        int ticks = chain.ComboDuration > 1f ? (int)chain.ComboDuration : 0;
        chain.ComboDuration -= ticks;
        return ticks;
    }

    private bool IsAnyTrackHeld()
    {
        for (int i = 0; i < touches.Count; i++)
            if (touches[i].ChannelId is >= 0 and int channel && Tracks[channel].IsPressed)
                return true;
        return false;
    }

    /// <summary>A chain whose finger has left goes on with its next member, for another finger.</summary>
    private void ReleaseLongNotes()
    {
        for (LinkedListNode<LongNoteInfo>? at = LongNotes.First; at is not null; at = at.Next)
            if (at.Value.Touch is { IsOver: true })
            {
                at.Value.Release();
                at.Value.Current = at.Value.Current?.LongNext;
            }
    }
}
