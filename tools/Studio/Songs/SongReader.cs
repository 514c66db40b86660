namespace Lumora.Studio;

/// <summary>Reads a ".song" source. The longest of them explains the form in its first lines.</summary>
public sealed class SongReader
{
    private static readonly double[] StepsInBeat = [0.25, 1 / 3.0, 0.5, 2 / 3.0, 1, 4 / 3.0, 1.5, 2, 3, 4, 6, 8];
    private static readonly string[] Keys = ["G", "Ab", "A", "Bb", "B", "C", "Db", "D", "Eb", "E", "F", "F#"];
    private const int LowestKey = 55;

    private readonly Song song;
    private readonly IReadOnlyDictionary<string, Instrument> instruments;
    private readonly List<Section> sections = [];
    private int key = 60;
    private int beats = 4;
    private double swingSteps = 2;
    private double swing = 0.5;
    private string preview = "";
    private int inherited;
    private SourceLine? last;

    private SongReader(string file, IReadOnlyDictionary<string, Instrument> instruments)
    {
        song = new Song(file);
        this.instruments = instruments;
    }

    public static Song Read(string file, IReadOnlyDictionary<string, Instrument> instruments)
    {
        SongReader reader = new(file, instruments);
        foreach (SourceLine line in SourceLine.ReadAll(file))
        {
            reader.last = line;
            if (line.IsIndented)
                reader.ReadPart(line);
            else
                reader.ReadHead(line);
        }
        reader.Perform();
        return reader.song;
    }

    private void ReadHead(SourceLine line)
    {
        string word = line.Word("a word");
        switch (word)
        {
            case "song": song.Code = line.Whole("the song's code", 1, short.MaxValue); break;
            case "loop": song.IsLoop = true; break;
            case "title": song.Title = line.Rest("the title"); break;
            case "group": song.Group = line.Rest("the group"); break;
            case "emblem": song.Emblem = line.Word("the emblem"); break;
            case "tempo": song.Tempo = line.Number("the tempo", 20, 400); break;
            case "beats": beats = line.Whole("the beats of a bar", 1, 16); break;
            case "room": song.Room = line.Number("the hall's ringing time", 0.2, 10); break;
            case "preview": preview = line.Word("the section"); break;
            case "key":
                string name = line.Word("the key");
                int index = Array.IndexOf(Keys, name);
                key = index >= 0 ? LowestKey + index : throw line.Wrong($"there is no key \"{name}\", only {string.Join(", ", Keys)}");
                break;
            case "swing":
                swingSteps = line.Whole("the note that swings, 8 or 16", 8, 16) / 8.0;
                swing = line.Number("the swing", 0.5, 0.75);
                break;
            case "track": ReadTrack(line); break;
            case "section":
                sections.Add(Section.Read(line, sections));
                inherited = sections[^1].Parts.Count;
                break;
            default: throw line.Wrong($"\"{word}\" has no meaning here");
        }
        line.End();
    }

    private void ReadTrack(SourceLine line)
    {
        string name = line.Word("the track's name"), wanted = line.Word("the instrument");
        if (!instruments.TryGetValue(wanted, out Instrument? instrument))
            throw line.Wrong($"there is no instrument \"{wanted}\"");
        if (song.Tracks.Any(it => it.Name == name))
            throw line.Wrong($"there already is a track \"{name}\"");
        Channel channel = instrument.Channel.Copy();
        while (!line.AtEnd)
        {
            string setting = line.Word("a setting");
            if (!channel.Read(setting, line))
                throw line.Wrong($"there is no setting \"{setting}\"");
        }
        song.Tracks.Add(new Track(name, instrument with { Channel = channel }));
    }

    private void ReadPart(SourceLine line)
    {
        if (sections.Count == 0)
            throw line.Wrong("this line belongs to a section, but none has begun");
        Section section = sections[^1];
        string verb = line.Word("a word");
        if (verb == "off")
        {
            while (!line.AtEnd)
            {
                string silent = line.Word("a track");
                if (section.Parts.RemoveAll(it => it.Track == silent || it.Verb == silent) == 0)
                    throw line.Wrong($"\"{silent}\" plays nothing here");
            }
            return;
        }
        if (verb == "|")
        {
            if (section.Parts.Count == 0)
                throw line.Wrong("there is nothing to go on with");
            Part before = section.Parts[^1];
            section.Parts[^1] = before with { Bars = [.. before.Bars, .. ReadBars(before.Verb, line)] };
            return;
        }

        bool isChart = Array.IndexOf(Part.Difficulties, verb) >= 0;
        if (!isChart && verb is not ("chords" or "melody" or "figure" or "beat"))
            throw line.Wrong($"\"{verb}\" has no meaning here");
        string track = verb == "chords" ? "" : line.Word("the track");
        if (verb != "chords" && song.Tracks.All(it => it.Name != track))
            throw line.Wrong($"there is no track \"{track}\"");
        int? at = null;
        if (line.Marked('@') is { } place)
            at = int.TryParse(place, out int bar) && bar != 0 && Math.Abs(bar) <= section.Bars ? bar : throw line.Wrong($"\"@{place}\" is no bar of this section");
        section.Add(new Part(verb, track, at, ReadBars(verb, line), line), inherited);
    }

    private static List<string[]> ReadBars(string verb, SourceLine line)
    {
        bool isByLetter = verb == "beat" || Array.IndexOf(Part.Difficulties, verb) >= 0;
        List<string[]> bars = [];
        foreach (string bar in line.Rest("what is played").Trim('|', ' ').Split('|'))
        {
            string[] steps = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (steps.Length == 0)
                throw line.Wrong("a bar is empty");
            bars.Add(isByLetter && steps[0] != "all" ? [.. string.Concat(steps).Select(it => it.ToString())] : steps);
        }
        return bars;
    }

    private void Perform()
    {
        if (sections.Count == 0 || song.Tracks.Count == 0)
            throw last?.Wrong("a song needs tracks and sections") ?? new SourceException(song.File, 1, "the song is empty");
        List<(Section Section, int Bar)> plan = [];
        foreach (Section section in sections)
        {
            if (section.Name == preview)
                song.PreviewBeat = song.Timeline.EndBeat;
            song.Timeline.Add(section.Bars, section.Tempo ?? song.Tempo, section.Beats ?? beats, key + section.Up);
            plan.AddRange(Enumerable.Range(0, section.Bars).Select(it => (section, it)));
        }

        Chord[][] chords = ReadChords(plan);
        foreach (Track track in song.Tracks)
        {
            ToneWriter writer = new(track, Swing);
            for (int i = 0; i < plan.Count; i++)
            {
                (Section section, int bar) = plan[i];
                Bar at = song.Timeline.Bars[i];
                Chord[] inBar = chords[i];
                if (Part.For(section.Parts.Where(it => !it.IsChart && it.Track == track.Name), bar, section.Bars) is not { } found)
                {
                    writer.Rest();
                    continue;
                }
                CheckGrid(found.Part, found.Steps, at.Beats);
                writer.Write(found.Part, Split(found.Steps, inBar.Length), at, beat => inBar[(int)((beat - at.Beat) * inBar.Length / at.Beats + 1e-6)], section.Force);
            }
        }
        for (int i = 0; i < plan.Count; i++)
            Pick(plan[i].Section, plan[i].Bar, song.Timeline.Bars[i]);
    }

    private Chord[][] ReadChords(List<(Section Section, int Bar)> plan)
    {
        Chord[] before = [new Chord(0, 0, [0, 4, 7])];
        Chord[][] all = new Chord[plan.Count][];
        for (int i = 0; i < plan.Count; i++)
        {
            (Section section, int bar) = plan[i];
            if (Part.For(section.Parts.Where(it => it.Verb == "chords"), bar, section.Bars) is { } found)
                before = [.. found.Steps.Select(it => Chord.Read(it, found.Part.Line))];
            all[i] = before;
        }
        return all;
    }

    /// <summary>Steps as short as the chords below them, so that a held chord can follow.</summary>
    private static string[] Split(string[] steps, int chords) =>
        steps.Length >= chords ? steps : [.. steps.SelectMany(it => Enumerable.Repeat(it == "." ? "." : "-", chords - 1).Prepend(it))];

    private static void CheckGrid(Part part, string[] steps, int beats)
    {
        if (!StepsInBeat.Any(it => Math.Abs(it * beats - steps.Length) < 1e-6))
            throw part.Line.Wrong($"a bar has {steps.Length} steps, which fit no even parts of its {beats} beats: {string.Join(' ', steps)}");
    }

    /// <summary>Moves every second eighth or sixteenth towards the next one.</summary>
    private double Swing(double beat)
    {
        double pair = beat * swingSteps, whole = Math.Floor(pair + 1e-9), part = Math.Max(0, pair - whole);
        double moved = part < 0.5 ? part * 2 * swing : swing + (part - 0.5) * 2 * (1 - swing);
        return (whole + moved) / swingSteps;
    }

    private void Pick(Section section, int bar, Bar at)
    {
        for (int difficulty = 0; difficulty < 3; difficulty++)
        {
            string name = Part.Difficulties[difficulty];
            foreach (IGrouping<string, Part> lines in section.Parts.Where(it => it.Verb == name).GroupBy(it => it.Track))
            {
                if (Part.For(lines, bar, section.Bars) is not { } found)
                    continue;
                Track track = song.Tracks.First(it => it.Name == lines.Key);
                bool isAll = found.Steps[0] == "all";
                if (!isAll)
                    CheckGrid(found.Part, found.Steps, at.Beats);
                foreach (Tone tone in track.Tones.Where(it => it.Written >= at.Beat - 1e-6 && it.Written < at.Beat + at.Beats - 1e-6 && it.Late == 0))
                {
                    double step = (tone.Written - at.Beat) * found.Steps.Length / at.Beats;
                    string mark = isAll ? "x" : Math.Abs(step - Math.Round(step)) < 1e-4 ? found.Steps[(int)Math.Round(step)] : ".";
                    if (mark is not ("x" or "X" or "."))
                        throw found.Part.Line.Wrong($"\"{mark}\" is no mark: x one hand, X both hands, . none");
                    if (mark != "." && song.Cues[difficulty].All(it => it.Tone != tone))
                        song.Cues[difficulty].Add(new Cue(tone, track.Name, found.Part.Verb != "" && track.Tones.Any(it => it.Pitch != tone.Pitch), mark == "X"));
                }
            }
        }
    }
}
