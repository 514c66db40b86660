/*
 * Wraps one context id of seq in an object and turns failed opens into exceptions. Every way to
 * open closes the present chart first, calls seq and gives the result to Take, which keeps it as
 * the id and throws if it is negative. No chart data is held here: the getters ask seq anew on
 * each call and give null when the id has no chart.
 */
using System.Text;

namespace Lumora;

/// <summary>One opened chart. An open that fails leaves its error in <see cref="ContextId"/> and throws.</summary>
public class SeqContext
{
    public int ContextId { get; private set; } = -1;

    /// <summary>
    /// Looks only at the id kept here, so a chart closed directly through seq, or through another
    /// wrapper of the same id, still counts as open.
    /// </summary>
    public bool IsOpened => ContextId >= 0;

    public SEQInfo? Info => seq.seq_context_get_info(ContextId);

    /// <summary>Wraps a chart that is already open; null for a negative id.</summary>
    public static SeqContext? Link(int contextId) => contextId < 0 ? null : new SeqContext { ContextId = contextId };

    /// <summary>Only a phone keeps its charts inside a package that the sequencer must be let into.</summary>
    public static void OpenJni(string activityClassPath)
    {
    }

    public static void CloseJni()
    {
    }

    public void OpenFromUri(string uri)
    {
        // Closing first frees the slot, so a new chart fits even when the table was full; it also
        // means that a failed open leaves no chart at all.
        Close();
        int length = NativeLength(uri);
        Take(seq.seq_context_open_from_uri(length, uri), $"seq.seq_context_open_from_uri({length}, {uri})");
    }

    public void Open(string path)
    {
        Close();
        int length = NativeLength(path);
        Take(seq.seq_context_open_from_file(length, path), $"seq.seq_context_open_from_file({length}, {path})");
    }

    public void Open(int streamId)
    {
        Close();
        Take(seq.seq_context_open_from_stream(streamId), $"seq.seq_context_open({streamId})");
    }

    public void OpenFromMemory(byte[] bytes)
    {
        Close();
        const int Type = seq.SEQ_STREAM_TYPE_MEM, Option = seq.SEQ_STREAM_OPTION_EXTERNAL;
        Take(
            seq.seq_context_open_advanced(Type, Option, 0, bytes.Length, 0, null, bytes),
            $"seq.seq_context_open_advanced({Type}, {Option}, 0, {bytes.Length}, {bytes})");
    }

    public void Close()
    {
        // Without this test, closing twice would put a bad-id error into seq_error. The call also
        // closes the sequencers on the chart.
        if (IsOpened)
            seq.seq_context_close(ContextId);
        ContextId = -1;
    }

    public SEQTempo? GetTempo(int tempoId) => seq.seq_context_get_tempo(ContextId, tempoId);

    public SEQObject? GetObject(int objectId) => seq.seq_context_get_object(ContextId, objectId);

    public SEQChannel? GetChannel(int channelId) => seq.seq_context_get_channel(ContextId, channelId);

    public SEQEvent? GetEvent(int eventId) => seq.seq_context_get_event(ContextId, eventId);

    public SEQMeasure? GetMeasure(int measureId) => seq.seq_context_get_measure(ContextId, measureId);

    /// <summary>
    /// The index counts within the channel; channel.events translates it into an id among all
    /// events of the chart.
    /// </summary>
    public SEQEvent? GetEventFromChannel(int channelId, int indexInChannel) =>
        indexInChannel >= 0 && GetChannel(channelId) is { } channel && indexInChannel < channel.eventCount
            ? GetEvent(channel.events[indexInChannel])
            : null;

    public float TickToSec(int tick) => seq.seq_calc_convert_tick_to_sec(ContextId, tick);

    /// <summary>Negative when the chart has no tick for it.</summary>
    public int SecToTick(float sec) => seq.seq_calc_convert_sec_to_tick(ContextId, sec);

    /// <summary>
    /// The extra one is the closing zero that seq expects to be counted: "abc" gives 4. Empty text
    /// gives 0, which seq refuses.
    /// </summary>
    private static int NativeLength(string text) => string.IsNullOrEmpty(text) ? 0 : Encoding.UTF8.GetByteCount(text) + 1;

    private void Take(int result, string call)
    {
        // Stored before the throw, so that a caller who catches it can still read the error from
        // ContextId.
        ContextId = result;
        if (result < 0)
            throw new InvalidOperationException($"{call} = {result}");
    }
}
