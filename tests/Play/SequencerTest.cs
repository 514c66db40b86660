/*
 * Tests the chart reader and the playhead that runs over a chart, using charts written as text and
 * a clock that stands still until a test moves it. The constructor ties Clock to a field and opens
 * the engine with two places for contexts and two for sequencers; xUnit builds a new instance per
 * test, so time starts at 0. Open turns text into a SeqContext, and a SeqSequencer opened on that
 * context follows the clock once Play was called. A failure shows both as an
 * InvalidOperationException and as an error code in seq_error, ContextId or SeqId.
 */
using System.Text;

namespace Lumora.Tests.Play;

public class SequencerTest : EngineTest
{
    private double now;

    public SequencerTest()
    {
        // The lambda reads the field anew at each call, so a test moves time by assigning to now.
        Clock.SetSource(() => now);
        seq.seq_open(2, 2, 2);
    }

    /// <summary>
    /// Tempos and events stand out of order on purpose, and the object's name contains a blank. At
    /// 120 beats a minute 3840 ticks take 3840 / 960 = 4 s; the remaining 5760 at 60 take 5760 /
    /// 480 = 12 s, which makes 16.
    /// </summary>
    private const string Song = """
        SEQ 1
        type 107
        tpb 480
        tempo 3840 60 3
        tempo 0 120 4
        end 9600
        event 3840 4 2 11 0
        object 1 my song.a.bytes
        event 5760 4 2 12 240
        event 0 31 1 0 0
        event 3840 2 2 0 0

        """;

    /// <summary>
    /// When the text is refused this throws before the context is returned, so callers then have to
    /// read the code from seq.seq_error().
    /// </summary>
    private static SeqContext Open(string text)
    {
        var context = new SeqContext();
        context.OpenFromMemory(Encoding.UTF8.GetBytes(text));
        return context;
    }

    [Fact]
    public void Reads_a_chart_with_all_its_records()
    {
        SeqContext chart = Open(Song);

        SEQInfo info = chart.Info!.Value;
        Assert.Equal((107, 480, 9600, 2, 4, 16.0), (info.type, info.tickPerBeat, info.tickLength, info.tempoCount, info.eventCount, info.secLength));
        Assert.Equal("my song.a.bytes", chart.GetObject(1)!.Value.data);

        // Sorted by tick, the file's order within one.
        Assert.Equal([31, 4, 2, 4], Enumerable.Range(0, 4).Select(id => chart.GetEvent(id)!.Value.channelId));
        Assert.Null(chart.GetEvent(4));
        // The second event of channel 4: it ends at 5760 + 240 = 6000 and starts at 4 + (5760 -
        // 3840) / 480 = 8 s.
        SEQEvent last = chart.GetEventFromChannel(4, 1)!.Value;
        Assert.Equal((3, 5760, 6000, 1, 8f), (last.eventId, last.tick, last.tickEnd, last.indexInChannel, last.sec));
        Assert.Null(chart.GetEventFromChannel(4, 2));

        SEQTempo first = chart.GetTempo(0)!.Value, second = chart.GetTempo(1)!.Value;
        Assert.Equal((0, 3840, 960.0, 1920), (first.tick, first.tickEnd, first.tickPerSec, first.tickPerMeasure));
        Assert.Equal((3840, 9600, 4f, 1440, 2), (second.tick, second.tickEnd, second.sec, second.tickPerMeasure, second.measureStart));
        // Measures are 4 * 480 = 1920 ticks long up to the tempo change and 3 * 480 = 1440 from
        // there; one that would start at the end, 9600, is not counted.
        Assert.Equal([0, 1920, 3840, 5280, 6720, 8160], Enumerable.Range(0, info.measureCount).Select(id => chart.GetMeasure(id)!.Value.tick));
        // Measure 2 covers 3840 to 5280 and so holds the two events at 3840, ids 1 and 2.
        Assert.Equal((1, 2), (chart.GetMeasure(2)!.Value.eventStartId, chart.GetMeasure(2)!.Value.eventCount));
    }

    /// <summary>
    /// Apart from the first, each case spoils one thing in a short chart: an unknown record, a
    /// missing or late first tempo, numbers out of range, a doubled blank. Near the end, 9 +
    /// 2147483647 overflows an int, and one tick per measure would make 2147483647 measures.
    /// </summary>
    [Theory]
    [InlineData("SEQ 2")]
    [InlineData("SEQ 1\ntype 107\ntpb 480\nend 10\ntempo 0 120 4\nnote 1 2 3 4 5")]
    [InlineData("SEQ 1\ntype 107\ntpb 480\nend 10")]
    [InlineData("SEQ 1\ntype 107\ntpb 480\nend 10\ntempo 5 120 4")]
    [InlineData("SEQ 1\ntype 107\ntpb 480\nend 10\ntempo 0 0 4")]
    [InlineData("SEQ 1\ntype 107\ntpb 480\nend 10\ntempo 0 NaN 4")]
    [InlineData("SEQ 1\ntype 107\ntpb 480\nend 10\ntempo 0 -120 4")]
    [InlineData("SEQ 1\ntype 107\ntpb 480\nend 10\ntempo 0 120 0")]
    [InlineData("SEQ 1\ntype 107\ntpb 0\nend 10\ntempo 0 120 4")]
    [InlineData("SEQ 1\ntype 107\ntpb 480\nend 10\ntempo 0 120 4\nevent 1 32 1 0 0")]
    [InlineData("SEQ 1\ntype 107\ntpb 480\nend 10\ntempo 0 120 4\nevent 1 4 1 -1 0")]
    [InlineData("SEQ 1\ntype 107\ntpb 480\nend 10\ntempo 0 120 4\nevent 11 4 1 0 0")]
    [InlineData("SEQ 1\ntype 107\ntpb 480\nend 10\ntempo 0 120 4\nevent 1 4  1 0 0")]
    [InlineData("SEQ 1\ntype 107\ntpb 480\nend 10\ntempo 0 120 4\nevent 9 4 1 0 2147483647")]
    [InlineData("SEQ 1\ntype 107\ntpb 1\nend 2147483647\ntempo 0 0.001 1")]
    public void Refuses_what_is_not_a_sound_chart(string text)
    {
        Assert.Throws<InvalidOperationException>(() => Open(text));
        Assert.Equal(seq.SEQ_ERROR_DATA_BAD_FILE, seq.seq_error());
    }

    [Fact]
    public void Says_why_a_file_does_not_open()
    {
        string path = Path.GetTempFileName();
        try
        {
            var context = new SeqContext();
            File.WriteAllText(path, Song);
            context.OpenFromUri("file://" + path);
            Assert.Equal(path, context.Info!.Value.path);
            // Opening the same context again gives id 0 once more, so it does not take up the
            // second place.
            context.Open(path);
            Assert.Equal(0, context.ContextId);

            // One byte above the limit is enough to be refused, and ContextId then holds the error
            // code instead of an id.
            File.WriteAllBytes(path, new byte[ChartReader.MaxBytes + 1]);
            Assert.Throws<InvalidOperationException>(() => context.Open(path));
            Assert.Equal(seq.SEQ_ERROR_DATA_BAD_FILE, context.ContextId);
        }
        finally
        {
            File.Delete(path);
        }
        foreach ((string uri, int error) in new[] { ("file:///no/such.seq", -308), ("ftp://a/b.seq", -305), ("", -305) })
        {
            var context = new SeqContext();
            var cause = Assert.Throws<InvalidOperationException>(() => context.OpenFromUri(uri));
            Assert.Equal(error, context.ContextId);
            Assert.Equal($"seq.seq_context_open_from_uri({(uri == "" ? 0 : uri.Length + 1)}, {uri}) = {error}", cause.Message);
        }
    }

    [Fact]
    public void Has_room_for_as_many_as_it_was_opened_with()
    {
        SeqContext first = Open(Song);
        Open(Song);
        // Assert.Throws has to run before seq_error is read, which the condition ensures; it does
        // not return null, so the code is what gets compared.
        Assert.Equal(seq.SEQ_ERROR_CONTEXT_FULL, Assert.Throws<InvalidOperationException>(() => Open(Song)) is null ? 0 : seq.seq_error());

        var playheads = new[] { new SeqSequencer(), new SeqSequencer(), new SeqSequencer() };
        playheads[0].Open(first, 0, 8);
        playheads[1].Open(first, 0, 8);
        Assert.Throws<InvalidOperationException>(() => playheads[2].Open(first, 0, 8));
        Assert.Equal((seq.SEQ_ERROR_SEQUENCER_FULL, null), (playheads[2].SeqId, playheads[2].Context));

        // Closing a context stops the playheads on it and frees its place, so the next chart gets
        // id 0 again.
        first.Close();
        Assert.True(playheads[0].IsStopped());
        Assert.Equal(0, Open(Song).ContextId);
    }

    [Fact]
    public void Turns_seconds_into_the_nearest_tick_and_back()
    {
        SeqContext chart = Open(Song);
        // A time before the start has no tick and gives -1 rather than 0.
        Assert.Equal(-1, chart.SecToTick(-0.01f));
        // Past the end the last tempo goes on: shifted notes may lie there.
        foreach (int tick in new[] { 0, 1, 959, 3839, 3840, 3841, 9599, 9600, 9700 })
            Assert.Equal(tick, chart.SecToTick(chart.TickToSec(tick)));

        SeqContext fine = Open("SEQ 1\ntype 104\ntpb 500\nend 100000\ntempo 0 120 4");
        // At 1000 ticks a second this is tick 10080, but the float lies slightly below 10.08, so
        // cutting off the fraction would give 10079.
        Assert.Equal(10080, fine.SecToTick(10f + 0.08f));
    }

    [Fact]
    public void Keeps_the_time_of_a_song()
    {
        var song = new SeqSequencer();
        song.Open(Open(Song), 0, 8);
        now = 5;
        // Before Play the clock's 5 seconds do not count, though Update reports 1.
        Assert.Equal(1, song.Update());
        Assert.Equal(0, song.Tick);

        song.Play();
        now += 3;
        song.Update();
        // 3 s * 960 = 2880 ticks, which is 1.5 measures of 1920 and exactly 6 beats of 480, hence
        // a beat fraction of 0.
        Assert.Equal((2880, 3f, 1.5f, 0.5f, 0f, 0), (song.Tick, song.Sec, song.Measure, song.Measure01, song.Beat01, song.TempoId));

        // What passed before the pause was heard and counts; what passes in it does not.
        now += 0.5;
        song.Pause();
        now += 100;
        song.Play();
        now += 1;
        song.Update();
        // 3 + 0.5 + 1 = 4.5 s; the half second after the tempo change adds 240 ticks to 3840.
        Assert.Equal((4.5f, 4080, 1), (song.Sec, song.Tick, song.TempoId));
        Assert.Equal(60, song.GetTempo()!.Value.beatPerMinute);

        now += 100;
        // Update gives 0 once the end is passed, and the position stays at the end.
        Assert.Equal(0, song.Update());
        song.Stop();
        Assert.True(song.IsEnd());
        Assert.Equal((9600, 16f, 1.0), (song.Tick, song.Sec, song.NormalizedTime));

        // A negative Sec is ignored, while NormalizedTime is clamped to 0 and 1.
        song.Sec = -1;
        Assert.Equal(9600, song.Tick);
        song.NormalizedTime = -0.5;
        Assert.Equal(0, song.Tick);
        song.NormalizedTime = 2;
        Assert.Equal(9600, song.Tick);
    }

    [Fact]
    public void Lists_the_events_that_come_next()
    {
        var song = new SeqSequencer();
        // The 3 limits how many events a view lists, which shows below where four would fit.
        song.Open(Open(Song), 0, 3);

        Assert.True(song.ViewEvent(0, 3839, false, 0));
        Assert.Equal([0], song.ViewEventList);
        // The last argument is the id to begin with, and the end of the range is inclusive: 3840
        // is in, 3839 above was not.
        song.ViewEvent(0, 3840, false, 1);
        Assert.Equal([1, 2], song.ViewEventList);
        song.ViewEvent(0, 9600, false, 0);
        Assert.Equal([0, 1, 2], song.ViewEventList);
        // The second argument is a length. The event from 5760 to 6000 is still sounding at 5900
        // and is listed; with true, events that began earlier are left out.
        song.ViewEvent(5900, 100, false, 0);
        Assert.Equal([3], song.ViewEventList);
        Assert.True(song.ViewEvent(5900, 100, true, 0));
        Assert.Empty(song.ViewEventList);
    }
}
