/*
 * Turns a song's sections into sounding tones and playable cues. Play lays the sections out as
 * bars, reads the chords, lets each track write its tones, and then picks cues from those tones
 * for every difficulty. Each stage reads what the one before has stored in the song, so their
 * order is fixed. The plan, the timeline's bars and the chords share one index, the bar's number
 * in the song; Play therefore has to run once, on a song that is still empty.
 */
namespace Lumora.Studio;

/// <summary>Lets the tracks of a song play what its sections say, bar by bar, and picks the tones that become notes.</summary>
public sealed class Arranger(Song song, IReadOnlyList<Section> sections)
{
    /// <summary>
    /// How many steps may share a beat. In a bar of 4 beats 6, 12 or 16 steps fit (1.5, 3 and 4 a
    /// beat), but 5 do not.
    /// </summary>
    private static readonly double[] StepsInBeat = [0.25, 1 / 3.0, 0.5, 2 / 3.0, 1, 4 / 3.0, 1.5, 2, 3, 4, 6, 8];

    private readonly List<(Section Section, int Bar)> plan = [];

    public void Play()
    {
        foreach (Section section in sections)
        {
            // Read before the section's bars are added, while the end of the timeline is still the
            // section's start.
            if (section.Name == song.Preview)
                song.PreviewBeat = song.Timeline.EndBeat;
            song.Timeline.Add(section.Bars, section.Tempo ?? song.Tempo, section.Beats ?? song.Beats, song.Key + section.Up);
            plan.AddRange(Enumerable.Range(0, section.Bars).Select(it => (section, it)));
        }
        ReadChords();
        foreach (Track track in song.Tracks)
            Play(track);
        for (int i = 0; i < plan.Count; i++)
            for (int difficulty = 0; difficulty < Part.Difficulties.Length; difficulty++)
                Pick(plan[i].Section, plan[i].Bar, song.Timeline.Bars[i], difficulty);
    }

    private void ReadChords()
    {
        // Each spelling is read once; bars that repeat it share the same chord.
        Dictionary<string, Chord> known = [];
        // Holds until the first chords are given. A bar without chords keeps those of the bar
        // before, even across sections.
        Chord[] inBar = [new Chord(0, 0, [0, 4, 7])];
        foreach ((Section section, int bar) in plan)
        {
            if (Part.For(section.Parts.Where(it => it.Verb == "chords"), bar, section.Bars) is { } found)
                inBar = [.. found.Steps.Select(it => known.TryGetValue(it, out Chord? chord) ? chord : known[it] = Chord.Read(it, found.Part.Line))];
            song.Chords.Add(inBar);
        }
    }

    private void Play(Track track)
    {
        // One writer follows the track through the whole song, so it also has to hear of section
        // starts and silent bars.
        ToneWriter writer = new(track, Swing);
        for (int i = 0; i < plan.Count; i++)
        {
            (Section section, int bar) = plan[i];
            if (bar == 0)
                writer.BeginSection();
            Bar at = song.Timeline.Bars[i];
            if (Part.For(section.Parts.Where(it => !it.IsChart && it.Track == track.Name), bar, section.Bars) is not { } found)
            {
                writer.Rest();
                continue;
            }
            // Checks the steps as written, before they are split.
            CheckGrid(found.Part, found.Steps, at.Beats);
            // A bar with fewer steps than chords is split first: one step "a" over two chords
            // becomes "a" and "-".
            writer.Write(found.Part, Split(found.Steps, song.Chords[i].Length), at, song.ChordAt, section.ForceOf(track.Name));
        }
    }

    /// <summary>Steps as short as the chords below them, so that a held chord can follow.</summary>
    private static string[] Split(string[] steps, int chords) =>
        steps.Length >= chords ? steps : [.. steps.SelectMany(it => Enumerable.Repeat(it == "." ? "." : "-", chords - 1).Prepend(it))];

    private static void CheckGrid(Part part, string[] steps, double beats)
    {
        if (!StepsInBeat.Any(it => Math.Abs(it * beats - steps.Length) < 1e-6))
            throw part.Line.Wrong($"a bar has {steps.Length} steps, which fit no even parts of its {beats} beats: {string.Join(' ', steps)}");
    }

    /// <summary>Moves every second eighth or sixteenth towards the next one.</summary>
    private double Swing(double beat)
    {
        // Counts in pairs of swung notes, one a beat for eighths, two for sixteenths. With eighths
        // and a swing of 2/3, beat 1.5 moves to 1.667, while beats 1 and 2 stay. The tiny addition
        // keeps rounding errors from pushing a whole beat into the pair before.
        double pairs = song.SwingNote / 8.0, pair = beat * pairs, whole = Math.Floor(pair + 1e-9), part = Math.Max(0, pair - whole);
        double moved = part < 0.5 ? part * 2 * song.Swing : song.Swing + (part - 0.5) * 2 * (1 - song.Swing);
        return (whole + moved) / pairs;
    }

    private void Pick(Section section, int bar, Bar at, int difficulty)
    {
        // Each track named in the chart is picked from on its own, by the line that holds for this
        // bar.
        foreach (IGrouping<string, Part> lines in section.Parts.Where(it => it.Verb == Part.Difficulties[difficulty]).GroupBy(it => it.Track))
        {
            if (Part.For(lines, bar, section.Bars) is not { } found)
                continue;
            if (found.Steps[0] != "all")
                CheckGrid(found.Part, found.Steps, at.Beats);
            Track track = song.Tracks.First(it => it.Name == lines.Key);
            // The bar's start belongs to it and its end to the next, so a tone on the bar line is
            // picked once. Tones with a lateness are passed over.
            foreach (Tone tone in track.Tones.Where(it => it.Written >= at.Beat - 1e-6 && it.Written < at.Beat + at.Beats - 1e-6 && it.Late == 0))
            {
                string mark = Mark(found.Steps, (tone.Written - at.Beat) / at.Beats);
                if (mark is not ("x" or "X" or "."))
                    throw found.Part.Line.Wrong($"\"{mark}\" is no mark: x one hand, X both hands, . none");
                if (mark != ".")
                    song.Cues[difficulty].Add(new Cue(tone, track, mark == "X"));
            }
        }
    }

    /// <param name="place">0 to 1 in the bar.</param>
    private static string Mark(string[] steps, double place)
    {
        if (steps[0] == "all")
            return "x";
        // With four steps, a tone at 0.5 meets the third mark; one at 0.3 falls between marks and
        // gets none.
        double step = place * steps.Length, whole = Math.Round(step);
        return Math.Abs(step - whole) < 1e-4 ? steps[(int)whole] : ".";
    }
}
