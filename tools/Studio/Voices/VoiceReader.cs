/*
 * Turns the voices file into singers and the lines they sing. The constructor reads the whole file
 * at once and stops at the first fault with a SourceException that names the line. An unindented
 * line declares a singer or opens a moment, and indented lines fall to the moment opened last.
 * Lines then pairs one artist with all the moments, and sings each line only as the caller
 * enumerates.
 */
namespace Lumora.Studio;

/// <summary>Reads how the artists sing, and what. "artists.voices" explains the form in its first lines.</summary>
public sealed class VoiceReader
{
    private readonly string file;
    private readonly List<(string Name, int StepsInBeat, List<Part> Lines)> moments = [];

    /// <param name="voices">The instruments that are singers.</param>
    public VoiceReader(string file, IReadOnlyDictionary<string, Instrument> voices)
    {
        this.file = file;
        foreach (SourceLine line in SourceLine.ReadAll(file))
        {
            if (line.IsIndented)
            {
                if (moments.Count == 0)
                    throw line.Wrong("this line belongs to a moment, but none has begun");
                string[] steps = line.Rest("what is sung").Split(' ');
                // The tuple is a copy, but its list is shared, so the line reaches the stored
                // moment.
                moments[^1].Lines.Add(new("melody", "voice", null, [steps], line));
                continue;
            }
            switch (line.Word("a word"))
            {
                case "singer": ReadSinger(line, voices); break;
                // Without a number a beat has 2 steps, so a line of 8 steps lasts 4 beats.
                case "moment": moments.Add((line.Word("the moment's name"), line.AtEnd ? 2 : line.Whole("the steps in a beat", 1, 16), [])); break;
                default: throw line.Wrong("a line begins with \"singer\" or \"moment\"");
            }
            line.End();
        }
    }

    /// <summary>By the codes of the artists.</summary>
    public Dictionary<int, Singer> Singers { get; } = [];

    /// <summary>All that an artist sings, by the name of its file: that of the moment, then the place of the line.</summary>
    public IEnumerable<(string Name, SoundReader.Sound Sound)> Lines(int artist)
    {
        // Counts on across moments: after a moment of 3 lines, the next one starts at 3, though
        // its names restart at _0.
        int first = 0;
        foreach ((string moment, int stepsInBeat, List<Part> lines) in moments)
            foreach ((int place, Part line) in lines.Index())
                yield return ($"{moment}_{place}", Singers[artist].Sing(file, line, stepsInBeat, first++));
    }

    private void ReadSinger(SourceLine line, IReadOnlyDictionary<string, Instrument> voices)
    {
        int artist = line.Whole("the artist's code", 1, int.MaxValue);
        string name = line.Word("the instrument");
        if (!voices.TryGetValue(name, out Instrument? voice))
            throw line.Wrong($"there is no instrument \"{name}\"");
        double tempo = line.Number("the tempo", 20, 400);
        int height = line.Whole("the height", -24, 24);
        // Settings go into a copy, because several artists may name the same instrument.
        Channel channel = voice.Channel.Copy();
        while (!line.AtEnd)
        {
            string setting = line.Word("a setting");
            if (!channel.Read(setting, line))
                throw line.Wrong($"there is no setting \"{setting}\"");
        }
        if (!Singers.TryAdd(artist, new(artist, voice with { Channel = channel }, tempo, height)))
            throw line.Wrong($"artist {artist} sings already");
    }
}
