namespace Lumora;

/// <summary>The server has counted a play, and gives this for it.</summary>
public sealed class StageCompleteResponse
{
    /// <summary>The challenge after this play; null when it was none.</summary>
    public Challenge? challenge;
    public long transactionID;

    /// <summary>Tickets of the collect event; 0 when none runs.</summary>
    public int ticketCount;
    public RecentProvide[] reward = [];
}
