namespace Lumora.Studio;

/// <summary>Makes a layer's raw sound, a short block at a time.</summary>
public abstract class Oscillator
{
    public const int Block = 32;

    /// <summary>Both sides are the same.</summary>
    public abstract bool IsMono { get; }

    public abstract void Fill(Span<float> left, Span<float> right, double hertz);

    public static Oscillator For(Layer layer, double hertz, double velocity, Random random) => layer.Wave switch
    {
        Wave.Noise => new NoiseOscillator(layer, random),
        Wave.String => new StringOscillator(layer, hertz, velocity, random),
        _ => new TableOscillator(layer, random),
    };
}
