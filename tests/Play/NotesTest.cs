/*
 * Checks what the chart loader makes of notes and how a running view times and moves them. Some
 * tests call ChartLoader.Load and look at the notes alone: how chains are joined, which channels
 * are played and how lanes are mirrored. The others start a play and follow the notes through the
 * frames. Index 0 is the event that Chart puts in front, so a test's own notes begin at 1.
 */
namespace Lumora.Tests.Play;

public class NotesTest : PlayTest
{
    /// <summary>
    /// Writes each chain as the properties met by following LongNext from its start to null, with
    /// "~" for slides and " | " between chains. All members must share one LongInfo object, since
    /// the state of the hold is kept there.
    /// </summary>
    private static string Chains(FastArray<Note> notes) => string.Join(" | ", notes.Where(it => it.IsLongStart).Select(start =>
    {
        var ids = new List<string>();
        for (Note? note = start; note is not null; note = note.LongNext)
        {
            Assert.Same(start.LongInfo, note.LongInfo);
            ids.Add(note.Property + (note.IsLongSlide ? "~" : ""));
        }
        return string.Join(' ', ids);
    }));

    /// <summary>
    /// Property 20 joins the chain that is open first, so 11, 20, 21, 20 gives "11 20 20 | 21". A
    /// 12 with no open 11 joins nothing. Members on one tick are slides, sorted by property.
    /// </summary>
    [Theory]
    [InlineData("1 0 11\n2 0 12\n3 0 13\n4 0 11\n5 0 12", "11 12 13 | 11 12")]
    // The other family goes on beside it; 20 belongs to whoever comes first.
    [InlineData("1 0 11\n2 4 21\n3 0 12\n4 4 22\n5 0 13\n6 4 25", "11 12 13 | 21 22 25")]
    [InlineData("1 0 11\n2 0 20\n3 4 21\n4 4 20", "11 20 20 | 21")]
    [InlineData("1 4 21\n2 4 20\n3 4 12", "21 20")]
    // A slide goes by property, equal ones as they were found.
    [InlineData("1 0 11\n2 0 15\n2 4 12\n2 8 13\n3 8 14", "11 12~ 13~ 15~ 14")]
    // Members listed before the start on its tick, down to the first note of the chart.
    [InlineData("1 4 12\n1 0 11\n2 4 13", "11~ 12~ 13")]
    // What shares its tick with the next start is that one's.
    [InlineData("1 0 11\n2 0 12\n3 4 13\n3 0 11\n4 0 12", "11 12 | 11~ 13~ 12")]
    public void Joins_long_notes(string notes, string expected)
    {
        FastArray<Note> made = ChartLoader.Load(Chart(notes), 0).LoadedNotes;
        Assert.Equal(expected, Chains(made));
    }

    [Theory]
    [InlineData(104, "0 4 8 12")]
    [InlineData(107, "0 2 4 6 8 10 12")]
    [InlineData(113, "0 1 2 3 4 5 6 7 8 9 10 11 12")]
    [InlineData(99, "0 4 8 12")]
    public void Plays_only_what_lies_on_a_lane(int type, string lanes)
    {
        // Puts one note on each channel from 0 to 30. Those beside the lanes are not play notes
        // and are not counted; the unknown type 99 is played with four lanes.
        string all = string.Join('\n', Enumerable.Range(0, 31).Select(channel => $"3 {channel} 0"));
        IngameLoadingDatas datas = ChartLoader.Load(Chart(all, type), 0);
        Assert.Equal(lanes, string.Join(' ', datas.LoadedNotes.Where(it => it.IsPlayNote).Select(it => it.ChannelId)));
        Assert.Equal(lanes.Split(' ').Length, datas.LoadedPlayNoteCount);
    }

    [Fact]
    public void Has_a_time_to_be_drawn_and_one_to_be_judged()
    {
        IngameView view = Start(Chart("10 4 0"));
        Note note = view.Notes[1];
        Assert.Equal((10f, 10.08f, 10.1f), (note.SecOrigin, note.Sec, note.SecCali));
        Assert.Equal((9600, 9677, 9696), (note.TickOrigin, note.Tick, note.TickCali));

        (Setting.NoteSync, Setting.Calibration) = (2, -0.05f);
        // Notes keep their computed times, so changed settings reach them only through this call.
        // Calibration moves the judged time alone, from 10.1 to 10.05, and 10.05 * 960 gives tick
        // 9648.
        view.ResyncNotes();
        Assert.Equal((10.16f, 10.05f, 9648), (note.Sec, note.SecCali, note.TickCali));
    }

    [Fact]
    public void Can_mirror_the_lanes()
    {
        GameControl.IsAprilHardOn = true;
        FastArray<Note> notes = ChartLoader.Load(Chart("3 0 0\n4 4 0"), 0).LoadedNotes;
        // The switch is static and read while loading. Channels become 12 minus their number, and
        // the loaded notes keep that after it is off.
        GameControl.IsAprilHardOn = false;
        Assert.Equal((12, 8), (notes[1].ChannelId, notes[2].ChannelId));
    }

    [Theory]
    [InlineData(IngameView.DIFFICULT_MODE.Easy, false, 4800)]
    [InlineData(IngameView.DIFFICULT_MODE.Easy, true, 3200)]
    [InlineData(IngameView.DIFFICULT_MODE.Normal, false, 4080)]
    [InlineData(IngameView.DIFFICULT_MODE.Hard, false, 3360)]
    public void Shows_notes_ahead_of_their_time(IngameView.DIFFICULT_MODE difficulty, bool isFast, int ticks)
    {
        GameControl.IsFoolHardOn = isFast;
        IngameView view = Start(Chart("9 4 0"), difficulty);
        GameControl.IsFoolHardOn = false;
        Assert.Equal(ticks, view.ViewDuration);
        // The 4800 ticks are five seconds, so a note at 9 appears at 4. The song stops at about
        // 3.98 with nothing shown, and two frames later it is past 4.
        RunTo(view, 9 - ticks / 960.0 - 0.02);
        Assert.False(view.Notes[1].IsView);
        Step(2);
        Assert.True(view.Notes[1].IsView);
    }

    [Fact]
    public void Moves_evenly_through_tempo_changes()
    {
        // The same second, whatever the tempo: 120, then 60, then 240.
        IngameView view = Start(Chart("6 4 0\n7 0 0\n9 8 0", more: "tempo 5760 60 4\ntempo 6720 240 4"));
        // The 960 ticks from 6 to 7 take two seconds at tempo 60, and the next 1920 take one at
        // 240, hence 8 and 9.
        Assert.Equal([6f, 8f, 9f], view.Notes.Where(it => it.IsPlayNote).Select(it => it.SecOrigin));
        while (!view.Notes[3].IsJudged)
        {
            Step();
            foreach (Note note in view.Notes.Where(it => it is { IsPlayNote: true, IsView: true, IsJudged: false }))
            {
                float seconds = note.Sec - view.Sequencer!.Sec;
                // Easy shows five seconds of song, so a note one second away must stand at 0.8,
                // whatever the tempo between.
                Assert.Equal(seconds, (1 - note.Pos01) * 5f, 0.02f);
            }
        }
    }
}
