namespace Lumora.Studio;

public sealed class Section(string name, int bars)
{
    public string Name { get; } = name;
    public int Bars { get; } = bars;
    public double? Tempo { get; private set; }
    public int? Beats { get; private set; }

    /// <summary>Semitones above the song's key.</summary>
    public int Up { get; private set; }

    /// <summary>How hard all tones are played, 1 as written.</summary>
    public double Force { get; private set; } = 1;

    /// <summary>In decibels, for tracks that step forward or back.</summary>
    private readonly Dictionary<string, double> levels = [];

    /// <summary>What comes from the model, then the section's own lines.</summary>
    public IEnumerable<Part> Parts => inherited.Concat(own);

    private readonly List<Part> inherited = [], own = [];

    /// <summary>Reads "NAME BARS" and the settings behind them.</summary>
    public static Section Read(SourceLine line, IReadOnlyList<Section> earlier)
    {
        Section section = new(line.Word("the section's name"), line.Whole("the number of bars", 1, 64));
        while (!line.AtEnd)
            switch (line.Word("a setting"))
            {
                case "tempo": section.Tempo = line.Number("the tempo", 20, 400); break;
                case "beats": section.Beats = line.Whole("the beats of a bar", 1, 16); break;
                case "up": section.Up = line.Whole("the semitones", -12, 12); break;
                case "force": section.Force = line.Number("the force", 0.1, 2); break;
                case "like":
                    string model = line.Word("the other section's name");
                    section.Follow(earlier.LastOrDefault(it => it.Name == model) ?? throw line.Wrong($"there is no section \"{model}\" above"));
                    break;
                default: throw line.Wrong("a section's settings are tempo, beats, up, force and like");
            }
        return section;
    }

    private void Follow(Section model)
    {
        inherited.AddRange(model.Parts);
        foreach ((string track, double level) in model.levels)
            levels[track] = level;
    }

    public void SetLevel(string track, double level) => levels[track] = level;

    /// <summary>How hard a track is played; instruments answer with the power of 1.4.</summary>
    public double ForceOf(string track) => Force * Math.Pow(10, levels.GetValueOrDefault(track) / 20 / Voice.Touch);

    /// <summary>Takes a line of its own, which pushes out what the section had from its model.</summary>
    public void Add(Part part)
    {
        inherited.RemoveAll(part.Replaces);
        own.Add(part);
    }

    /// <summary>Lets the last line go on for some bars; false when there is none.</summary>
    /// <param name="read">Reads the bars of a line of that kind.</param>
    public bool GoOn(Func<string, List<string[]>> read)
    {
        if (own.Count == 0)
            return false;
        own[^1] = own[^1] with { Bars = [.. own[^1].Bars, .. read(own[^1].Verb)] };
        return true;
    }

    /// <summary>Takes away all lines of a track, or all of a kind; false when there are none.</summary>
    public bool Silence(string name)
    {
        bool IsMeant(Part part) => part.Track == name || part.Verb == name;
        return inherited.RemoveAll(IsMeant) + own.RemoveAll(IsMeant) > 0;
    }
}
