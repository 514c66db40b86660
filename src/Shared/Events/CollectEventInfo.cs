namespace Lumora;

/// <summary>What a player has in the event in which items are collected.</summary>
public sealed class CollectEventInfo
{
    /// <summary>The items.</summary>
    public int ticketCount;

    /// <summary>In milliseconds since 1970; null before the first.</summary>
    public long? normalBoxLastOpenTime, premiumBoxLastOpenTime;

    /// <summary>Those of today.</summary>
    public int premiumBoxOpenCount;
}
