namespace Lumora;

/// <summary>The player's cards in one long list.</summary>
public sealed class InvenCardView : View
{
    public enum EVENT
    {
        /// <summary>The argument is the card.</summary>
        Item,
    }

    public RecyclingList list = null!;
    public Text count = null!;

    /// <param name="cards">In the order in which they are seen.</param>
    /// <param name="toStart">Begins with the first one.</param>
    public void SetData(IReadOnlyList<InventoryControl.CardItem> cards, bool toStart)
    {
        list.Show(cards, toStart);
        if (toStart)
            for (int i = 0; list.CellAt(i)?.Get<InvenCardCellView>() is { } cell; i++)
                cell.Appear(i);
    }

    /// <summary>Fills the cards in sight anew.</summary>
    public override void Refresh() => list.Refresh();
}
