namespace Lumora;

/// <summary>The event under which upgrades are cheaper or likelier.</summary>
public static class IntensifyEventControl
{
    /// <param name="ProbabilityRate">See <see cref="InventoryControl.Intensify"/>, as the other one.</param>
    public sealed record Data(double ProbabilityRate, double PriceRate);

    /// <summary>Null for none.</summary>
    public static Data? Current { get; private set; }

    public static bool IsOpened => Current is not null;

    public static void Open(double probability, double priceRate) => Current = new(probability, priceRate);

    public static void Close() => Current = null;
}
