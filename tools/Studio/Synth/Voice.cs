/*
 * Renders one tone into a buffer of its own, layer upon layer. For each layer an oscillator fills
 * a block of 32 samples, the vowel and the filter shape it, and the amplitude envelope scales it
 * sample by sample into the shared buffer. Pitch, vowel and cutoff change only once a block, the
 * envelopes with each sample. Chance comes only from seed and turn, so equal arguments give an
 * equal sound, which Player needs to reuse what it has played.
 */
namespace Lumora.Studio;

/// <summary>Plays one tone of an instrument.</summary>
public static class Voice
{
    /// <summary>A tone is as loud as its force to this power.</summary>
    public const double Touch = 1.4;

    private const double Silence = 0.0002;

    /// <summary>How far vibratos differ from tone to tone in their speed and depth.</summary>
    private const double RateSpread = 0.05, DepthSpread = 0.25;

    /// <param name="turn">Tells apart tones that are otherwise the same: the noise is another, and the vowel.</param>
    /// <param name="seed">Tells apart players of the same instrument.</param>
    /// <param name="held">Seconds until the key is let go.</param>
    public static Stereo Play(Instrument instrument, Tone tone, int turn, int seed, double held, (double At, double Pitch)[] glides)
    {
        // An envelope falls to 1 % in one release and to 0.01 % in two, which is below Silence, so
        // a full tone has room to die away. A key let go before the attack is over still counts
        // for the whole attack.
        double longest = instrument.Layers.Max(it => it.After + Math.Max(held, it.Amp.Attack) + 2 * it.Amp.Release + 0.01);
        Stereo sound = new((int)(longest * Stereo.Rate));
        int end = 0;
        // One sway for all layers, so that they waver together.
        Random mood = new(seed + turn);
        (double, double) sway = (1 + RateSpread * (2 * mood.NextDouble() - 1), 1 + DepthSpread * (2 * mood.NextDouble() - 1));
        // Each layer has its own generator, so what one draws doesn't change the noise of the
        // next.
        for (int i = 0; i < instrument.Layers.Count; i++)
            end = Math.Max(end, Play(instrument.Layers[i], instrument.Channel.Mouth, tone, turn, held, glides, sway, new Random(seed + turn * 31 + i), sound));
        // A copy is made only when it saves more than half of the buffer; otherwise the silent end
        // stays.
        return end < sound.Length / 2 ? sound.Part(0, end) : sound;
    }

    /// <summary>Returns the sample after the last one that can be heard.</summary>
    private static int Play(
        Layer layer, double size, Tone tone, int turn, double held, (double At, double Pitch)[] glides, (double Rate, double Depth) sway, Random random,
        Stereo into)
    {
        Oscillator oscillator = Oscillator.For(layer, Hertz(layer, tone.Pitch), tone.Velocity, random);
        EnvelopeRun amp = new(layer.Amp), sweep = new(layer.SweepShape);
        Filter leftFilter = default, rightFilter = default;
        VowelFilter? mouth = layer.Vowels.Length > 0 ? new VowelFilter(size) : null;
        Span<float> left = stackalloc float[Oscillator.Block], right = stackalloc float[Oscillator.Block];

        int begin = (int)Math.Round(layer.After * Stereo.Rate);
        // Counted from the layer's own start, so a layer that comes in late is held just as long.
        int heldSamples = (int)(held * Stereo.Rate);
        // Force 0.5 gives 0.38 of the level.
        float loud = (float)(layer.Level * Math.Pow(tone.Velocity, Touch));
        // The mouth's resonances are multiplied by size, so dividing the pitch by it compares the
        // two on the unscaled table.
        if (mouth is not null)
            loud *= (float)VowelFilter.Evenness(layer.Vowels[turn % layer.Vowels.Length], Hertz(layer, tone.Pitch) / size);
        double pitch = tone.Pitch;
        int nextGlide = 0;
        for (int at = 0; begin + at + Oscillator.Block <= into.Length; at += Oscillator.Block)
        {
            double time = at / (double)Stereo.Rate;
            // Moves on by one glide a block at most, and expects them in order of time.
            if (nextGlide < glides.Length && time >= glides[nextGlide].At)
                nextGlide++;
            double target = nextGlide > 0 ? glides[nextGlide - 1].Pitch : tone.Pitch;
            // Slides rather than jumps: each block goes 2.5 % of the way, so about 1 % is left
            // after 182 blocks, or 0.12 seconds.
            pitch += (target - pitch) * 0.025;

            // Starts Bend semitones off and has 1 % of that left after BendTime.
            double moved = pitch + layer.Bend * Math.Exp(-4.6 * time / layer.BendTime);
            // Vibrato waits for its delay, then grows to its full depth over a quarter of a
            // second.
            if (layer.VibratoDepth > 0)
                moved += sway.Depth * layer.VibratoDepth * Math.Clamp((time - layer.VibratoDelay) / 0.25, 0,
                    1) * WaveTable.SineAt(time * sway.Rate * layer.VibratoRate);
            oscillator.Fill(left, right, Hertz(layer, moved));

            if (mouth is not null)
            {
                char vowel = layer.Vowels[turn % layer.Vowels.Length];
                // The vowel of the turn before; adding the length keeps the index from going
                // negative, so turn 0 comes from the last vowel.
                char before = layer.Vowels[(turn + layer.Vowels.Length - 1) % layer.Vowels.Length];
                // Begins 40 % of the way from the old vowel and arrives after 0.054 seconds.
                mouth.Shape(before, vowel, Math.Min(1, 0.4 + time / 0.09));
                mouth.Run(left, right, oscillator.IsMono);
            }
            if (layer.Filter != FilterKind.None)
            {
                // Sweep counts in octaves and opens to 40 % at force 0 and fully at 1. Follow 1
                // moves the cutoff along with the pitch, from 60 on. It uses pitch, not moved, so
                // bend and vibrato leave the cutoff alone.
                double cutoff = layer.Cutoff * Math.Pow(2, layer.Sweep * sweep.Level * (0.4 + 0.6 * tone.Velocity) + layer.Follow * (pitch - 60) / 12);
                leftFilter.Set(cutoff, layer.Resonance);
                rightFilter.Set(cutoff, layer.Resonance);
                Run(layer.Filter, ref leftFilter, left);
                // Equal sides need only one filter run; the right filter then stays unused for the
                // whole tone.
                if (oscillator.IsMono)
                    left.CopyTo(right);
                else
                    Run(layer.Filter, ref rightFilter, right);
            }

            Span<float> toLeft = into.Left.AsSpan(begin + at, Oscillator.Block), toRight = into.Right.AsSpan(begin + at, Oscillator.Block);
            for (int i = 0; i < Oscillator.Block; i++)
            {
                bool isHeld = at + i < heldSamples;
                float gain = (float)amp.Next(isHeld) * loud;
                // Only steps the sweep on; its level is read when the next block sets the cutoff.
                sweep.Next(isHeld);
                toLeft[i] += left[i] * gain;
                toRight[i] += right[i] * gain;
            }
            // The attack also starts below Silence, so the layer may end only once that time is
            // over. A tone that decays to nothing ends here even while it is held.
            if (amp.Level < Silence && time > layer.Amp.Attack)
                return begin + at + Oscillator.Block;
        }
        return into.Length;
    }

    /// <summary>
    /// A layer with its own Hertz sounds at it for pitch 60 and ignores Ratio; the others take 440
    /// Hz at pitch 69, so 81 gives 880 times Ratio.
    /// </summary>
    private static double Hertz(Layer layer, double pitch) =>
        layer.Hertz > 0 ? layer.Hertz * Math.Pow(2, (pitch - 60) / 12) : 440 * Math.Pow(2, (pitch - 69) / 12) * layer.Ratio;

    /// <summary>
    /// The filter is a struct passed by reference: a copy would lose its memory between blocks and
    /// click at each border.
    /// </summary>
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
            // Leaves the band filter, as the caller has already passed over None.
            default:
                foreach (ref float value in sound)
                    value = filter.Band(value);
                break;
        }
    }
}
