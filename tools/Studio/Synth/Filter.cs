namespace Lumora.Studio;

/// <summary>A state-variable filter of two poles that stays calm while its cutoff moves.</summary>
public struct Filter
{
    private double g, k, a1, a2, a3;
    private double first, second;
    private (double, double) set;

    public void Set(double cutoff, double resonance)
    {
        // Most filters stand still after the attack, and a tangent is dear.
        if (set == (cutoff, resonance))
            return;
        set = (cutoff, resonance);
        g = Math.Tan(Math.PI * Math.Clamp(cutoff, 10, Stereo.Rate * 0.45) / Stereo.Rate);
        k = 1 / resonance;
        a1 = 1 / (1 + g * (g + k));
        a2 = g * a1;
        a3 = g * a2;
    }

    public float Low(float input)
    {
        Run(input, out double low, out _);
        return (float)low;
    }

    public float High(float input)
    {
        Run(input, out double low, out double band);
        return (float)(input - k * band - low);
    }

    /// <summary>Passes its middle as loud as it came, however narrow it is.</summary>
    public float Band(float input)
    {
        Run(input, out _, out double band);
        return (float)(k * band);
    }

    private void Run(float input, out double low, out double band)
    {
        double v3 = input - second;
        band = a1 * first + a2 * v3;
        low = second + a2 * first + a3 * v3;
        first = 2 * band - first;
        second = 2 * low - second;
    }
}
