namespace Lumora.Tests.Studio;

using Lumora.Studio;

public sealed class SmallSongTest : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("lumora-chart").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>A song for one track "lead" and one "solo", with two empty bars around the sections.</summary>
    private Song Read(string sections)
    {
        string band = Path.Combine(folder, "band"), song = Path.Combine(folder, "x.song");
        File.WriteAllText(band, "instrument beep\n  wave sine");
        File.WriteAllText(song, $"song 1\ntempo 120\ntrack lead beep\ntrack solo beep\nsection before 2\n{sections}\nsection after 2\n");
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
        string[] Played(int difficulty) => [.. song.Cues[difficulty].Where(it => it.Tone.Beat >= 12).Select(it => $"{it.Track.Name}{it.Tone.Beat - 12}")];
        Assert.Equal(["solo0", "solo1"], Played(0));
        Assert.Equal(["solo0", "solo1", "solo2", "solo3"], Played(1));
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
        Assert.All(chart.Placed, (it, place) => Assert.Equal(place == 0, it.Stroke.IsDouble && it.Left is not null && it.Right is not null));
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
        Assert.Equal("x, bar 4: lead holds a tone a semitone above one of the chord", Assert.Single(TuneCheck.Find(Sung("b2"))).ToString());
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
