namespace Lumora;

/// <summary>What an event changes about upgrades. Game and server count with it alike.</summary>
/// <param name="ProbabilityRate">Above 1 in percent: 200 squares the chance of a failure.</param>
/// <param name="PriceRate">In percent off the price; 1 for none.</param>
public readonly record struct UpgradeEvent(double ProbabilityRate, double PriceRate)
{
    public static readonly UpgradeEvent None = new(1, 1);

    /// <summary>A chance in percent, cut to two decimals.</summary>
    public double Chance(double percent)
    {
        double exponent = ProbabilityRate > 1 ? ProbabilityRate * 0.01 : ProbabilityRate;
        return (int)((1 - Math.Pow(1 - percent / 100, exponent)) * 10_000) / 100f;
    }

    public int Price(int price) => (int)(price - (PriceRate == 1 ? 0 : PriceRate * 0.01) * price);
}
