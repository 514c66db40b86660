/*
 * Keeps the open charts and the playheads that run over them in two static tables, whose indices
 * are the ids that callers hold. seq_open must come first, since opening a chart needs a table to
 * put it in; a sequencer then needs an open chart. Files and memory both end in OpenChart, which
 * has ChartReader parse the bytes, while the sequencer calls look up a Playhead and pass the work
 * to it or compute from its position. Failures that go through Fail are returned and also
 * remembered for seq_error. The tables are shared without any locking.
 */
using System.Text;

namespace Lumora;

/// <summary>
/// The chart sequencer: reads chart files, keeps the clock of a song and knows which events come next.
/// Ids are plain numbers, negative ones say what went wrong. Records come back as copies, null past the end.
/// </summary>
public static partial class seq
{
    /// <summary>Seconds add up to a hair less than a whole tick; it has come all the same.</summary>
    private const double Exactness = 1e-6;

    /// <summary>
    /// Null means that seq_open has not been called or seq_close has. The playheads are then an
    /// empty array instead, so that lookups and loops over them need no null test.
    /// </summary>
    private static Chart?[]? contexts;
    private static Playhead?[] playheads = [];
    /// <summary>
    /// Keeps the last recorded failure until it is cleared or replaced; a call that succeeds leaves
    /// it alone.
    /// </summary>
    private static int lastError;

    public static bool seq_is_ok(int id) => id >= 0;

    public static bool seq_is_error(int id) => id < 0;

    /// <summary>
    /// Warnings are positive, so seq_is_ok holds for them too.
    /// </summary>
    public static bool seq_is_warning(int id) => id > 99999;

    /// <summary>Charts are read whole, so there are no streams to count.</summary>
    public static int seq_open(int contextCapacity, int seqCapacity, int streamCapacity)
    {
        // A second open is refused rather than replacing the tables, which would drop every open
        // chart and sequencer.
        if (contexts is not null)
            return Fail(SEQ_ERROR_OPEN_ALREADY);
        contexts = new Chart?[contextCapacity];
        playheads = new Playhead?[seqCapacity];
        return SEQ_OK;
    }

    public static void seq_close()
    {
        // Dropping the tables closes everything at once, and ids given out before no longer find
        // anything.
        contexts = null;
        playheads = [];
        lastError = SEQ_OK;
    }

    public static bool seq_is_opened() => contexts is not null;

    public static int seq_error() => lastError;

    public static void seq_error_clear() => lastError = SEQ_OK;

    /// <summary>
    /// A null array becomes an empty span, which the reader refuses because its first line is
    /// missing.
    /// </summary>
    public static int seq_context_open(byte[] data) => OpenChart(data, path: "");

    /// <summary>Nothing opens streams of its own, so no id is ever good.</summary>
    public static int seq_context_open_from_stream(int streamId) => Fail(SEQ_ERROR_STREAM_BAD_ID);

    /// <summary>The length is that of the UTF-8 text with its closing zero.</summary>
    public static int seq_context_open_from_file(int pathLen, string? path) =>
        IsText(pathLen, path) ? OpenFile(path!) : Fail(SEQ_ERROR_STREAM_BAD_PATH);

    /// <summary>Takes "file://" addresses; the length is that of the UTF-8 text with its closing zero.</summary>
    public static int seq_context_open_from_uri(int uriLen, string? uri)
    {
        const string Scheme = "file://";
        if (!IsText(uriLen, uri) || !uri!.StartsWith(Scheme, StringComparison.OrdinalIgnoreCase))
            return Fail(SEQ_ERROR_STREAM_UNKNOWN_URI);
        string path = uri[Scheme.Length..];
        // The text is tried as it stands first, because a real file name may hold a percent sign.
        // If there is no file "/a%20b", the parsed address gives "/a b".
        return OpenFile(File.Exists(path) || !Uri.TryCreate(uri, UriKind.Absolute, out Uri? parsed) ? path : parsed.LocalPath);
    }

    public static int seq_context_open_advanced(int streamType, int streamOptionFlag, int streamStart, int streamSize, int pathLen, string? path,
        byte[]? memory)
    {
        // For a file, the start, size and memory arguments are ignored.
        if (streamType == SEQ_STREAM_TYPE_FILE)
            return seq_context_open_from_file(pathLen, path);
        if (streamType != SEQ_STREAM_TYPE_MEM)
            return Fail(SEQ_ERROR_BACKEND_INVALID_TYPE);
        if (memory is null)
            return Fail(SEQ_ERROR_STREAM_BAD_PTR);
        if (streamStart < 0 || streamStart > memory.Length)
            return Fail(SEQ_ERROR_STREAM_BAD_START);
        // Subtracting cannot overflow, as the start is already known to lie within the array. With
        // start 10, a size of int.MaxValue would make start + size negative and slip past a plain
        // sum.
        if (streamSize < 0 || streamSize > memory.Length - streamStart)
            return Fail(SEQ_ERROR_STREAM_BAD_SIZE);
        return OpenChart(memory.AsSpan(streamStart, streamSize), path ?? "");
    }

    /// <summary>Sequencers on the chart are closed with it.</summary>
    public static int seq_context_close(int contextId)
    {
        if (FindChart(contextId) is null)
            return Fail(SEQ_ERROR_CONTEXT_BAD_ID);
        // Playheads hold the chart itself, so one left behind would run on over a closed chart
        // while its context id could pass to another.
        seq_sequencer_close_all_by_context(contextId);
        contexts![contextId] = null;
        return SEQ_OK;
    }

    public static int seq_context_close_all()
    {
        // With no table the length is null, the comparison is false and the loop does not run.
        for (int i = 0; i < contexts?.Length; i++)
            if (contexts[i] is not null)
                seq_context_close(i);
        return SEQ_OK;
    }

    public static bool seq_context_is_opened(int contextId) => FindChart(contextId) is not null;

    public static SEQInfo? seq_context_get_info(int contextId) => FindChart(contextId)?.Info;

    public static SEQTempo? seq_context_get_tempo(int contextId, int tempoId) => At(FindChart(contextId)?.Tempos, tempoId);

    /// <summary>
    /// Object ids come from the file and need not match positions, hence the search; of several
    /// with one id, the first is returned.
    /// </summary>
    public static SEQObject? seq_context_get_object(int contextId, int objectId)
    {
        foreach (SEQObject it in FindChart(contextId)?.Objects ?? [])
            if (it.objectId == objectId)
                return it;
        return null;
    }

    public static SEQChannel? seq_context_get_channel(int contextId, int channelId) => At(FindChart(contextId)?.Channels, channelId);

    public static SEQEvent? seq_context_get_event(int contextId, int eventId) => At(FindChart(contextId)?.Events, eventId);

    public static SEQMeasure? seq_context_get_measure(int contextId, int measureId) => At(FindChart(contextId)?.Measures, measureId);

    /// <summary>
    /// Gives 0 for an unknown chart and records no error.
    /// </summary>
    public static float seq_calc_convert_tick_to_sec(int contextId, int tick) => (float)(FindChart(contextId)?.TickToSec(tick) ?? 0);

    /// <summary>The nearest tick: a float second lies a little beside the tick that it was made from. Negative when there is none.</summary>
    public static int seq_calc_convert_sec_to_tick(int contextId, float sec)
    {
        if (FindChart(contextId) is not { } chart)
            return Fail(SEQ_ERROR_CONTEXT_BAD_ID);
        // Limited before the cast, since a long time can give more ticks than an int holds. NaN
        // fails the comparison and gives SEQ_INVALID, like a negative time; neither is recorded as
        // an error.
        return sec >= 0 ? (int)Math.Min(Math.Round(chart.SecToTick(sec)), int.MaxValue) : SEQ_INVALID;
    }

    public static int seq_sequencer_open(int contextId, int tick, int viewEventCapacity)
    {
        if (FindChart(contextId) is not { } chart)
            return Fail(SEQ_ERROR_CONTEXT_BAD_ID);
        // Takes the lowest free slot, so the id of a closed sequencer is soon given out again.
        int id = Array.IndexOf(playheads, null);
        if (id < 0)
            return Fail(SEQ_ERROR_SEQUENCER_FULL);
        if (viewEventCapacity < 0)
            return Fail(SEQ_ERROR_ARRAY_BAD_CAPACITY);
        playheads[id] = new Playhead(contextId, chart, viewEventCapacity);
        // Seek brings the tick into 0 to tickLength and sets the seconds to match, so any start
        // tick is accepted.
        playheads[id]!.Seek(tick);
        return id;
    }

    public static int seq_sequencer_close(int seqId)
    {
        if (Find(seqId) is null)
            return Fail(SEQ_ERROR_SEQUENCER_BAD_ID);
        playheads[seqId] = null;
        return SEQ_OK;
    }

    public static int seq_sequencer_close_all()
    {
        Array.Clear(playheads);
        return SEQ_OK;
    }

    public static int seq_sequencer_close_all_by_context(int contextId)
    {
        // Several sequencers may run on one chart, so the loop goes on after a match.
        for (int i = 0; i < playheads.Length; i++)
            if (playheads[i]?.ContextId == contextId)
                playheads[i] = null;
        return SEQ_OK;
    }

    public static bool seq_sequencer_is_opened(int seqId) => Find(seqId) is not null;

    /// <summary>
    /// Fail runs only when there is no such sequencer. In this and the calls like it, what the
    /// playhead itself returns, such as "play already", reaches the caller but not seq_error.
    /// </summary>
    public static int seq_sequencer_seek(int seqId, int tick) => Find(seqId)?.Seek(tick) ?? Fail(SEQ_ERROR_SEQUENCER_BAD_ID);

    /// <summary>Starts or goes on after a pause.</summary>
    public static int seq_sequencer_play(int seqId) => Find(seqId)?.Play() ?? Fail(SEQ_ERROR_SEQUENCER_BAD_ID);

    public static int seq_sequencer_stop(int seqId) => Find(seqId)?.Stop() ?? Fail(SEQ_ERROR_SEQUENCER_BAD_ID);

    public static int seq_sequencer_pause(int seqId) => Find(seqId)?.Pause() ?? Fail(SEQ_ERROR_SEQUENCER_BAD_ID);

    /// <summary>Puts the clock right by a little; the position follows with the next update.</summary>
    public static int seq_sequencer_shift(int seqId, double sec) => Find(seqId)?.Shift(sec) ?? Fail(SEQ_ERROR_SEQUENCER_BAD_ID);

    public static int seq_sequencer_state(int seqId) => Find(seqId)?.State ?? Fail(SEQ_ERROR_SEQUENCER_BAD_ID);

    /// <summary>Moves on by the real time since the last call; 1 while the chart goes on, 0 once it has run out.</summary>
    public static int seq_sequencer_update(int seqId) => Find(seqId)?.Update() ?? Fail(SEQ_ERROR_SEQUENCER_BAD_ID);

    /// <summary>
    /// Lists the events from the given id on that sound within the window, as many as there is room for;
    /// isSkip leaves out those that began before it.
    /// </summary>
    public static bool seq_sequencer_view_event(int seqId, int tickStart, int duration, bool isSkip, int beforeStartEventId)
    {
        if (Find(seqId) is not { } playhead)
            return false;
        // Both edges of the window count. For start 100 and duration 50, an event at 150 is
        // listed, and so is one from 60 to 110 unless isSkip is set.
        playhead.View(tickStart, duration, isSkip, beforeStartEventId);
        return true;
    }

    public static int seq_sequencer_view_event_count(int seqId) => Find(seqId) is { } it ? it.Viewed.Length : Fail(SEQ_ERROR_SEQUENCER_BAD_ID);

    /// <summary>
    /// As a uint a negative index becomes huge, so one comparison covers both ends. The index
    /// counts within the last view; the result is an event id.
    /// </summary>
    public static int seq_sequencer_view_event_id(int seqId, int index) =>
        Find(seqId) is { } it && (uint)index < it.Viewed.Length ? it.Viewed[index] : Fail(SEQ_ERROR_SEQUENCER_BAD_SUB_ID);

    public static SEQEvent? seq_sequencer_view_event_get(int seqId, int index) =>
        Find(seqId) is { } it && (uint)index < it.Viewed.Length ? it.Chart.Events[it.Viewed[index]] : null;

    /// <summary>1 on the event, falling to 0 at the edges of the window before and after it.</summary>
    public static float seq_sequencer_event_timing_by_tick(int seqId, int eventId, int tickStart, int durationUp, int durationDown) =>
        At(Find(seqId)?.Chart.Events, eventId) is { } it ? Timing(tickStart - it.tick, durationUp, durationDown) : 0f;

    public static float seq_sequencer_event_timing_by_sec(int seqId, int eventId, float secStart, float secUp, float secDown) =>
        At(Find(seqId)?.Chart.Events, eventId) is { } it ? Timing(secStart - it.sec, secUp, secDown) : 0f;

    /// <summary>
    /// Without the small addition, a position of 479.9999999 would be cut to 479 although tick 480
    /// has come.
    /// </summary>
    public static int seq_sequencer_get_cur_tick(int seqId) => Find(seqId) is { } it ? (int)(it.Tick + Exactness) : Fail(SEQ_ERROR_SEQUENCER_BAD_ID);

    public static double seq_sequencer_get_cur_tick_real(int seqId) => Find(seqId)?.Tick ?? 0;

    public static float seq_sequencer_get_cur_sec(int seqId) => (float)(Find(seqId)?.Sec ?? 0);

    /// <summary>
    /// Cuts off rather than rounds: 1.2345 s gives 1234.
    /// </summary>
    public static int seq_sequencer_get_cur_ms(int seqId) => (int)((Find(seqId)?.Sec ?? 0) * 1000);

    /// <summary>
    /// The pattern also keeps a chart of length 0, which the reader accepts, from dividing by zero.
    /// </summary>
    public static double seq_sequencer_get_cur_normalized_time(int seqId) =>
        Find(seqId) is { Chart.Info.tickLength: > 0 } it ? it.Tick / it.Chart.Info.tickLength : 0;

    public static float seq_sequencer_get_cur_measure(int seqId) => (float)Measure(seqId);

    public static float seq_sequencer_get_cur_beat(int seqId) => (float)Beat(seqId);

    /// <summary>
    /// The cast comes before the remainder: tick 1000.7 at 480 ticks a beat gives 1000 % 480 = 40.
    /// </summary>
    public static int seq_sequencer_get_cur_tick_in_beat(int seqId) =>
        Find(seqId) is { } it ? (int)it.Tick % it.Chart.Info.tickPerBeat : 0;

    /// <summary>
    /// Counts from 0: measure position 2.75 with four beats a measure gives 0.75 * 4 = 3.
    /// </summary>
    public static float seq_sequencer_get_cur_beat_in_measure(int seqId) =>
        (float)(Fraction(Measure(seqId)) * (seq_sequencer_get_cur_tempo(seqId)?.beatPerMeasure ?? 0));

    public static int seq_sequencer_get_cur_tick_in_measure(int seqId) =>
        (int)(Fraction(Measure(seqId)) * (seq_sequencer_get_cur_tempo(seqId)?.tickPerMeasure ?? 0));

    public static float seq_sequencer_get_cur_measure_in_tempo(int seqId) =>
        (float)(TickInTempo(seqId) * (seq_sequencer_get_cur_tempo(seqId)?.measurePerTick ?? 0));

    public static float seq_sequencer_get_cur_beat_in_tempo(int seqId) => (float)(TickInTempo(seqId) * (Find(seqId)?.Chart.Info.beatPerTick ?? 0));

    public static int seq_sequencer_get_cur_tick_in_tempo(int seqId) => (int)TickInTempo(seqId);

    public static float seq_sequencer_get_cur_measure_timing_01(int seqId) => (float)Fraction(Measure(seqId));

    public static float seq_sequencer_get_cur_beat_timing_01(int seqId) => (float)Fraction(Beat(seqId));

    public static int seq_sequencer_get_cur_tempo_id(int seqId) => Find(seqId)?.TempoId ?? Fail(SEQ_ERROR_SEQUENCER_BAD_ID);

    /// <summary>
    /// The index needs no check here, as Playhead sets TempoId from the same chart whenever it
    /// places the tick.
    /// </summary>
    public static SEQTempo? seq_sequencer_get_cur_tempo(int seqId) => Find(seqId) is { } it ? it.Chart.Tempos[it.TempoId] : null;

    /// <summary>Runs on evenly whatever the device's wall clock is set to.</summary>
    public static ulong seq_platform_time_ms() => (ulong)Clock.MonotonicMs;

    /// <summary>
    /// Gives null for a bad id, a free slot and a closed table alike, so callers need only one
    /// test.
    /// </summary>
    private static Chart? FindChart(int id) => contexts is not null && (uint)id < contexts.Length ? contexts[id] : null;

    private static Playhead? Find(int id) => (uint)id < playheads.Length ? playheads[id] : null;

    /// <summary>
    /// Takes a null array so that a failed FindChart can be passed straight on; a missing chart and
    /// an index out of range both end as null.
    /// </summary>
    private static T? At<T>(T[]? records, int index) where T : struct =>
        records is not null && (uint)index < records.Length ? records[index] : null;

    private static double Measure(int seqId) => Find(seqId) is { } it ? it.Chart.MeasureAt(it.Tick) : 0;

    /// <summary>
    /// Beats run evenly from the start of the chart, since tickPerBeat is one value for all of it;
    /// measures depend on the tempo sections and so go through the chart.
    /// </summary>
    private static double Beat(int seqId) => Find(seqId) is { } it ? it.Tick / it.Chart.Info.tickPerBeat : 0;

    private static double TickInTempo(int seqId) => Find(seqId) is { } it ? it.Tick - it.Chart.Tempos[it.TempoId].tick : 0;

    /// <summary>
    /// Floor, unlike a cast, keeps the result from 0 up to 1 for negative values too: -0.25 gives
    /// 0.75.
    /// </summary>
    private static double Fraction(double value) => value - Math.Floor(value);

    /// <summary>
    /// A negative late means before the event and is measured against up, otherwise against down:
    /// -60 with up 240 gives 0.75, 300 with down 240 gives 0. The exact hit is answered first, as a
    /// window of width 0 would otherwise divide zero by zero.
    /// </summary>
    private static float Timing(float late, float up, float down) =>
        late == 0 ? 1f : Math.Max(0f, 1f - Math.Abs(late) / (late < 0 ? up : down));

    /// <summary>
    /// The assignment is also the result, so a caller can record and return an error in one
    /// expression.
    /// </summary>
    private static int Fail(int error) => lastError = error;

    /// <summary>
    /// True only for text that is not null or empty, which is what lets callers use it with "!"
    /// afterwards. The length must match exactly: "abc" needs 4.
    /// </summary>
    private static bool IsText(int length, string? text) =>
        !string.IsNullOrEmpty(text) && length == Encoding.UTF8.GetByteCount(text) + 1;

    private static int OpenFile(string path)
    {
        byte[] data;
        try
        {
            using FileStream file = File.OpenRead(path);
            // Read through a limit: neither the length that a device reports nor that of a growing file can be trusted.
            data = new byte[Math.Min(file.Length, ChartReader.MaxBytes) + 1];
            int count = file.ReadAtLeast(data, data.Length, throwOnEndOfStream: false);
            // The buffer is one byte larger than what may come, so a full one means too much. A
            // file of 1000 bytes gets 1001 and fills 1000; one of exactly MaxBytes still passes.
            if (count == data.Length)
                return Refuse(SEQ_ERROR_DATA_BAD_FILE, path, "the file is far too large for a chart");
            return OpenChart(data.AsSpan(0, count), path);
        }
        catch (Exception cause) when (cause is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            // Only trouble with the file itself arrives here; OpenChart catches the reader's
            // FormatException, so a malformed chart keeps its own error code.
            return Refuse(SEQ_ERROR_STREAM_CANNOT_OPEN, path, cause.Message);
        }
    }

    private static int OpenChart(ReadOnlySpan<byte> data, string path)
    {
        if (contexts is null)
            return Fail(SEQ_ERROR_OPEN_NOT_OPENED);
        // Looked up before parsing, so that a full table is refused without reading the chart.
        int id = Array.IndexOf(contexts, null);
        if (id < 0)
            return Fail(SEQ_ERROR_CONTEXT_FULL);
        try
        {
            // The slot is filled only after Read returns; if it throws, the slot stays free and
            // the id is not used up.
            contexts[id] = ChartReader.Read(data, path);
            return id;
        }
        catch (FormatException cause)
        {
            return Refuse(SEQ_ERROR_DATA_BAD_FILE, path, cause.Message);
        }
    }

    /// <summary>
    /// Writes the reason to the log, because the caller gets only the number.
    /// </summary>
    private static int Refuse(int error, string path, string why)
    {
        Log.Error($"Chart {path} cannot be opened: {why} ({error})");
        return Fail(error);
    }
}
