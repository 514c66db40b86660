using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

// A card becomes better by others that are used up. There is no upgrade yet.
public partial class InventoryScene
{
    /// <summary>The card that is looked at.</summary>
    private void OnIntensify() => ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, null);

    /// <summary>The card that may take its place.</summary>
    private void OnEquipCardIntensify() => ViewControl.OpenLocalePopup(PopupCodes.NOT_AVAILABLE, null);

    private void SetStateIntensify(bool isReload) => Enter(STATE.Intensify);

    /// <summary>A card of the list was pressed.</summary>
    private void OnMaterialItem(CardItem card) { }

    /// <summary>Nothing is used up after all.</summary>
    private void ClearMaterialCardItem() { }

    /// <summary>The way back.</summary>
    private void LeaveIntensify() => SetStateMain(isReload: true);
}
