/*
 * Holds the two sample arrays that the synth renders into and mixes with. Add is the way sounds
 * are joined: it clips the other sound to this one's bounds, then sums each side with vector
 * instructions.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Lumora.Studio;

/// <summary>Two channels of sound at <see cref="Rate"/> samples a second.</summary>
public sealed class Stereo(int length)
{
    public const int Rate = 48000;

    public float[] Left { get; } = new float[length];
    public float[] Right { get; } = new float[length];
    public int Length => Left.Length;

    public void Clear()
    {
        Array.Clear(Left);
        Array.Clear(Right);
    }

    /// <summary>Mixes another sound in, from the sample <paramref name="at"/> on; what lies outside is dropped.</summary>
    public void Add(Stereo other, float gain = 1, int at = 0)
    {
        // With at = -10, 100 samples into 50 skip their first 10 and fill all 50 from sample 0. A
        // sound that lies wholly outside gives a count of 0 or less.
        int skipped = Math.Max(0, -at), count = Math.Min(other.Length - skipped, Length - Math.Max(at, 0));
        if (count <= 0)
            return;
        Add(Left.AsSpan(Math.Max(at, 0), count), other.Left.AsSpan(skipped, count), gain);
        Add(Right.AsSpan(Math.Max(at, 0), count), other.Right.AsSpan(skipped, count), gain);
    }

    private static void Add(Span<float> to, Span<float> from, float gain)
    {
        // The cast keeps only whole vectors, so the second loop adds the rest: 10 samples at 8 to
        // a vector leave 8 and 9. Both spans must be equally long.
        Span<Vector<float>> wideTo = MemoryMarshal.Cast<float, Vector<float>>(to), wideFrom = MemoryMarshal.Cast<float, Vector<float>>(from);
        for (int i = 0; i < wideTo.Length; i++)
            wideTo[i] += wideFrom[i] * gain;
        for (int i = wideTo.Length * Vector<float>.Count; i < to.Length; i++)
            to[i] += from[i] * gain;
    }

    public void Scale(float gain)
    {
        for (int i = 0; i < Length; i++)
        {
            Left[i] *= gain;
            Right[i] *= gain;
        }
    }

    public Stereo Part(int start, int length)
    {
        // A copy, so changing the part leaves this sound alone; a range beyond the end throws.
        Stereo part = new(length);
        Array.Copy(Left, start, part.Left, 0, length);
        Array.Copy(Right, start, part.Right, 0, length);
        return part;
    }

    public float Peak()
    {
        float peak = 0;
        for (int i = 0; i < Length; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(Left[i]), Math.Abs(Right[i])));
        return peak;
    }

    /// <summary>
    /// 0 gives 1, 20 gives 10 and -20 gives 0.1.
    /// </summary>
    public static float FromDecibels(double decibels) => (float)Math.Pow(10, decibels / 20);
}
