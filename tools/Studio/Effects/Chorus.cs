/*
 * Blends into each side, in place, a copy of itself from a delay line whose length two slow sines
 * sway, with the phases set apart.
 */
namespace Lumora.Studio;

/// <summary>Two copies that drift in time, one for each side.</summary>
public static class Chorus
{
    public static void Apply(Stereo sound, double amount)
    {
        Apply(sound.Left, amount, 0);
        Apply(sound.Right, amount, 0.31);
    }

    private static void Apply(float[] side, double amount, double phase)
    {
        DriftingDelay copy = new(time =>
            Stereo.Rate * (0.011 + 0.0024 * WaveTable.SineAt(phase + time * 0.63) + 0.0009 * WaveTable.SineAt(phase + time * 1.71)));
        float wet = (float)amount * 0.7f;
        foreach (ref float value in side.AsSpan())
        {
            // Read comes first, since Write moves the line on to the next sample.
            float late = copy.Read();
            copy.Write(value);
            // At amount 1, wet is 0.7 and the dry share 0.79.
            value = value * (1 - 0.3f * wet) + wet * late;
        }
    }
}
