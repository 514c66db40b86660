namespace Lumora;

/// <summary>A card in the list of the inventory.</summary>
public sealed class InvenCardCellView : Component, ICell<InventoryControl.CardItem>
{
    public CardSmallView card = null!;

    private InventoryControl.CardItem? item;

    public void Show(InventoryControl.CardItem item)
    {
        this.item = item;
        card.RefreshWithMark(ViewControl.GetSmallCardViewData(item));
    }

    private void OnClick() => Object.GetInParents<InvenCardView>()!.DoEvent(InvenCardView.EVENT.Item, item);
}
