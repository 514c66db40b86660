namespace Lumora.Studio;

/// <summary>Plays one tone of an instrument into a track's sound.</summary>
public static class Voice
{
    private const double Silence = 0.0002;

    /// <param name="seconds">The second of a beat.</param>
    public static void Play(Instrument instrument, Tone tone, Func<double, double> seconds, Stereo into)
    {
        double start = seconds(tone.Beat) + tone.Late;
        double held = Math.Max(0.02, (seconds(tone.Beat + tone.Length * instrument.Channel.Gate) - start));
        (double At, double Pitch)[] glides = [.. tone.Glides.Select(it => (seconds(it.Beat) - start, it.Pitch))];
        for (int i = 0; i < instrument.Layers.Count; i++)
        {
            Random random = new(tone.Index * 31 + i);
            Play(instrument.Layers[i], tone, start + instrument.Layers[i].After, held, glides, random, into);
        }
    }

    private static void Play(Layer layer, Tone tone, double start, double held, (double At, double Pitch)[] glides, Random random, Stereo into)
    {
        Oscillator oscillator = Oscillator.For(layer, Hertz(layer, tone.Pitch), tone.Velocity, random);
        EnvelopeRun amp = new(layer.Amp), sweep = new(layer.SweepShape);
        Filter leftFilter = default, rightFilter = default;
        VowelFilter? mouth = layer.Vowels.Length > 0 ? new VowelFilter() : null;
        Span<float> left = stackalloc float[Oscillator.Block], right = stackalloc float[Oscillator.Block];

        int begin = (int)Math.Round(start * Stereo.Rate);
        int heldSamples = (int)(held * Stereo.Rate);
        float loud = (float)(layer.Level * Math.Pow(tone.Velocity, 1.4));
        double pitch = tone.Pitch;
        int nextGlide = 0;
        for (int at = 0; begin + at < into.Length; at += Oscillator.Block)
        {
            double time = at / (double)Stereo.Rate;
            if (nextGlide < glides.Length && time >= glides[nextGlide].At)
                nextGlide++;
            double target = nextGlide > 0 ? glides[nextGlide - 1].Pitch : tone.Pitch;
            pitch += (target - pitch) * 0.025;

            double moved = pitch + layer.Bend * Math.Exp(-4.6 * time / layer.BendTime);
            if (layer.VibratoDepth > 0)
                moved += layer.VibratoDepth * Math.Clamp((time - layer.VibratoDelay) / 0.25, 0, 1) * WaveTable.SineAt(time * layer.VibratoRate);
            oscillator.Fill(left, right, Hertz(layer, moved));

            if (mouth is not null)
            {
                char vowel = layer.Vowels[tone.Index % layer.Vowels.Length];
                char before = layer.Vowels[(tone.Index + layer.Vowels.Length - 1) % layer.Vowels.Length];
                mouth.Shape(before, vowel, Math.Min(1, 0.4 + time / 0.09));
                mouth.Run(left, right);
            }
            if (layer.Filter != FilterKind.None)
            {
                double cutoff = layer.Cutoff * Math.Pow(2, layer.Sweep * sweep.Level * (0.4 + 0.6 * tone.Velocity) + layer.Follow * (pitch - 60) / 12);
                leftFilter.Set(cutoff, layer.Resonance);
                rightFilter.Set(cutoff, layer.Resonance);
                Run(layer.Filter, ref leftFilter, left);
                Run(layer.Filter, ref rightFilter, right);
            }

            for (int i = 0; i < Oscillator.Block; i++)
            {
                bool isHeld = at + i < heldSamples;
                float gain = (float)amp.Next(isHeld) * loud;
                sweep.Next(isHeld);
                int to = begin + at + i;
                if ((uint)to < (uint)into.Length)
                {
                    into.Left[to] += left[i] * gain;
                    into.Right[to] += right[i] * gain;
                }
            }
            if (amp.Level < Silence && time > layer.Amp.Attack)
                return;
        }
    }

    private static double Hertz(Layer layer, double pitch) =>
        layer.Hertz > 0 ? layer.Hertz * Math.Pow(2, (pitch - 60) / 12) : 440 * Math.Pow(2, (pitch - 69) / 12) * layer.Ratio;

    private static void Run(FilterKind kind, ref Filter filter, Span<float> sound)
    {
        switch (kind)
        {
            case FilterKind.Low:
                foreach (ref float value in sound)
                    value = filter.Low(value);
                break;
            case FilterKind.High:
                foreach (ref float value in sound)
                    value = filter.High(value);
                break;
            default:
                foreach (ref float value in sound)
                    value = filter.Band(value);
                break;
        }
    }
}
