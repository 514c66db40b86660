namespace Lumora.Server;

/// <summary>A player's card book.</summary>
public sealed partial class BookState
{
    /// <summary>One record for each card that was ever owned.</summary>
    public List<CardBookCardData> Cards = [];

    /// <summary>The rungs of the ladders that are paid out, by their codes.</summary>
    public HashSet<short> Paid = [];

    public List<int> FavoriteGroups = [];
}
