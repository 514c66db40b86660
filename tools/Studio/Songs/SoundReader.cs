/*
 * Builds a playable song for each effect directly, without sections or chords. ReadAll opens a
 * sound at each unindented line, and ReadTones adds the tones of the indented lines below it to
 * the sound begun last. At tempo 60 a beat lasts one second, so the seconds in the source serve as
 * beats unchanged. Scattered tones come from a seeded random source, so the same lines give the
 * same effect each time.
 */
namespace Lumora.Studio;

/// <summary>Reads short effects. Each becomes a song of its own, one beat a second.</summary>
public static class SoundReader
{
    /// <summary>
    /// Semitones above C, in the order A to G, because Pitch looks them up by the letter's distance
    /// from 'A'.
    /// </summary>
    private static readonly int[] Letters = [9, 11, 0, 2, 4, 5, 7];

    public sealed record Sound(string Name, Song Song, double Loudness);

    public static List<Sound> ReadAll(string file, IReadOnlyDictionary<string, Instrument> instruments)
    {
        List<Sound> all = [];
        foreach (SourceLine line in SourceLine.ReadAll(file))
        {
            if (!line.IsIndented)
            {
                if (line.Word("a word") != "sound")
                    throw line.Wrong("each effect begins with \"sound\"");
                string name = line.Word("the sound's name");
                if (all.Any(it => it.Name == name))
                    throw line.Wrong($"there already is a sound \"{name}\"");
                Song song = new(file) { Tempo = 60 };
                double seconds = line.Number("the sound's length", 0.02, 30), loudness = line.Number("the loudness", -40, -5);
                if (!line.AtEnd)
                    song.Room = line.Number("the hall's ringing time", 0.1, 10);
                line.End();
                // One bar with as many beats as the sound has seconds, so that the song's length
                // comes out as the length given.
                song.Timeline.Add(1, 60, seconds, 60);
                all.Add(new Sound(name, song, loudness));
                continue;
            }
            if (all.Count == 0)
                throw line.Wrong("this line belongs to a sound, but none has begun");
            ReadTones(all[^1].Song, line, instruments);
        }
        return all;
    }

    /// <summary>"INSTRUMENT SECOND PITCH LENGTH FORCE"; "x40" behind it scatters so many tones over the spreads given after "~".</summary>
    private static void ReadTones(Song song, SourceLine line, IReadOnlyDictionary<string, Instrument> instruments)
    {
        string name = line.Word("the instrument");
        if (!instruments.TryGetValue(name, out Instrument? instrument))
            throw line.Wrong($"there is no instrument \"{name}\"");
        // The track bears the instrument's name, so all lines of a sound that use one instrument
        // share a track.
        Track? track = song.Tracks.Find(it => it.Name == name);
        if (track is null)
            song.Tracks.Add(track = new Track(name, instrument));

        (string second, double spreadTime) = Spread(line.Word("the second"), line);
        (string chord, double spreadPitch) = Spread(line.Word("the pitch"), line);
        double length = line.Number("the length", 0.001, 30), force = line.Number("the force", 0.01, 1);
        int count = line.Marked('x') is { } times ? Count(times, line) : 1;
        line.End();

        double start = line.Number(second, "the second", 0, 30);
        // The seed depends on the tones already in the track: two lines of "x40" with one pitch
        // each get 40 and 80 and so scatter differently. Adding a line above another of the same
        // instrument changes how the lower one falls.
        Random random = new(track.Tones.Count + count);
        for (int i = 0; i < count; i++)
            foreach (string pitch in chord.Split('+'))
            {
                // Spreads only add: "0.1~0.5" starts between 0.1 and 0.6. Both numbers are drawn
                // even when a spread is 0, so giving a line one spread leaves the draws for the
                // other as they were. Each pitch of a chord is scattered by itself.
                double at = start + spreadTime * random.NextDouble(), up = spreadPitch * random.NextDouble();
                double loud = count > 1 ? force * (0.5 + 0.5 * random.NextDouble()) : force;
                track.Tones.Add(new Tone(at, length, Pitch(pitch, line) + up, loud, []) { Index = track.Tones.Count });
            }
    }

    /// <summary>
    /// The spread stands once, behind the whole word: "C4+E4~2" is the chord "C4+E4" with up to 2
    /// semitones for each tone.
    /// </summary>
    private static (string, double) Spread(string word, SourceLine line)
    {
        int mark = word.IndexOf('~');
        return mark < 0 ? (word, 0) : (word[..mark], line.Number(word[(mark + 1)..], "the spread", 0, 60));
    }

    private static int Count(string text, SourceLine line) =>
        int.TryParse(text, out int count) && count is > 0 and <= 1000 ? count : throw line.Wrong($"\"x{text}\" is no count");

    /// <summary>"C4", "F#5", "Bb3".</summary>
    private static int Pitch(string text, SourceLine line)
    {
        if (text.Length < 2 || text[0] is < 'A' or > 'G' || text[^1] is < '0' or > '9')
            throw line.Wrong($"\"{text}\" is no pitch like C4, F#5 or Bb3");
        int shift = text[1..^1] switch { "" => 0, "#" => 1, "b" => -1, _ => throw line.Wrong($"\"{text}\" is no pitch like C4, F#5 or Bb3") };
        // "C4" is 12 * 5 + 0 = 60, "F#5" 12 * 6 + 5 + 1 = 78. The octave goes with the letter
        // before the shift, so "Cb4" is 59, just below "C4".
        return 12 * (text[^1] - '0' + 1) + Letters[text[0] - 'A'] + shift;
    }
}
