namespace Lumora;

/// <summary>A playhead over a chart, and with it the clock of the song. It does not own the chart.</summary>
public class SeqSequencer
{
    public SeqContext? Context { get; private set; }

    public int SeqId { get; private set; } = -1;

    /// <summary>Events in the window of the last <see cref="ViewEvent"/>.</summary>
    public FastValueArray<int> ViewEventList { get; } = new(0);

    public bool IsOpened => SeqId >= 0;

    /// <summary>0 stopped, 1 playing, 2 paused.</summary>
    public int State => seq.seq_sequencer_state(SeqId);

    /// <summary>Setting a position seeks to it.</summary>
    public int Tick
    {
        get => seq.seq_sequencer_get_cur_tick(SeqId);
        set => seq.seq_sequencer_seek(SeqId, value);
    }

    public double TickReal
    {
        get => seq.seq_sequencer_get_cur_tick_real(SeqId);
        set => Tick = (int)value;
    }

    /// <summary>Song time in seconds.</summary>
    public float Sec
    {
        get => seq.seq_sequencer_get_cur_sec(SeqId);
        set
        {
            if (Context?.SecToTick(value) is >= 0 and int tick)
                Tick = tick;
        }
    }

    public int Ms
    {
        get => seq.seq_sequencer_get_cur_ms(SeqId);
        set => Sec = value * 0.001f;
    }

    /// <summary>0 to 1 over the whole chart.</summary>
    public double NormalizedTime
    {
        get => seq.seq_sequencer_get_cur_normalized_time(SeqId);
        set => Tick = (int)(Math.Clamp(value, 0.0, 1.0) * (Context?.Info?.tickLength ?? 0));
    }

    public float Measure => seq.seq_sequencer_get_cur_measure(SeqId);
    public float Beat => seq.seq_sequencer_get_cur_beat(SeqId);
    public int TickInBeat => seq.seq_sequencer_get_cur_tick_in_beat(SeqId);
    public float BeatInMeasure => seq.seq_sequencer_get_cur_beat_in_measure(SeqId);
    public int TickInMeasure => seq.seq_sequencer_get_cur_tick_in_measure(SeqId);
    public float MeasureInTempo => seq.seq_sequencer_get_cur_measure_in_tempo(SeqId);
    public float BeatInTempo => seq.seq_sequencer_get_cur_beat_in_tempo(SeqId);
    public int TickInTempo => seq.seq_sequencer_get_cur_tick_in_tempo(SeqId);

    /// <summary>Phase within the current measure, 0 to 1.</summary>
    public float Measure01 => seq.seq_sequencer_get_cur_measure_timing_01(SeqId);

    /// <summary>Phase within the current beat, 0 to 1.</summary>
    public float Beat01 => seq.seq_sequencer_get_cur_beat_timing_01(SeqId);

    public int TempoId => seq.seq_sequencer_get_cur_tempo_id(SeqId);

    /// <summary>Wraps a sequencer that is already open; null for a negative id.</summary>
    public static SeqSequencer? Link(int seqId) => seqId < 0 ? null : new SeqSequencer { SeqId = seqId };

    public void Open(SeqContext context, int tick, int viewEventCapacity)
    {
        Close();
        SeqId = seq.seq_sequencer_open(context.ContextId, tick, viewEventCapacity);
        if (SeqId < 0)
            throw new InvalidOperationException($"seq.seq_sequencer_open({context.ContextId}, {tick}, {viewEventCapacity}) = {SeqId}");
        Context = context;
        ViewEventList.Clear();
        ViewEventList.Reserve(viewEventCapacity);
    }

    public void Close()
    {
        if (IsOpened)
            seq.seq_sequencer_close(SeqId);
        SeqId = -1;
        ViewEventList.Clear();
    }

    public bool IsPlaying() => State == seq.SEQ_STATE_PLAYING;

    public bool IsPaused() => State == seq.SEQ_STATE_PAUSED;

    public bool IsStopped() => !IsPlaying() && !IsPaused();

    public bool IsEnd() => Context?.Info is { } info && Tick >= info.tickLength;

    /// <summary>Starts or goes on after a pause.</summary>
    public bool Play() => seq.seq_sequencer_play(SeqId) >= 0;

    public bool Pause() => seq.seq_sequencer_pause(SeqId) >= 0;

    public bool Stop()
    {
        ViewEventList.Clear();
        return seq.seq_sequencer_stop(SeqId) >= 0;
    }

    /// <summary>Puts the clock right by a few milliseconds at most.</summary>
    public void Shift(double sec) => seq.seq_sequencer_shift(SeqId, sec);

    /// <summary>Once a frame: 1 or more while the chart goes on, 0 or less when it has run out.</summary>
    public int Update() => seq.seq_sequencer_update(SeqId);

    /// <summary>Fills <see cref="ViewEventList"/> with the events in the window, from an event id on.</summary>
    public bool ViewEvent(int tickStart, int duration, bool isSkip, int beforeStartEventId)
    {
        ViewEventList.Clear();
        if (!seq.seq_sequencer_view_event(SeqId, tickStart, duration, isSkip, beforeStartEventId))
            return false;
        int count = seq.seq_sequencer_view_event_count(SeqId);
        for (int i = 0; i < count; i++)
            ViewEventList.Add(seq.seq_sequencer_view_event_id(SeqId, i));
        return true;
    }

    public SEQTempo? GetTempo() => seq.seq_sequencer_get_cur_tempo(SeqId);

    public SEQTempo? GetTempoContext(int tempoId) => Context?.GetTempo(tempoId);
}
