namespace Lumora.Studio;

/// <summary>The last step of every sound: held together, as loud as all others of its kind, never over the top.</summary>
public static class Master
{
    /// <summary>In LUFS.</summary>
    public const double SongLoudness = -13, MenuLoudness = -17;

    private const double PreviewSeconds = 18.5;
    private const int PreviewBars = 4;
    private const double FadeSeconds = 2.5;

    /// <summary>Packing lets a sound swing a good decibel higher, and what is heard ends at -1 dB.</summary>
    public static readonly float Ceiling = Stereo.FromDecibels(-2.5);

    private const int LookAhead = Stereo.Rate / 500;

    public static Stereo Song(Song song) => Finish(song, Mixer.Mix(song));

    public static Stereo Finish(Song song, Stereo mix)
    {
        if (song.IsLoop)
            return FinishLoop(mix, MenuLoudness);
        Finish(mix, SongLoudness);
        Fade(mix, 0, FadeSeconds);
        return mix;
    }

    public static Stereo Effect(SoundReader.Sound sound)
    {
        Stereo mix = Mixer.Mix(sound.Song);
        Finish(mix, sound.Loudness);
        Fade(mix, 0, 0.04);
        return mix;
    }

    /// <summary>The song's best moment: whole phrases, as it repeats, and no louder than the menus.</summary>
    public static Stereo Preview(Song song, Stereo mix)
    {
        double start = song.Timeline.SecondAt(song.PreviewBeat);
        double[] ends = [.. song.Timeline.Bars.Select(it => it.Second).Where(it => it > start && it <= start + PreviewSeconds)];
        double end = ends[Math.Max(0, ends.Length / PreviewBars * PreviewBars - 1)];
        Stereo part = mix.Part((int)(start * Stereo.Rate), (int)((end - start) * Stereo.Rate));
        part.Scale(Stereo.FromDecibels(MenuLoudness - Loudness.Of(part)));
        Fade(part, 0.05, 0.3);
        return part;
    }

    /// <summary>The same moment for so many seconds, for a movie.</summary>
    public static Stereo Clip(Song song, double seconds)
    {
        Stereo part = Song(song).Part((int)(song.Timeline.SecondAt(song.PreviewBeat) * Stereo.Rate), (int)(seconds * Stereo.Rate));
        part.Scale(Stereo.FromDecibels(MenuLoudness - Loudness.Of(part)));
        Fade(part, 0.05, 1);
        return part;
    }

    /// <param name="rise">Seconds at the start.</param>
    /// <param name="fall">Seconds at the end.</param>
    private static void Fade(Stereo sound, double rise, double fall)
    {
        for (int i = 0; i < sound.Length; i++)
        {
            double gain = Math.Min(1, Math.Min((i + 1) / (rise * Stereo.Rate + 1), (sound.Length - i) / (fall * Stereo.Rate)));
            sound.Left[i] *= (float)gain;
            sound.Right[i] *= (float)gain;
        }
    }

    /// <param name="loudness">In LUFS.</param>
    private static void Finish(Stereo sound, double loudness)
    {
        Clean(sound.Left);
        Clean(sound.Right);
        sound.Scale(Stereo.FromDecibels(loudness - Loudness.Of(sound)));
        Press(sound, loudness);
        // Pressing and limiting take some loudness away; it is given back, twice at most.
        for (int round = 0; round < 3; round++)
        {
            double missing = loudness - Loudness.Of(sound);
            if (round > 0 && Math.Abs(missing) < 0.2)
                break;
            sound.Scale(Stereo.FromDecibels(Math.Min(missing, 6)));
            Limit(sound);
        }
    }

    /// <summary>The same for a sound that begins again: its start then knows what came before.</summary>
    private static Stereo FinishLoop(Stereo sound, double loudness)
    {
        int before = Math.Min(sound.Length, Stereo.Rate);
        Stereo twice = new(before + sound.Length);
        Array.Copy(sound.Left, sound.Length - before, twice.Left, 0, before);
        Array.Copy(sound.Right, sound.Length - before, twice.Right, 0, before);
        sound.Left.CopyTo(twice.Left, before);
        sound.Right.CopyTo(twice.Right, before);
        Finish(twice, loudness);
        return twice.Part(before, sound.Length);
    }

    /// <summary>Takes away what only booms, and a little of the range in which all instruments crowd.</summary>
    private static void Clean(float[] side)
    {
        Filter rumble = default, crowd = default;
        rumble.Set(26, 0.7);
        crowd.Set(480, 0.8);
        foreach (ref float value in side.AsSpan())
        {
            value = rumble.High(value);
            value -= 0.24f * crowd.Band(value);
        }
    }

    /// <summary>Loud moments are pressed softly, two to one.</summary>
    private static void Press(Stereo sound, double loudness)
    {
        double threshold = Math.Pow(10, (loudness + 1) / 10);
        double attack = 1 - Math.Exp(-1 / (0.02 * Stereo.Rate)), release = 1 - Math.Exp(-1 / (0.18 * Stereo.Rate));
        double power = 0, gain = 1;
        for (int i = 0; i < sound.Length; i++)
        {
            double now = 0.5 * (sound.Left[i] * sound.Left[i] + sound.Right[i] * sound.Right[i]) * 2;
            power += (now > power ? attack : release) * (now - power);
            if (i % 16 == 0)
                gain = power > threshold ? Math.Pow(power / threshold, -0.25) : 1;
            sound.Left[i] *= (float)gain;
            sound.Right[i] *= (float)gain;
        }
    }

    /// <summary>Turns down just before a peak arrives, so that nothing is cut off.</summary>
    private static void Limit(Stereo sound)
    {
        float[] gains = new float[sound.Length];
        Array.Fill(gains, 1);
        for (int i = 0; i < gains.Length; i++)
        {
            float peak = TruePeak.At(sound, i);
            if (peak <= Ceiling)
                continue;
            for (int before = Math.Max(0, i - LookAhead + 1); before <= i; before++)
                gains[before] = Math.Min(gains[before], Ceiling / peak);
        }

        float release = 1 - MathF.Exp(-1 / (0.06f * Stereo.Rate));
        float held = gains[0];
        // The average of the last moments is a gain without corners, and never above what a peak allows.
        float[] recent = new float[LookAhead];
        Array.Fill(recent, held);
        double sum = (double)held * LookAhead;
        for (int i = 0; i < gains.Length; i++)
        {
            held = Math.Min(gains[i], held + release * (1 - held));
            sum += held - recent[i % LookAhead];
            recent[i % LookAhead] = held;
            float gain = (float)(sum / LookAhead);
            sound.Left[i] *= gain;
            sound.Right[i] *= gain;
        }
    }
}
