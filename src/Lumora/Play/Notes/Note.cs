namespace Lumora;

/// <summary>Takes the guide mark of a note off the screen.</summary>
public delegate void NoteDelegate(Note note);

/// <summary>
/// One event of an opened chart; its place in the note list is its event id. On a lane it is played and judged,
/// anywhere else it only starts the song. It has three timelines: the chart's own, the drawn and the judged one.
/// </summary>
public sealed class Note
{
    public enum NOTE_TYPE
    {
        None = -1,
        Default,
        LongStart,

        /// <summary>Any later member of a chain, the last one included.</summary>
        Long,
    }

    public enum JUDGEMENT
    {
        Miss,
        Good,
        Perfect,
        SuperPerfect,

        /// <summary>Not judged yet.</summary>
        Max,
    }

    public enum SPECIAL_TYPE
    {
        CollectEvent,
        Lumora,
        Bomb,
        ItemLv1,
        ItemLv2,

        /// <summary>An ordinary note.</summary>
        Max,
    }

    public enum ITEM_TYPE
    {
        SpeedUp,
        SpeedDown,
        FadeIn,
        FadeOut,
        Bomb,
        Shield,
        None,
    }

    /// <summary>The highest channel that is a lane.</summary>
    public const short NOTES_CHANNEL_MAX_COUNT = 12;

    private readonly NoteDelegate? _delegate;

    public Note(SeqContext context, in SEQEvent raw, bool isPlayNote, float noteSyncSec, float calibrationSec, NoteDelegate? hideGuide = null)
    {
        _delegate = hideGuide;
        Raw = raw;
        IsPlayNote = isPlayNote;
        ChannelId = GameControl.IsAprilHardOn ? Math.Abs(raw.channelId - NOTES_CHANNEL_MAX_COUNT) : raw.channelId;
        SecOrigin = raw.sec;
        SecEndOrigin = raw.secEnd;
        if (isPlayNote)
            NoteType = raw.property switch
            {
                0 => NOTE_TYPE.Default,
                11 or 21 => NOTE_TYPE.LongStart,
                _ => NOTE_TYPE.Long,
            };
        Resync(context, noteSyncSec, calibrationSec);
        Clear();
    }

    public SEQEvent Raw { get; }
    public bool IsPlayNote { get; }
    public NOTE_TYPE NoteType { get; } = NOTE_TYPE.None;
    public int Id => Raw.eventId;
    public int ChannelId { get; }
    public int IndexInChannel => Raw.indexInChannel;
    public int Duration => Raw.duration;

    /// <summary>1 starts the song.</summary>
    public int ObjectId => Raw.objectId;

    public int Property => Raw.property;
    public int TickOrigin => Raw.tick;
    public int TickEndOrigin => Raw.tickEnd;
    public float SecOrigin { get; private set; }
    public float SecEndOrigin { get; private set; }

    // Drawn.
    public int Tick { get; private set; }
    public int TickEnd { get; private set; }
    public float Sec { get; private set; }
    public float SecEnd { get; private set; }

    // Judged.
    public int TickCali { get; private set; }
    public int TickEndCali { get; private set; }
    public float SecCali { get; private set; }
    public float SecCaliEnd { get; private set; }

    /// <summary>Section of the tempo map that holds the note.</summary>
    public int tempoId;

    public SPECIAL_TYPE SpecialType { get; private set; } = SPECIAL_TYPE.Max;
    public LongNoteInfo? LongInfo { get; internal set; }
    public Note? LongPrev { get; internal set; }
    public Note? LongNext { get; internal set; }

    /// <summary>Shares its tick with a neighbour in the chain.</summary>
    public bool IsLongSlide { get; internal set; }

    /// <summary>Has come into the look-ahead.</summary>
    public bool IsView { get; internal set; }

    /// <summary>Not judged yet; stays so for chain members that nobody touched.</summary>
    public bool IsFirst { get; private set; } = true;

    /// <summary>Done with; the play passes over it.</summary>
    public bool IsEnd { get; private set; }

    public JUDGEMENT Judge { get; private set; } = JUDGEMENT.Max;
    public float JudgeRate { get; private set; }
    public int JudgeTick { get; private set; }

    /// <summary>Song second of its judgement; ticks are too coarse for it in some charts.</summary>
    public float JudgeSec { get; private set; }
    public int Score { get; internal set; }

    /// <summary>Way along the lane by the drawn time: 0 where notes come into view, 1 on the judgement line.</summary>
    public float Pos01 { get; internal set; }

    public float PosAccel01 { get; internal set; }

    /// <summary>The same by the judged time.</summary>
    public float PosCali01 { get; internal set; }

    public float PosCaliAccel01 { get; internal set; }
    public Vector2 Pos2d { get; internal set; }
    public Vector2 PosCali2d { get; internal set; }
    public Vector2 Size2d { get; internal set; }
    public Vector2 RenderSize2d { get; internal set; }
    public Vector2 TouchSize2d { get; internal set; }
    public Rect Rect2d { get; internal set; }
    public Rect TouchRect2d { get; internal set; }

    public bool IsJudged => Judge != JUDGEMENT.Max;
    public bool IsLongNote => NoteType is NOTE_TYPE.LongStart or NOTE_TYPE.Long;
    public bool IsLongStart => NoteType == NOTE_TYPE.LongStart;
    public bool IsLongMiddle => NoteType == NOTE_TYPE.Long;
    public bool IsLongEnd => IsLongNote && LongNext is null;
    public bool IsLongCurrent => LongInfo?.Current == this;
    public bool HasLongLine => IsLongNote && LongNext is not null;
    public bool IsSpecial => SpecialType != SPECIAL_TYPE.Max;

    /// <summary>Back to a note that nobody has played.</summary>
    public void Clear()
    {
        JudgeRate = 0f;
        JudgeTick = 0;
        JudgeSec = 0f;
        Judge = JUDGEMENT.Max;
        IsView = false;
        IsFirst = true;
        IsEnd = false;
        Pos01 = PosAccel01 = PosCali01 = PosCaliAccel01 = 0f;
        if (IsLongStart)
            LongInfo?.Clear();
    }

    /// <summary>Works the drawn and judged times out again.</summary>
    public void Resync(SeqContext context, float noteSyncSec, float calibrationSec)
    {
        Sec = SecOrigin + noteSyncSec;
        SecEnd = SecEndOrigin + noteSyncSec;
        SecCali = SecOrigin + calibrationSec;
        SecCaliEnd = SecEndOrigin + calibrationSec;
        Tick = context.SecToTick(Sec);
        TickEnd = context.SecToTick(SecEnd);
        TickCali = context.SecToTick(SecCali);
        TickEndCali = context.SecToTick(SecCaliEnd);
    }

    /// <summary>Lets the song start earlier, for earphones that play late.</summary>
    public void MoveEarlier(float seconds)
    {
        SecOrigin -= seconds;
        SecEndOrigin -= seconds;
        Sec -= seconds;
        SecEnd -= seconds;
        SecCali -= seconds;
        SecCaliEnd -= seconds;
    }

    public void SetSpecial(SPECIAL_TYPE specialType) => SpecialType = specialType;

    /// <summary>Records a judgement; the first one of a note counts.</summary>
    /// <param name="judgementCount">The play's counters, one a judgement.</param>
    public void SetJudgement(int[] judgementCount, float rate, JUDGEMENT judge, int tick, float sec)
    {
        Record(judgementCount, rate, judge, tick, sec);
        if (LongInfo is not { } chain)
            return;
        if (judge == JUDGEMENT.Miss)
        {
            if (chain.IsMiss)
                return;
            chain.IsMiss = chain.IsMissEvenOnce = true;
            chain.Touch = null;
            for (Note? member = chain.Start; member is not null; member = member.LongNext)
                if (!member.IsJudged)
                {
                    member.Record(judgementCount, 0f, JUDGEMENT.Miss, tick, sec);
                    if (member.IsView)
                        member._delegate?.Invoke(member);
                }
        }
        chain.Current = this;
    }

    public void End()
    {
        IsFirst = false;
        IsEnd = true;
    }

    private void Record(int[] judgementCount, float rate, JUDGEMENT judge, int tick, float sec)
    {
        if (IsPlayNote && !IsJudged)
            judgementCount[(int)judge]++;
        JudgeRate = rate;
        JudgeTick = tick;
        JudgeSec = sec;
        Judge = judge;
        IsFirst = false;
    }
}
