/*
 * Shows a card large, either in a view over the inventory or on a stage in another scene. OnOpen
 * resets the selection, so KeepSelection first copies it into static members of InventoryControl,
 * and RestoreSelection, called late in OnOpen, puts it back and enters the matching state.
 */
using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

// A card as large as it can be. Some have a stage of their own, for which the whole scene goes: it then comes back as it was.
public partial class InventoryScene
{
    private void OnCardPortraitView(CardItem? card)
    {
        if (card?.Card is not { } data)
            return;
        if (card.HasStage)
            OpenStage(card, () => KeepSelection(card));
        else
            CardPortraitAssist.Open(data, ViewControl.GetLargeCardViewData(card), null, isMe: true);
    }

    /// <param name="card">One that has a stage.</param>
    /// <param name="keep">Writes down what the scene has to come back to.</param>
    internal void OpenStage(CardItem card, Action keep) => InstallSpecialTypeCardAssist.Open(card.CardID, card.Grade, isHere =>
    {
        // On a no, nothing has been written down yet and the scene simply stays.
        if (!isHere)
            return;
        // Has to come before leaving, since OnClose clears the chosen materials.
        keep();
        InventoryControl.SetSelectedSpecialTypeCard(card.CardID, card.Grade);
        LeaveFor(SceneControl.SCENE_TYPE.CardDetail);
    });

    private void KeepSelection(CardItem card)
    {
        // This card is also the mark that there is something to restore. The state travels as two
        // flags; with neither set, RestoreSelection goes to Main.
        InventoryControl.InventoryLastOpenCard = card;
        (InventoryControl.IsEquip, InventoryControl.IsIntensify) = (State == (int)STATE.Equip, State == (int)STATE.Intensify);
        (InventoryControl.selectedArtistData, InventoryControl.selectedCardItem, InventoryControl.equippedCardItem) =
            (selectedArtistData, selectedCardItem, equippedCardItem);
        (InventoryControl.IsChangeSelectedCardItem, InventoryControl.preSelectedCardItem) = (isChangeSelectedCardItem, preSelectedCardItem);
        // A copy, so that later changes to the scene's own list do not reach the kept one.
        InventoryControl.materialCardItemList = [.. materialCardItemList];
    }

    private void RestoreSelection()
    {
        if (InventoryControl.IsUpgradeWanted)
        {
            // Taken back before it is acted on, so that it counts for one opening only.
            InventoryControl.IsUpgradeWanted = false;
            OpenUpgrade();
            return;
        }
        if (InventoryControl.IsSelectTheme && Deck is { } deck)
            SelectThemeAssist.Open(deck.GroupCode);
        if (InventoryControl.InventoryLastOpenCard is not { } card)
            return;
        // Cleared so that the next opening starts with the decks, unless a card is kept again.
        InventoryControl.InventoryLastOpenCard = null;
        // Group and fields must be in place before a state is set, because Enter draws the deck
        // and the layout from them.
        SelectGroupOf(card);
        (selectedArtistData, selectedCardItem, equippedCardItem) =
            (InventoryControl.selectedArtistData, InventoryControl.selectedCardItem, InventoryControl.equippedCardItem);
        (isChangeSelectedCardItem, preSelectedCardItem) = (InventoryControl.IsChangeSelectedCardItem, InventoryControl.preSelectedCardItem);
        if (InventoryControl.IsIntensify)
        {
            // SetStateDefault has cleared the materials during OnOpen, so each is registered anew
            // before the state shows them.
            InventoryControl.materialCardItemList?.ForEach(RegistMaterialCardItem);
            SetStateIntensify(isReload: true);
        }
        else if (InventoryControl.IsEquip)
            SetStateEquip();
        else
            SetStateMain(isReload: true);
        if (InventoryControl.IsOnInfo)
            OnInfo();
        InventoryControl.IsOnInfo = false;
    }
}
