namespace Kiln;

/// <summary>
/// Keeps many sounds at once from overdriving the device: a loud block is turned down as a whole and the level comes
/// back slowly, so that the sound stays clean. What is not too loud passes unchanged.
/// </summary>
internal struct Limiter()
{
    private const float Ceiling = 0.96f;
    private const int AttackFrames = 48;
    private const float ReleaseFrames = 0.15f * Mixer.Rate;

    private float gain = 1f;

    public void Apply(Span<float> samples)
    {
        float peak = 0f;
        foreach (float sample in samples)
            peak = MathF.Max(peak, MathF.Abs(sample));
        float wanted = peak > Ceiling ? Ceiling / peak : 1f;
        if (wanted == 1f && gain == 1f)
            return;

        int frames = samples.Length / 2;
        float from = gain;
        bool isLouder = wanted < from;
        int glide = isLouder ? Math.Min(AttackFrames, frames) : frames;
        gain = isLouder ? wanted : Math.Min(wanted, from + frames / ReleaseFrames);
        float step = (gain - from) / glide;
        for (int i = 0; i < samples.Length; i += 2)
        {
            float now = i / 2 < glide ? from + step * (i / 2) : gain;
            samples[i] = Bend(samples[i] * now);
            samples[i + 1] = Bend(samples[i + 1] * now);
        }
    }

    /// <summary>Rounds off the few peaks that come before the level is down.</summary>
    private static float Bend(float sample)
    {
        float over = MathF.Abs(sample) - Ceiling;
        return over <= 0f ? sample : MathF.CopySign(Ceiling + (1f - Ceiling) * over / (over + 1f - Ceiling), sample);
    }
}
