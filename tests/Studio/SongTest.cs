/*
 * Holds the finished songs to the rules of play and of sound. Most tests read a song with the real
 * band, have Chart write it out as text and read that back with ReadChart, so they see what the
 * engine sees and not the chart's own objects. The constructor opens the engine and Dispose closes
 * it around each test.
 */
namespace Lumora.Tests.Studio;

using Lumora.Studio;

public sealed class SongTest : IDisposable
{
    private static readonly string Songs = Path.Combine(AppFolders.Assets, "songs");
    private static readonly Dictionary<string, Instrument> Band = Instrument.ReadAll(Path.Combine(AppFolders.Assets, "sounds", "band.instruments"));

    /// <summary>Least seconds between two notes of one finger: EASY, NORMAL, HARD.</summary>
    private static readonly double[] Rest = [0.4, 0.3, 0.16];

    public SongTest() => seq.seq_open(2, 2, 2);

    public void Dispose() => seq.seq_close();

    [Fact]
    public void Every_chart_can_be_played_and_sits_on_what_one_hears()
    {
        List<string> faults = [];
        foreach (string file in Directory.GetFiles(Songs, "*.song"))
        {
            Song song = SongReader.Read(file, Band);
            // Sorted, as Nearest searches it by halves.
            double[] onsets = [.. song.Tracks.SelectMany(it => it.Tones).Select(it => song.Timeline.SecondAt(it.Beat)).Distinct().Order()];
            double before = 0;
            // A song without HARD cues is held to its first difficulty alone.
            for (int difficulty = 0; difficulty < (song.Cues[2].Count > 0 ? 3 : 1); difficulty++)
            {
                ReadChart chart = new(new Chart(song, difficulty).ToText("song.a.bytes"));
                // Faults are gathered and not asserted one by one, so a single run can name them
                // for several songs and difficulties.
                void Demand(bool isMet, string what)
                {
                    if (!isMet)
                        faults.Add($"{Path.GetFileName(file)} {Part.Difficulties[difficulty]}: {what}");
                }

                chart.Faults.ForEach(it => Demand(false, it));
                // MusicStart stays -1 when the chart has no music event, so that fails here, too.
                Demand(chart.MusicStart == 0, "the music doesn't start with the chart");
                Demand(Math.Abs(chart.Length - song.Seconds) < 0.002, "chart and music differ in length");
                Demand(chart.Notes[0].Second >= 2 && chart.Notes.Max(it => it.End) <= chart.Length - 2, "no time to breathe at an end");
                foreach (ReadChart.Note note in chart.Notes)
                    Demand(Nearest(onsets, note.Second) < 0.005, $"the note at {note.Second:0.000} s sounds nowhere");
                if (Fingers.Stumble(chart.Notes, Rest[difficulty]) is { } second)
                    Demand(false, $"two fingers cannot go on at {second:0.000} s");
                double density = chart.Notes.Count / chart.Length;
                // Each difficulty must add more than a quarter: after 2 notes a second, 2.5 is
                // still too few. The first is compared with 0.
                Demand(density > before * 1.25, "it is hardly denser than the one before");
                before = density;
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void The_check_finds_no_fault_in_what_is_written() =>
        Assert.Empty(SongCheck.FindWritten(
            [.. Directory.GetFiles(Songs, "*.song", SearchOption.AllDirectories).Select(static it => SongReader.Read(it, Band))]));

    [Fact]
    public void The_calibration_song_has_eight_plain_notes()
    {
        ReadChart chart = new(new Chart(SongReader.Read(Path.Combine(Songs, "sync.song"), Band), 0).ToText("sync.a.bytes"));
        Assert.Equal(8, chart.Notes.Count);
        Assert.All(chart.Notes, it => Assert.Equal(it.Second, it.End));
        // Eight notes leave seven gaps, which must all be the same to the millisecond.
        Assert.Single(chart.Notes.Zip(chart.Notes.Skip(1), (a, b) => Math.Round(b.Second - a.Second, 3)).Distinct());
    }

    [Fact]
    public void The_tutorial_leaves_the_instructions_alone()
    {
        ReadChart chart = new(new Chart(SongReader.Read(Path.Combine(Songs, "tutorial.song"), Band), 0).ToText("tutorial.a.bytes"));
        // Bars of two seconds, counted from 1: taps in 5 to 9, long notes in 13 to 17 and from 20, beat 2, to 24, beat 3.
        Assert.All(chart.Notes, note =>
        {
            // Second 8 becomes 8 / 2 + 1 = bar 5.0. A beat is a quarter of a bar, so beat 2 of bar
            // 20 is 20.25 and beat 3 of bar 24 is 24.5.
            double begin = note.Second / 2 + 1, end = note.End / 2 + 1;
            bool isTap = begin >= 5 && end < 10, isLong = begin >= 13 && end < 18, isSlide = begin >= 20.25 && end <= 24.5;
            Assert.True(note.End > note.Second ? isLong || isSlide : isTap, $"bar {begin} to {end}");
        });
        Assert.Contains(chart.Notes, it => it.Lanes.Distinct().Count() > 1);
        Assert.True(chart.Length >= 27 * 2);
    }

    /// <summary>
    /// Distance to the closest entry of an ascending array. A failed search returns the complement
    /// of the first larger index: 1.75 in [1, 2] gives ~at = 1, and the smaller of 0.25 and 0.75 is
    /// taken. A side without a neighbour counts as 9.
    /// </summary>
    private static double Nearest(double[] sorted, double value)
    {
        int at = Array.BinarySearch(sorted, value);
        if (at >= 0)
            return 0;
        return Math.Min(~at < sorted.Length ? sorted[~at] - value : 9, ~at > 0 ? value - sorted[~at - 1] : 9);
    }
}
