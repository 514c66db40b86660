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

    public List<Part> Parts { get; } = [];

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
                    section.Parts.AddRange((earlier.LastOrDefault(it => it.Name == model) ?? throw line.Wrong($"there is no section \"{model}\" above")).Parts);
                    break;
                default: throw line.Wrong("a section's settings are tempo, beats, up, force and like");
            }
        return section;
    }

    /// <summary>Takes a line of its own, which pushes out what the section had from its model.</summary>
    public void Add(Part part, int inherited)
    {
        for (int i = Math.Min(inherited, Parts.Count) - 1; i >= 0; i--)
            if (part.Replaces(Parts[i]))
                Parts.RemoveAt(i);
        Parts.Add(part);
    }
}
