namespace Lumora.Server;

/// <summary>A player's card book.</summary>
public sealed class BookState
{
    /// <summary>One record for each card that was ever owned.</summary>
    public List<CardBookCardData> Cards = [];

    /// <summary>How many rungs of the two ladders are paid out.</summary>
    public int[] Claimed = [0, 0];

    public List<int> FavoriteGroups = [];
}
