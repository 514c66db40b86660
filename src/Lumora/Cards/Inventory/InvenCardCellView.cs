namespace Lumora;

/// <summary>A card in the list of the inventory.</summary>
public sealed class InvenCardCellView : Component, ICell<InventoryControl.CardItem>
{
    private const float AppearSeconds = 0.02f;

    public CardSmallView card = null!;
    public AnimationPlayer body = null!;

    public InventoryControl.CardItem? Item { get; private set; }

    public void Show(InventoryControl.CardItem item)
    {
        Item = item;
        body.ForcePlay(body.DefaultClip!.Length);
        card.RefreshWithMark(ViewControl.GetSmallCardViewData(item));
    }

    /// <param name="order">Its place among those that come in.</param>
    public void Appear(int order) => body.ForcePlay(-order * AppearSeconds);

    private void OnClick() => Object.GetInParents<InvenCardView>()!.DoEvent(InvenCardView.EVENT.Item, Item);
}
