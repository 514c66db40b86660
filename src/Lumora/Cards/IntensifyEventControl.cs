namespace Lumora;

/// <summary>The event under which upgrades are cheaper or likelier.</summary>
public static class IntensifyEventControl
{
    public static UpgradeEvent Current { get; private set; } = UpgradeEvent.None;

    public static void Open(UpgradeEvent running) => Current = running;

    public static void Close() => Current = UpgradeEvent.None;
}
