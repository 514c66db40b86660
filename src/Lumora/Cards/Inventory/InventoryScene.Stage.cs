using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

// A card as large as it can be. Some have a stage of their own, for which the whole scene goes: it then comes back as it was.
public partial class InventoryScene
{
    private void OnCardPortraitView(CardItem? card)
    {
        if (card?.Card is not { } data)
            return;
        if (!HasStage(card))
        {
            CardPortraitAssist.Open(data, ViewControl.GetLargeCardViewData(card), null, isMe: true);
            return;
        }
        InstallSpecialTypeCardAssist.Open(card.CardID, card.Grade, isHere =>
        {
            if (!isHere)
                return;
            KeepSelection(card);
            InventoryControl.SetSelectedSpecialTypeCard(card.CardID, card.Grade);
            Leave(SceneControl.SCENE_TYPE.CardDetail);
        });
    }

    private static bool HasStage(CardItem card) => card.Card is { Theme.IsSpecialType: true } data && card.Grade >= data.ZoomUpCardVideoUnlock;

    private void KeepSelection(CardItem card)
    {
        InventoryControl.InventoryLastOpenCard = card;
        (InventoryControl.IsEquip, InventoryControl.IsIntensify) = (State == (int)STATE.Equip, State == (int)STATE.Intensify);
        (InventoryControl.selectedArtistData, InventoryControl.selectedCardItem, InventoryControl.equippedCardItem) = (selectedArtistData, selectedCardItem, equippedCardItem);
        (InventoryControl.IsChangeSelectedCardItem, InventoryControl.preSelectedCardItem) = (isChangeSelectedCardItem, preSelectedCardItem);
        InventoryControl.materialCardItemList = [.. materialCardItemList];
    }

    private void RestoreSelection()
    {
        if (InventoryControl.InventoryLastOpenCard is not { } card)
            return;
        InventoryControl.InventoryLastOpenCard = null;
        SelectGroupOf(card);
        (selectedArtistData, selectedCardItem, equippedCardItem) = (InventoryControl.selectedArtistData, InventoryControl.selectedCardItem, InventoryControl.equippedCardItem);
        (isChangeSelectedCardItem, preSelectedCardItem) = (InventoryControl.IsChangeSelectedCardItem, InventoryControl.preSelectedCardItem);
        if (InventoryControl.IsIntensify)
        {
            InventoryControl.materialCardItemList?.ForEach(RegistMaterialCardItem);
            SetStateIntensify(isReload: true);
        }
        else if (InventoryControl.IsEquip)
            SetStateEquip();
        else
            SetStateMain(isReload: true);
    }
}
