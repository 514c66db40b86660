/*
 * Checks the rules of songs on a few lines at a time: how sections, chords and rhythms become
 * tones, how a Chart gives notes to hands, and what the checks report. Each test passes its
 * sections to Read, which wraps them in a whole song, writes it with a band of one instrument into
 * the test's own folder, and has SongReader parse it. Two empty bars of four beats come first, so
 * the tested part starts at beat 8, in bar 3, and at tempo 120 a beat lasts half a second.
 */
namespace Lumora.Tests.Studio;

using Lumora.Studio;

public sealed class SmallSongTest : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("lumora-chart").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>A song for one track "lead" and one "solo", with two empty bars around the sections.</summary>
    private Song Read(string sections, string tracks = "track lead beep\ntrack solo beep")
    {
        string band = Path.Combine(folder, "band"), song = Path.Combine(folder, "x.song");
        File.WriteAllText(band, "instrument beep\n  wave sine");
        File.WriteAllText(song, $"song 1\ntempo 120\n{tracks}\nsection before 2\n{sections}\nsection after 2\n");
        return SongReader.Read(song, Instrument.ReadAll(band));
    }

    [Fact]
    public void A_section_keeps_all_its_own_lines_and_replaces_those_of_its_model()
    {
        Song song = Read("""
            section a 1
              melody lead 1 2 3 4
              melody solo 5 . . .
              easy lead   xxxx
              easy solo   xxxx
            section b 1 like a
              off lead
              melody solo 6 5 4 3
              easy solo   x.x.
              easy solo   @1 xx..
              normal solo xxxx
              normal lead xxxx
            """);
        // Section a fills beats 8 to 11, so beat 12 is the start of section b, and only its cues
        // are listed.
        string[] Played(int difficulty) => [.. song.Cues[difficulty].Where(it => it.Tone.Beat >= 12).Select(it => $"{it.Track.Name}{it.Tone.Beat - 12}")];
        // The line for bar 1 wins over x.x. before it, which would give 0 and 2. The lead is
        // silent although the model has a rhythm for it, because b turns it off.
        Assert.Equal(["solo0", "solo1"], Played(0));
        Assert.Equal(["solo0", "solo1", "solo2", "solo3"], Played(1));
    }

    [Fact]
    public void A_chord_that_comes_early_is_the_next_one_and_holds_on_into_its_bar()
    {
        Song song = Read("""
            section a 2
              chords I | ii
              figure lead  * - - - . . . >* | - - - - - - - -
            """);
        // A step is an eighth. The first chord holds four steps, 2 beats from beat 8; the early
        // one starts on the last step, 8 + 7 * 0.5 = 11.5, and lasts that step and the eight of
        // the next bar, 4.5 beats. The tones of a chord share both numbers, hence Distinct.
        Assert.Equal([(8.0, 2.0), (11.5, 4.5)], song.Tracks[0].Tones.Select(it => (it.Beat, it.Length)).Distinct());
        Assert.Equal([2, 5, 9], song.Tracks[0].Tones.Where(it => it.Beat > 11).Select(it => ((int)it.Pitch - song.Key) % 12).Order());
    }

    [Fact]
    public void One_hand_plays_a_double_when_both_have_no_time_before_or_after_it()
    {
        // On HARD a hand rests 0.17 seconds, so that sixteenths (0.125 s) must take turns.
        Chart chart = new(Read("""
            section a 1
              melody lead 1 . . . . . . . 1 2 1 2 1 . . .
              hard lead   X.......XxXxX...
            """), 2);
        Assert.Equal(6, chart.Placed.Count);
        // Only the first note has a second of room behind it. The others have a neighbour 0.125 s
        // away, so none may be a double that takes both hands.
        Assert.All(chart.Placed, (it, place) => Assert.Equal(place == 0, it.Stroke.IsDouble && it.Left is not null && it.Right is not null));
    }

    [Theory]
    [InlineData(4, 1.75)]
    [InlineData(3, 5 / 3.0)]
    public void A_held_note_ends_on_a_part_of_the_beat(int parts, double end)
    {
        // Its tone sounds for two beats of a second; a hand takes 0.17 seconds to let go.
        Song song = Read($"""
            parts {parts}
            section a 1 beats 2 tempo 60
              melody lead 1 - - - - -
              melody solo 1 2
              normal lead all
            section b 1 beats 2 tempo 60
              melody lead 5 1
            """);
        // The tone lasts 2 beats and the hand must leave by 2 - 0.17 = 1.83; the last quarter
        // before that is 1.75, the last third 5/3.
        Assert.Equal(end, Assert.Single(new Chart(song, 1).Placed).Stroke.EndBeat!.Value - 8, 6);
    }

    [Fact]
    public void A_track_that_names_its_hand_is_played_by_it_however_its_tones_lie()
    {
        // Both play the same tones, so that their pitch tells nothing of the side.
        Chart chart = new(Read("""
            section a 4
              melody lead 1 3 5 3 | . | 5 3 1 3 | .
              melody solo . | 1 3 5 3 | . | 5 3 1 3
              normal lead all
              normal solo all
            """, "track lead beep hand right\ntrack solo beep hand left"), 1);
        Assert.Equal(16, chart.Placed.Count);
        // The pattern asks for exactly one lane in the named hand and none in the other; lane 6 is
        // open to both.
        Assert.All(chart.Placed, it => Assert.True(it.Stroke.Track == "lead" ? it is { Left: null, Right: [>= 6] } : it is { Right: null, Left: [<= 6] }));
    }

    [Fact]
    public void The_check_names_the_bar_behind_a_pause_and_the_chart_that_is_too_thin()
    {
        string[] found = [.. ChartCheck.Find(Read("""
            section a 6
              melody lead 1 2 1 2 1 2 1 2 1 2 1 2 1 2 1 2 | . | . | . | . | 1 2 3 4
              easy lead   x...x...x...x... | .... | .... | .... | .... | xxxx
              normal lead xxxxxxxxxxxxxxxx | .... | .... | .... | .... | xxxx
              hard lead   all
            """)).Select(it => it.ToString())];
        // The last easy note of bar 3 is on beat 11 and bar 8 starts on beat 28, so 17 beats of
        // half a second pass. NORMAL has 20 notes in ten bars of two seconds, which is 1.0.
        Assert.Contains(found, it => it.StartsWith("x, bar 8: easy: 8.5 seconds without a note"));
        Assert.Contains(found, it => it.StartsWith("x: normal: 1.0 notes a second"));
    }

    [Fact]
    public void The_check_names_the_bar_of_a_tone_that_rubs_and_choruses_with_the_same_chords()
    {
        const string chorus = """
            section chorus 4
              chords {1}
              melody lead 1 - 3 - | {0} - - - | 7 - ~5 - | 1 - 2 3
              easy lead all
              normal lead all
              hard lead all
            """;
        Song Sung(string tone, string chords = "I | IV | V | I") => Read(chorus.Replace("{0}", tone).Replace("{1}", chords));
        Song calm = Sung("6"), other = Sung("1'", "I | vi | V | I");
        Assert.Empty(TuneCheck.Find(calm));
        // Over IV, b2 lies a semitone above 1, a tone of that chord, whereas 6 belongs to the
        // chord itself.
        Assert.Equal("x, bar 4: lead holds a tone a semitone above one of the chord", Assert.Single(TuneCheck.Find(Sung("b2"))).ToString());
        // Of the three pairs only the two calm ones have the same chords; the other song has vi in
        // place of IV.
        Assert.Single(TuneCheck.Compare([calm, other, calm]));
    }

    [Fact]
    public void The_check_names_the_bar_in_which_the_band_buries_the_melody()
    {
        Song song = Read("""
            section loud 2
              melody lead 1 3 5 3
              melody solo 3 5 1' 5
              normal lead all
            section far 1 like loud
              level lead  -18
            """);
        Assert.Equal("x, bar 5: lead is 18.0 dB below the band", SoundCheck.Find(song).First().ToString());
    }
}
