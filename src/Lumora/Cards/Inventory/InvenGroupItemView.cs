using GroupItem = Lumora.InventoryControl.GroupItem;

namespace Lumora;

/// <summary>A page of the decks: a place for each member of a group, side by side, or on two rows and without names where there are many.</summary>
public sealed class InvenGroupItemView : Component, ICell<GroupItem>
{
    private const int MostInRow = 6;
    private const float LargestCard = 112, Gap = 16;

    /// <summary>As many as the largest group needed; the layout has the first.</summary>
    public InvenGroupSlotView[] slots = [];

    public void Show(GroupItem deck)
    {
        deck = InventoryControl.CurrentDeck(deck);
        int count = deck.CardItemList.Length, rows = count > MostInRow ? 2 : 1, inRow = (count + rows - 1) / rows;
        while (slots.Length < count)
            slots = [.. slots, slots[0].Object.Clone(Node).Get<InvenGroupSlotView>()!];
        Vector2 room = CanvasNode!.Size;
        float width = Math.Min(LargestCard, (room.X - Gap * (inRow - 1)) / Math.Max(inRow, 1));
        if (rows > 1)
            width = Math.Min(width, MathF.Floor((room.Y - Gap) / rows / InvenGroupSlotView.CardShape));
        for (int i = 0; i < slots.Length; i++)
        {
            slots[i].Object.SetActive(i < count);
            if (i >= count)
                continue;
            slots[i].Show(deck.CardItemList[i], deck.Group?.ArtistList[i], i, width);
            slots[i].artist.Object.SetActive(rows == 1);
            slots[i].CanvasNode!.AnchoredPosition = new(i % inRow * (width + Gap), -(i / inRow) * (room.Y + Gap) / rows);
        }
    }
}
