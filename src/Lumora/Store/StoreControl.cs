namespace Lumora;

/// <summary>What the player has bought and can still buy. The shop is closed yet.</summary>
public static class StoreControl
{
    /// <summary>Purchases left of each limited product; null while the shop is closed.</summary>
    public static Dictionary<short, long>? LimitedCountMap { get; set; }

    /// <summary>When they were last told.</summary>
    public static DateTime LastCallTime { get; set; }
}
