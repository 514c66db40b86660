namespace Lumora;

/// <summary>A position in a chart that moves on with real time: the clock of a song.</summary>
internal sealed class Playhead(int contextId, Chart chart, int viewCapacity)
{
    private readonly int[] viewed = new int[viewCapacity];
    private double sec;
    private double lastNow;

    public int ContextId => contextId;
    public Chart Chart => chart;
    public int State { get; private set; }
    public double Tick { get; private set; }
    public double Sec => sec;
    public int TempoId { get; private set; }
    public ReadOnlySpan<int> Viewed => viewed.AsSpan(0, viewedCount);

    private int viewedCount;

    public int Seek(int tick)
    {
        Place(Math.Clamp(tick, 0, chart.Info.tickLength));
        sec = chart.TickToSec(Tick);
        lastNow = Clock.Now;
        return seq.SEQ_OK;
    }

    public int Play()
    {
        if (State == seq.SEQ_STATE_PLAYING)
            return seq.SEQ_ERROR_SEQUENCER_PLAY_ALREADY;
        State = seq.SEQ_STATE_PLAYING;
        lastNow = Clock.Now;
        return seq.SEQ_OK;
    }

    public int Pause()
    {
        if (State != seq.SEQ_STATE_PLAYING)
            return State == seq.SEQ_STATE_PAUSED ? seq.SEQ_ERROR_SEQUENCER_PAUSE_ALREADY : seq.SEQ_ERROR_SEQUENCER_NOT_PLAYING;
        // The song has sounded until now; without the rest of this frame each pause would part the two.
        Advance();
        State = seq.SEQ_STATE_PAUSED;
        return seq.SEQ_OK;
    }

    /// <summary>Stays where it is, so that one can still ask whether the song has ended.</summary>
    public int Stop()
    {
        if (State == seq.SEQ_STATE_STOP)
            return seq.SEQ_ERROR_SEQUENCER_STOP_ALREADY;
        State = seq.SEQ_STATE_STOP;
        return seq.SEQ_OK;
    }

    public int Shift(double seconds)
    {
        sec += seconds;
        return seq.SEQ_OK;
    }

    /// <summary>1 while the chart goes on, 0 once it has run out.</summary>
    public int Update()
    {
        if (State == seq.SEQ_STATE_PLAYING)
            Advance();
        return Tick < chart.Info.tickLength ? 1 : 0;
    }

    public void View(int tickStart, int duration, bool isSkip, int firstEventId)
    {
        viewedCount = 0;
        long end = (long)tickStart + duration;
        SEQEvent[] events = chart.Events;
        for (int i = Math.Max(0, firstEventId); i < events.Length && events[i].tick <= end && viewedCount < viewed.Length; i++)
            if ((isSkip ? events[i].tick : events[i].tickEnd) >= tickStart)
                viewed[viewedCount++] = i;
    }

    private void Advance()
    {
        double now = Clock.Now;
        sec += now - lastNow;
        lastNow = now;
        Place(chart.SecToTick(sec));
        if (Tick >= chart.Info.tickLength)
            Seek(chart.Info.tickLength);
    }

    private void Place(double tick)
    {
        Tick = tick;
        TempoId = chart.TempoAtTick(tick);
    }
}
