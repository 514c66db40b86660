namespace Lumora.Studio;

/// <summary>Gives a bright wave the resonances of a singing mouth.</summary>
/// <param name="size">Multiplies the resonances.</param>
public sealed class VowelFilter(double size)
{
    // Frequency and strength of the four resonances that tell the vowels apart.
    private static readonly Dictionary<char, (double Hertz, double Share)[]> Mouths = new()
    {
        ['a'] = [(850, 1), (1250, 0.6), (2900, 0.5), (3900, 0.4)],
        ['e'] = [(480, 1), (2000, 0.42), (2850, 0.5), (3700, 0.38)],
        ['i'] = [(330, 1), (2250, 0.4), (3050, 0.5), (3800, 0.4)],
        ['o'] = [(520, 1), (900, 0.55), (2800, 0.38), (3700, 0.3)],
        ['u'] = [(380, 1), (800, 0.3), (2600, 0.28), (3600, 0.22)],
    };

    // Wider than in a real mouth: high tones would else fall between the resonances.
    private const double Sharpness = 2.3;

    private readonly Filter[] lefts = new Filter[4];
    private readonly Filter[] rights = new Filter[4];
    private readonly float[] shares = new float[4];

    /// <param name="way">0 the vowel before, 1 the vowel.</param>
    public void Shape(char before, char vowel, double way)
    {
        for (int i = 0; i < 4; i++)
        {
            (double fromHertz, double fromShare) = Mouths[before][i];
            (double toHertz, double toShare) = Mouths[vowel][i];
            double hertz = size * (fromHertz + way * (toHertz - fromHertz));
            lefts[i].Set(hertz, Sharpness);
            rights[i].Set(hertz, Sharpness);
            shares[i] = (float)(fromShare + way * (toShare - fromShare));
        }
    }

    /// <summary>What makes a vowel at this pitch as loud as any other: singers do the same without thinking.</summary>
    public static double Evenness(char vowel, double hertz)
    {
        double power = 0;
        for (int harmonic = 1; harmonic <= 8; harmonic++)
            foreach ((double middle, double share) in Mouths[vowel])
            {
                double distance = Sharpness * (harmonic * hertz / middle - middle / (harmonic * hertz));
                power += Math.Pow(share / harmonic, 2) / (1 + distance * distance);
            }
        return Math.Clamp(Math.Sqrt(0.5 / power), 0.4, 2.5);
    }

    public void Run(Span<float> left, Span<float> right, bool isMono)
    {
        Run(left, lefts);
        if (isMono)
            left.CopyTo(right);
        else
            Run(right, rights);
    }

    private void Run(Span<float> side, Filter[] filters)
    {
        foreach (ref float value in side)
        {
            float sung = value * 0.12f;
            for (int f = 0; f < filters.Length; f++)
                sung += shares[f] * filters[f].Band(value);
            value = sung;
        }
    }
}
