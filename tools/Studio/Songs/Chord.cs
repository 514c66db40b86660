namespace Lumora.Studio;

/// <summary>A chord by its degree in the key: "IV", "vi7", "Isus4", "V/7", "bVII".</summary>
/// <param name="Root">Semitones above the key's first degree.</param>
/// <param name="Bass">The same for the lowest tone.</param>
/// <param name="Tones">Semitones above the root, from 0 upwards.</param>
public sealed record Chord(int Root, int Bass, IReadOnlyList<int> Tones)
{
    public static readonly int[] Scale = [0, 2, 4, 5, 7, 9, 11];

    private static readonly string[] Degrees = ["i", "ii", "iii", "iv", "v", "vi", "vii"];

    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        ["7"] = [10], ["maj7"] = [11], ["6"] = [9], ["add9"] = [14], ["9"] = [10, 14], ["maj9"] = [11, 14], [""] = [],
    };

    public static Chord Read(string text, SourceLine line)
    {
        string rest = text;
        int shift = 0;
        for (; rest.Length > 0 && rest[0] is 'b' or '#'; rest = rest[1..])
            shift += rest[0] == 'b' ? -1 : 1;
        int letters = rest.TakeWhile(it => "ivIV".Contains(it)).Count();
        int degree = Array.IndexOf(Degrees, rest[..letters].ToLowerInvariant());
        if (degree < 0)
            throw line.Wrong($"\"{text}\" is no chord: it should begin with a degree from I to VII");
        bool isMajor = char.IsUpper(rest[0]);
        rest = rest[letters..];

        int root = Scale[degree] + shift;
        int bass = root;
        int slash = rest.IndexOf('/');
        if (slash >= 0)
        {
            if (slash + 2 != rest.Length || rest[^1] is < '1' or > '7')
                throw line.Wrong($"\"{text}\": the bass after \"/\" should be a degree from 1 to 7");
            bass = Scale[rest[^1] - '1'];
            rest = rest[..slash];
        }

        int[] triad = [0, isMajor ? 4 : 3, 7];
        foreach ((string word, int[] tones) in new (string, int[])[] { ("sus4", [0, 5, 7]), ("sus2", [0, 2, 7]), ("dim", [0, 3, 6]), ("aug", [0, 4, 8]) })
            if (rest.Contains(word))
            {
                triad = tones;
                rest = rest.Replace(word, "");
            }
        return Kinds.TryGetValue(rest, out int[]? more)
            ? new Chord(root, bass, [.. triad, .. more]) : throw line.Wrong($"\"{text}\": there is no chord \"{rest}\"");
    }

    /// <summary>Semitones above the root for a step counted from the root: 1 the root, 3 the third, 5 the fifth, 8 the octave; others lie in the key.</summary>
    public int Step(int step)
    {
        int octave = (step - 1) / 7, inOctave = (step - 1) % 7 + 1;
        int own = inOctave switch
        {
            1 => 0,
            3 => Tones[1],
            5 => Tones[2],
            7 => Tones.FirstOrDefault(it => it is 9 or 10 or 11, -1),
            _ => -1,
        };
        return 12 * octave + (own >= 0 ? own : InKey(inOctave));
    }

    private int InKey(int step)
    {
        int wanted = Scale[step - 1];
        // The nearest tone of the key to the major scale's distance.
        foreach (int shift in (int[])[0, -1, 1])
            if (Scale.Contains(((Root + wanted + shift) % 12 + 12) % 12))
                return wanted + shift;
        return wanted;
    }
}
