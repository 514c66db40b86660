namespace Lumora;

// Which cards the player has not looked at yet: those that came since the inventory was left.
public static partial class InventoryControl
{
    private static readonly SeenCards Seen = new("card_count", "card_");

    /// <summary>Marks the first card that is new here; on a new machine all are.</summary>
    public static void CardListCompare()
    {
        foreach (long card in Seen.FindNew(CardMap.Keys))
            CardMap[card].IsNew = true;
    }

    /// <summary>The player has seen all of them.</summary>
    public static void HideNewMark()
    {
        Seen.Save(CardMap.Keys);
        foreach (CardItem card in CardMap.Values)
            card.IsNew = false;
    }
}
