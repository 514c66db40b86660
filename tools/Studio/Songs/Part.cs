namespace Lumora.Studio;

/// <summary>One line of a section: what a track plays, or which of its tones become notes.</summary>
/// <param name="Verb">How the steps are read: "chords", "melody", "figure", "beat", or a difficulty.</param>
/// <param name="At">The only bars it holds for, from here on; null when it runs through the section again and again.</param>
/// <param name="Bars">The steps of each bar.</param>
public sealed record Part(string Verb, string Track, int? At, IReadOnlyList<string[]> Bars, SourceLine Line)
{
    public static readonly string[] Difficulties = ["easy", "normal", "hard"];

    public bool IsChart => Array.IndexOf(Difficulties, Verb) >= 0;

    public bool Replaces(Part older) => At is null && (IsChart ? older.Verb == Verb : !older.IsChart && older.Track == Track);

    /// <summary>The steps of the section's bar, from the last line that has something to say about it.</summary>
    public static (Part Part, string[] Steps)? For(IEnumerable<Part> parts, int bar, int barsInSection)
    {
        (Part, string[])? found = null;
        bool isPlaced = false;
        foreach (Part part in parts)
        {
            if (part.At is not { } at)
            {
                if (!isPlaced)
                    found = (part, part.Bars[bar % part.Bars.Count]);
                continue;
            }
            int inPart = bar - (at > 0 ? at - 1 : barsInSection + at);
            if (inPart < 0 || inPart >= part.Bars.Count)
                continue;
            found = (part, part.Bars[inPart]);
            isPlaced = true;
        }
        return found;
    }
}
