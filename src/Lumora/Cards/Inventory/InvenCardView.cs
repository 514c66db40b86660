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

    /// <summary>Which cards these are, and how many the player has of those that fit in.</summary>
    public Text title = null!, count = null!;

    /// <summary>Says that there are none.</summary>
    public SceneObject empty = null!;

    /// <summary>How far the list is scrolled.</summary>
    public float Place
    {
        get => list.Offset.Y;
        set => list.ScrollTo(new(0, value), 0);
    }

    /// <param name="cards">In the order in which they are seen.</param>
    /// <param name="toStart">Begins with the first one.</param>
    public void SetData(IReadOnlyList<InventoryControl.CardItem> cards, bool toStart)
    {
        list.Show(cards, toStart);
        empty.SetActive(cards.Count == 0);
        if (toStart)
            for (int i = 0; list.CellAt(i)?.Get<InvenCardCellView>() is { } cell; i++)
                cell.Appear(i);
    }

    /// <summary>Fills the cards in sight anew.</summary>
    public override void Refresh() => list.Refresh();
}
