namespace Lumora.Server;

/// <summary>The cards that a player owns.</summary>
public sealed class CardsState
{
    public List<Card> Owned = [];

    /// <summary>The number of the newest card.</summary>
    public long LastID;
}
