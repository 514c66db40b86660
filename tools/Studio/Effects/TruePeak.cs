namespace Lumora.Studio;

/// <summary>How high a sound really swings: between two samples the wave passes above both.</summary>
public static class TruePeak
{
    private const int Steps = 4, Reach = 6;

    /// <summary>Where both neighbours are lower, nothing between them gets near the ceiling.</summary>
    private const float Low = 0.5f;

    private static readonly float[][] Between = [.. Enumerable.Range(1, Steps - 1).Select(static step => Weights(step / (double)Steps))];

    public static float Of(Stereo sound)
    {
        float highest = sound.Peak();
        for (int i = 0; i < sound.Length; i++)
            highest = Math.Max(highest, At(sound, i));
        return highest;
    }

    /// <summary>From this sample to just before the next one, on the louder side.</summary>
    public static float At(Stereo sound, int sample) => Math.Max(At(sound.Left, sample), At(sound.Right, sample));

    private static float At(float[] side, int sample)
    {
        float highest = Math.Abs(side[sample]);
        if (sample < Reach || sample + Reach >= side.Length || highest < Low && Math.Abs(side[sample + 1]) < Low)
            return highest;
        ReadOnlySpan<float> around = side.AsSpan(sample - Reach + 1, 2 * Reach);
        foreach (float[] weights in Between)
        {
            float value = 0;
            for (int i = 0; i < weights.Length; i++)
                value += weights[i] * around[i];
            highest = Math.Max(highest, Math.Abs(value));
        }
        return highest;
    }

    /// <summary>A sine's cardinal, faded out towards its ends.</summary>
    private static float[] Weights(double place)
    {
        float[] weights = new float[2 * Reach];
        for (int i = 0; i < weights.Length; i++)
        {
            double distance = i - (Reach - 1) - place, fade = Math.Cos(Math.PI * distance / (2 * Reach));
            weights[i] = (float)(Math.Sin(Math.PI * distance) / (Math.PI * distance) * fade * fade);
        }
        return weights;
    }
}
