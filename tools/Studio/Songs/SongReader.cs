/*
 * Turns the lines of a song source into a finished Song, in one pass from top to bottom. Read
 * sends unindented lines to ReadHead, which fills the song, its tracks and the list of sections,
 * and indented ones to ReadPart, which works on the section begun last. Tracks therefore have to
 * stand above the parts that play them, and a model section above the one that is like it. Steps
 * are kept as plain strings in the parts; the Arranger gets song and sections only when the whole
 * source is read.
 */
namespace Lumora.Studio;

/// <summary>Reads a ".song" source. "lighthouse.song" explains the form in its first lines.</summary>
public sealed class SongReader
{
    /// <summary>
    /// The place in the list is the distance from LowestKey, so the order matters: "G" gives 55,
    /// "C" 55 + 5 = 60, "F#" 55 + 11 = 66. Each tone has a single spelling, so "C#" is refused.
    /// </summary>
    private static readonly string[] Keys = ["G", "Ab", "A", "Bb", "B", "C", "Db", "D", "Eb", "E", "F", "F#"];
    private const int LowestKey = 55;

    private readonly Song song;
    private readonly IReadOnlyDictionary<string, Instrument> instruments;
    private readonly List<Section> sections = [];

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
            if (line.IsIndented)
                reader.ReadPart(line);
            else
                reader.ReadHead(line);
        }
        if (reader.sections.Count == 0 || reader.song.Tracks.Count == 0)
            throw new SourceException(file, 1, "a song needs tracks and sections");
        // A code is read as 1 or more, so 0 means that no "song" line came.
        if (reader.song.Code == 0 && !reader.song.IsLoop)
            throw new SourceException(file, 1, "a song needs its code (song CODE), or to be a loop");
        new Arranger(reader.song, reader.sections).Play();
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
            case "beats": song.Beats = line.Whole("the beats of a bar", 1, 16); break;
            case "parts": song.Parts = line.Whole("the parts of a beat", 1, 12); break;
            case "room": song.Room = line.Number("the hall's ringing time", 0.2, 10); break;
            case "preview": song.Preview = line.Word("the section"); break;
            case "key":
                string name = line.Word("the key");
                int index = Array.IndexOf(Keys, name);
                song.Key = index >= 0 ? LowestKey + index : throw line.Wrong($"there is no key \"{name}\", only {string.Join(", ", Keys)}");
                break;
            case "swing":
                song.SwingNote = line.Whole("the note that swings, 8 or 16", 8, 16);
                song.Swing = line.Number("the swing", 0.5, 0.75);
                break;
            case "track": ReadTrack(line); break;
            // Section.Read runs before Add, so "like" sees only earlier sections and takes the
            // nearest of that name. It copies the model's parts at once, which suffices because
            // the model's own lines have been read by then.
            case "section": sections.Add(Section.Read(line, sections)); break;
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
        // Settings go into a copy of the channel, which the track's own instrument record then
        // carries, so that two tracks with one instrument can be set differently.
        Channel channel = instrument.Channel.Copy();
        int? hand = null;
        while (!line.AtEnd)
        {
            string setting = line.Word("a setting");
            if (setting == "hand")
                hand = line.Word("the hand") switch { "left" => 0, "right" => 1, _ => throw line.Wrong("a hand is left or right") };
            else if (!channel.Read(setting, line))
                throw line.Wrong($"there is no setting \"{setting}\"");
        }
        song.Tracks.Add(new Track(name, instrument with { Channel = channel }) { Hand = hand });
    }

    private void ReadPart(SourceLine line)
    {
        if (sections.Count == 0)
            throw line.Wrong("this line belongs to a section, but none has begun");
        Section section = sections[^1];
        string verb = line.Word("a word");
        // Silence compares the name with tracks and verbs alike, so "off chords" or "off hard"
        // works as well as a track's name. It removes inherited and own lines read so far; a line
        // further down can bring the track back.
        if (verb == "off")
        {
            while (!line.AtEnd)
            {
                string silent = line.Word("a track");
                if (!section.Silence(silent))
                    throw line.Wrong($"\"{silent}\" plays nothing here");
            }
            return;
        }
        if (verb == "|")
        {
            // The lambda's verb is that of the section's last own line, not "|", so the added bars
            // are split into steps just as that line's were. A line inherited from a model can't
            // be continued.
            if (!section.GoOn(verb => ReadBars(verb, line)))
                throw line.Wrong("there is nothing to go on with");
            return;
        }

        bool isChart = Array.IndexOf(Part.Difficulties, verb) >= 0;
        if (!isChart && verb is not ("level" or "chords" or "melody" or "figure" or "beat"))
            throw line.Wrong($"\"{verb}\" has no meaning here");
        // Chords belong to no track. The empty name they share lets a new chords line push out the
        // inherited one in Part.Replaces.
        string track = verb == "chords" ? "" : line.Word("the track");
        if (verb != "chords" && song.Tracks.All(it => it.Name != track))
            throw line.Wrong($"there is no track \"{track}\"");
        if (verb == "level")
        {
            section.SetLevel(track, line.Number("the level", -24, 12));
            line.End();
            return;
        }
        int? at = null;
        if (line.Marked('@') is { } place)
            at = int.TryParse(place, out int bar) && bar != 0 && Math.Abs(bar) <= section.Bars
                ? bar : throw line.Wrong($"\"@{place}\" is no bar of this section");
        section.Add(new Part(verb, track, at, ReadBars(verb, line), line));
    }

    /// <summary>
    /// Gives at least one bar, and at least one step in each. Part.For takes a remainder by the
    /// number of bars and ToneWriter divides by the number of steps, so neither may be zero.
    /// </summary>
    private static List<string[]> ReadBars(string verb, SourceLine line)
    {
        bool isByLetter = verb == "beat" || Array.IndexOf(Part.Difficulties, verb) >= 0;
        List<string[]> bars = [];
        // Trimming allows a "|" at either end of the line; an empty bar between two others is
        // still an error.
        foreach (string bar in line.Rest("what is played").Trim('|', ' ').Split('|'))
        {
            string[] steps = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (steps.Length == 0)
                throw line.Wrong("a bar is empty");
            if (steps is ["="])
            {
                bars.Add(bars.Count > 0 ? bars[^1] : throw line.Wrong("\"=\" repeats a bar of its line, but none comes before"));
                continue;
            }
            // Beats and charts have one character per step, and spaces only group them: "x.x.
            // ..o." becomes eight steps. A chart bar that begins with "all" keeps its words whole,
            // as do the other verbs.
            bars.Add(isByLetter && steps[0] != "all" ? [.. string.Concat(steps).Select(it => it.ToString())] : steps);
        }
        return bars;
    }
}
