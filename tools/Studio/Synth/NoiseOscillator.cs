/*
 * Makes white noise from a small xorshift generator that is seeded once, so the same Random state
 * gives the same noise. Fill ignores the pitch and draws two values for each sample, one shared
 * and one opposed between the sides.
 */
namespace Lumora.Studio;

public sealed class NoiseOscillator(Layer layer, Random random) : Oscillator
{
    /// <summary>
    /// The lowest bit is forced on because a xorshift state of 0 would stay 0 and give silence.
    /// </summary>
    private uint seed = (uint)random.Next() | 1;

    // Both sides are equally loud however wide it is, and share nothing at the widest.
    private readonly float middle = (float)Math.Cos(layer.Width * Math.PI / 4), side = (float)Math.Sin(layer.Width * Math.PI / 4);

    public override bool IsMono => layer.Width == 0;

    public override void Fill(Span<float> left, Span<float> right, double hertz)
    {
        for (int i = 0; i < left.Length; i++)
        {
            float both = middle * Next(), apart = side * Next();
            left[i] = both + apart;
            right[i] = both - apart;
        }
    }

    private float Next()
    {
        seed ^= seed << 13;
        seed ^= seed >> 17;
        seed ^= seed << 5;
        return (int)seed * (0.53f / int.MaxValue);
    }
}
