namespace Lumora;

/// <summary>The inventory: at the left what the player looks at, at the right a deck, and below it the cards.</summary>
public sealed class InventoryView : SceneView
{
    public enum EVENT
    {
        Store,
        SellBundle,
        MyCollection = 3,
        SelectGroup,
    }

    /// <summary>The card that is looked at; below it what can be done with it, or a word where there is none.</summary>
    public InvenCardSelectView selectView = null!;
    public InvenCardMainView mainView = null!;
    public SceneObject noneView = null!;

    /// <summary>Lies over the cards: the one that may take the place of the first.</summary>
    public InvenCardEquipView equipView = null!;

    /// <summary>What is used up for it.</summary>
    public InvenCardIntensifyView intensifyView = null!;

    public InvenGroupView groupView = null!;
    public InvenCardView cardView = null!;
    public InvenSortView sortView = null!;

    /// <summary>On its way into the deck.</summary>
    public FlyingCard flight = null!;

    /// <summary>At the head of the scene.</summary>
    public SceneObject sideButtons = null!;
    public Image groupEmblem = null!;
    public Text groupName = null!;

    /// <param name="state">What the player is doing.</param>
    /// <param name="hasCard">There is a card to look at.</param>
    public void ShowLayout(InventoryScene.STATE state, bool hasCard)
    {
        bool isComparing = state == InventoryScene.STATE.Equip, isUpgrading = state == InventoryScene.STATE.Intensify;
        groupView.Object.SetActive(!isUpgrading);
        groupView.details.SetActive(state == InventoryScene.STATE.Default);
        selectView.Object.SetActive(state != InventoryScene.STATE.Default);
        mainView.Object.SetActive(state == InventoryScene.STATE.Main && hasCard);
        noneView.SetActive(state == InventoryScene.STATE.Main && !hasCard);
        equipView.Object.SetActive(isComparing);
        intensifyView.Object.SetActive(isUpgrading);
        cardView.Object.SetActive(!isComparing);
        sortView.Object.SetActive(!isComparing);
        sideButtons.SetActive(!isComparing && !isUpgrading);
    }

    // Called by the layout.
    private void OnPress(EVENT pressed) => DoEvent(pressed, null);

    private void OnBack() => DoEvent(SYSTEM_EVENT.Back, null);
}
