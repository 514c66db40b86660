namespace Lumora;

/// <summary>What was in a box.</summary>
public sealed class PlayGotcha
{
    public List<RecentProvide> receiveItem = [];

    /// <summary>The items that are left.</summary>
    public int ticketCount;
}
