namespace Lumora.Studio;

public sealed class NoiseOscillator(Layer layer, Random random) : Oscillator
{
    private uint seed = (uint)random.Next() | 1;

    public override bool IsMono => layer.Width == 0;

    public override void Fill(Span<float> left, Span<float> right, double hertz)
    {
        float side = (float)layer.Width;
        for (int i = 0; i < left.Length; i++)
        {
            float middle = Next(), other = Next();
            left[i] = middle;
            right[i] = middle + side * (other - middle);
        }
    }

    private float Next()
    {
        seed ^= seed << 13;
        seed ^= seed >> 17;
        seed ^= seed << 5;
        return (int)seed * (0.6f / int.MaxValue);
    }
}
