namespace Lumora.Studio;

/// <summary>Plays all tones of one track. Like a sampler it remembers what it has played: the same tone again costs nothing.</summary>
public sealed class Player(Track track, Func<double, double> seconds)
{
    /// <summary>The same tone comes in so many shades, by turns, lest it sound like a machine.</summary>
    private const int Shades = 2;

    private readonly record struct Shade(double Pitch, double Velocity, int Held, int Turn);

    private readonly Dictionary<Shade, Stereo> played = [];
    private readonly Instrument instrument = track.Instrument;

    // Two guitars that play the same must not be the same guitar.
    private readonly int seed = track.Name.Sum(it => it) * 1009;

    // Singers need as many shades as they have vowels.
    private readonly int shades = track.Instrument.Layers.Max(it => Math.Max(it.Vowels.Length, Shades));

    public void Play(Stereo into)
    {
        foreach (Tone tone in track.Tones)
        {
            double start = seconds(tone.Beat) + tone.Late;
            double held = Math.Max(0.02, seconds(tone.Beat + tone.Length * instrument.Channel.Gate) - start);
            int turn = tone.Index % shades;
            // Hundredths of a second are enough to tell lengths apart.
            Shade shade = new(tone.Pitch, tone.Velocity, (int)Math.Round(held * 100), turn);
            if (tone.Glides.Count > 0 || !played.TryGetValue(shade, out Stereo? sound))
            {
                (double At, double Pitch)[] glides = [.. tone.Glides.Select(it => (seconds(it.Beat) - start, it.Pitch))];
                sound = Voice.Play(instrument, tone, turn, seed, held, glides);
                if (glides.Length == 0)
                    played[shade] = sound;
            }
            into.Add(sound, 1, (int)Math.Round(start * Stereo.Rate));
        }
    }
}
