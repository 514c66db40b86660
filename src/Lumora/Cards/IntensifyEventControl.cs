namespace Lumora;

/// <summary>The event under which upgrades are cheaper or likelier.</summary>
public static class IntensifyEventControl
{
    public static UpgradeEvent Current { get; private set; } = UpgradeEvent.None;

    public static void Open(double probability, double priceRate) => Current = new(probability, priceRate);

    public static void Close() => Current = UpgradeEvent.None;
}
