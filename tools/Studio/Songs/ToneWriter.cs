/*
 * Reads a track's steps one by one and appends tones to it, or changes the last ones when a step
 * holds or glides. One writer serves one track and carries what sounds, the last voicing and the
 * held chord from bar to bar, so bars have to be written in order, with Rest for those that have
 * no steps. Write sends each step to Rest, Hold, Glide or Start, after Degree or Figure has found
 * the pitches. BeginSection resets only the count, so a tone can be held across the border of two
 * sections.
 */
namespace Lumora.Studio;

/// <summary>Turns the written steps of one track into tones, bar after bar.</summary>
public sealed class ToneWriter(Track track, Func<double, double> swing)
{
    /// <summary>
    /// In beats. Neither a rest nor the next hit cuts a drum short, since both only empty the list
    /// of sounding tones; a "-" sets its end to that of the step.
    /// </summary>
    private const double DrumLength = 8;

    /// <summary>
    /// Places in track.Tones, since tones are immutable and get replaced there. The list must not
    /// be reordered or shortened while the writer is in use.
    /// </summary>
    private readonly List<int> sounding = [];
    private int[] voicing = [];

    /// <summary>The chord that sounds as a whole, and changes when the harmony does.</summary>
    private (Chord, int Key)? held;
    /// <summary>
    /// Goes up once per attack: all tones of a chord share an index, and holds and glides don't
    /// count.
    /// </summary>
    private int count;

    public void Write(Part part, string[] steps, Bar bar, Func<double, Chord> chordAt, double force)
    {
        double length = bar.Beats / steps.Length;
        for (int i = 0; i < steps.Length; i++)
        {
            double beat = bar.Beat + i * length;
            string step = steps[i];
            double accent = i == 0 ? 1 : beat == Math.Floor(beat) ? 0.96 : 0.9;
            // The chord or key under a held "*" has changed, so the hold becomes a new attack,
            // voiced from the one before. Other steps, even "*'", are simply prolonged.
            if (step == "-" && held is not null && held != (chordAt(beat), bar.Key))
                step = "*";
            if (step == ".")
                Rest();
            else if (step == "-")
                Hold(beat + length);
            else if (part.Verb == "beat")
                Start(beat, DrumLength, [60], force * DrumForce(step, part.Line));
            else
            {
                // Marks come off in a fixed order, "!" from the end, then "~", then ">" from the
                // front, so a step with both is written "~>3".
                bool isLoud = step[^1] == '!';
                if (isLoud)
                    step = step[..^1];
                bool isGlide = step.Length > 1 && step[0] == '~';
                if (isGlide)
                    step = step[1..];
                // Syncopated hands play the next chord before it is there.
                bool isAhead = part.Verb == "figure" && step.Length > 1 && step[0] == '>';
                if (isAhead)
                    step = step[1..];
                double chordBeat = isAhead ? beat + length : beat;
                // Octave 4 leaves the key as it is, 3 puts it 12 semitones lower.
                int key = bar.Key + 12 * (track.Instrument.Channel.Octave - 4);
                int[] pitches = [.. step.Split('+')
                    .SelectMany(it => part.Verb == "melody" ? [key + Degree(it, part.Line)] : Figure(it, key, chordAt(chordBeat), part.Line))];
                if (isGlide)
                    Glide(beat, length, pitches[0], part.Line);
                else
                    Start(beat, length, pitches, force * (isLoud ? 1 : 0.82 * accent));
                // Remembers the chord that was really struck. After ">*" that is the next step's
                // chord, so a "-" there doesn't strike it again.
                held = step == "*" ? (chordAt(chordBeat), bar.Key) : null;
            }
        }
    }

    /// <summary>Singers begin their words anew, so that a hook returns as it was.</summary>
    public void BeginSection() => count = 0;

    /// <summary>Nothing is written for this bar: what sounds, ends.</summary>
    public void Rest()
    {
        // No tone needs shortening, as each already ends with its last step. With the list empty,
        // a later "-" does nothing and a glide is an error.
        sounding.Clear();
        held = null;
    }

    private void Start(double beat, double length, int[] pitches, double velocity)
    {
        sounding.Clear();
        double start = swing(beat);
        for (int i = 0; i < pitches.Length; i++)
        {
            sounding.Add(track.Tones.Count);
            // Both ends go through the swing, so that neighbouring steps still meet.
            track.Tones.Add(new Tone(start, swing(beat + length) - start, pitches[i], velocity, [])
            {
                Index = count,
                Written = beat,
                Late = i * track.Instrument.Channel.Strum,
            });
        }
        count++;
    }

    private void Hold(double end)
    {
        // The length is measured anew from the tone's start, not added to, because swung steps are
        // not equally long.
        foreach (int i in sounding)
            track.Tones[i] = track.Tones[i] with { Length = swing(end) - track.Tones[i].Beat };
    }

    private void Glide(double beat, double length, int pitch, SourceLine line)
    {
        if (sounding.Count == 0)
            throw line.Wrong("a glide (~) needs a tone before it");
        Tone tone = track.Tones[sounding[0]];
        // Only the first sounding tone slides, while Hold prolongs them all. The tone keeps its
        // velocity, so "!" has no effect on a glide.
        track.Tones[sounding[0]] = tone with { Glides = [.. tone.Glides, new Glide(swing(beat), pitch)] };
        Hold(beat + length);
    }

    private static double DrumForce(string step, SourceLine line) => step switch
    {
        "X" => 1,
        "x" => 0.8,
        "o" => 0.5,
        _ => throw line.Wrong($"\"{step}\" is no beat: X loud, x, o soft, . none"),
    };

    /// <summary>Semitones above the key's first degree: "5", "#4", "2'" an octave higher, "6," an octave lower.</summary>
    private static int Degree(string step, SourceLine line)
    {
        // "#4'" gives 1 + 12 + 5 = 18, "6," gives -12 + 9 = -3. Both loops leave one character to
        // be read as the degree.
        int pitch = 0;
        string rest = step;
        for (; rest.Length > 1 && rest[0] is '#' or 'b'; rest = rest[1..])
            pitch += rest[0] == '#' ? 1 : -1;
        for (; rest.Length > 1 && rest[^1] is '\'' or ','; rest = rest[..^1])
            pitch += rest[^1] == '\'' ? 12 : -12;
        return rest.Length == 1 && rest[0] is >= '1' and <= '7' ? pitch + Chord.Scale[rest[0] - '1'] : throw line.Wrong($"\"{step}\" is no degree from 1 to 7");
    }

    /// <summary>Tones of the chord: a number counts from its root, a letter from the lowest tone of the voicing, "*" is all of it.</summary>
    private int[] Figure(string step, int key, Chord chord, SourceLine line)
    {
        int shift = 0;
        string rest = step;
        for (; rest.Length > 1 && rest[^1] is '\'' or ','; rest = rest[..^1])
            shift += rest[^1] == '\'' ? 12 : -12;
        if (int.TryParse(rest, out int number) && number is >= 1 and <= 15)
        {
            // Steps 1, 8 and 15 follow the bass, so "V/7" puts its seventh degree there. Roots
            // above 7 drop an octave to stay near the key: with key 60, "1" on "vi" is 60 - 3 =
            // 57.
            int root = number is 1 or 8 or 15 ? chord.Bass : chord.Root;
            return [key + shift + (root > 7 ? root - 12 : root) + chord.Step(number)];
        }
        if (rest.Length != 1 || rest[0] != '*' && rest[0] is < 'a' or > 'h')
            throw line.Wrong($"\"{step}\" is no step of a figure: 1 to 15, a to h, or *");
        voicing = Voice(chord, key);
        if (rest[0] == '*')
            return [.. voicing.Select(it => it + shift)];
        int index = rest[0] - 'a';
        // Letters past the last tone go on an octave higher: with three tones, "d" is the first
        // plus 12 and "h" the second plus 24.
        return [voicing[index % voicing.Length] + 12 * (index / voicing.Length) + shift];
    }

    /// <summary>The chord's tones close together, moved as little as possible from the chord before. From four tones on the bass alone has the root.</summary>
    private int[] Voice(Chord chord, int key)
    {
        // With key 60, home is 64 and a first "I" becomes 60, 64, 67; "IV" after it becomes 60,
        // 65, 69, not 65, 69, 72.
        int home = key + 4;
        double from = voicing.Length > 0 ? voicing.Average() : home;
        int[] best = [];
        double bestCost = double.MaxValue;
        int[] classes = [.. chord.Tones.Skip(chord.Tones.Count > 3 ? 1 : 0).Select(it => (chord.Root + it) % 12).Distinct()];
        // The 15 candidates cover all twelve pitch classes, so some chord tone is always met as
        // the lowest.
        for (int lowest = home - 10; lowest <= home + 4; lowest++)
        {
            // Puts each class at the lowest tone or up to 11 above it. The second remainder is
            // needed because % keeps the sign: 60 + 0 - 62 = -2 becomes 10, hence 72.
            int[] tones = [.. classes.Select(it => lowest + (((key + it - lowest) % 12) + 12) % 12).Order()];
            // The pull towards home weighs less than the move itself. The same chord asked for
            // again therefore stays put, and "a", "b", "c" in a row pick from one voicing.
            double cost = Math.Abs(tones.Average() - from) + 0.6 * Math.Abs(tones.Average() - home);
            if (tones[0] == lowest && cost < bestCost)
                (best, bestCost) = (tones, cost);
        }
        return best;
    }
}
