namespace Lumora;

// A card goes into the deck or comes out of it.
public partial class InventoryScene
{
    private const int NotEquipped = 50404007;

    /// <summary>Takes the card out of the deck, or compares it with the one that is there.</summary>
    private void OnChange()
    {
        if (selectedCardItem is not { } card)
            return;
        if (card.IsEquip)
        {
            LoadingIndicator.While(Flow.Of<int>(done => InventoryControl.Unequip(card, done)));
        }
        else if (card.IsUnAvailableCard)
            ViewControl.OpenUnAvailableCard(null);
        else
        {
            equippedCardItem = card;
            selectedCardItem = InventoryControl.GetEquippedCard(card.Card!.ArtistCode);
            SetStateEquip();
        }
    }

    private void OnEquip()
    {
        if (equippedCardItem is null)
            return;
        SoundFx.Play(AssetControl.SOUND_EQUIP);
        Flow<int> equipping = new(static code =>
        {
            if (code == ResponseCode.NOT_AVAILABLE_CARD)
                ViewControl.OpenNoticePopup(ViewControl.Texts(NotEquipped, NotEquipped + 1, NotEquipped + 2, NotEquipped + 3), null);
        });
        InventoryControl.Equip(false, selectedCardItem, equippedCardItem, equipping.End);
        LoadingIndicator.While(equipping);
    }
}
