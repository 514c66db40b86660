namespace Lumora;

// What the player has chosen in the inventory; the scene goes while a card is looked at, and comes back to this.
public static partial class InventoryControl
{
    /// <summary>A card, and the grade in which it is seen on a stage of its own.</summary>
    public sealed record SpecialTypeCard(int Code, CardGrade Grade);

    public static SpecialTypeCard SelectedSpecialTypeCard { get; private set; } = new(0, CardGrade.C);

    public static CardItem? InventoryLastOpenCard { get; set; }

    // The card opened last among the sets, and how far their list was scrolled.
    public static int LastOpenCellIndex { get; set; } = -1;

    public static int LastOpenItemIndex { get; set; } = -1;

    public static float LastScrollPosition { get; set; }

    /// <summary>How far the list of all cards was scrolled when the player left it for one of them.</summary>
    public static float CardListPlace { get; set; }

    public static bool IsSelectTheme { get; set; }

    public static bool IsOnInfo { get; set; }

    public static bool IsEquip { get; set; }

    public static bool IsIntensify { get; set; }

    public static bool IsChangeSelectedCardItem { get; set; }

    /// <summary>The scene begins with the upgrade of a card that it chooses itself.</summary>
    public static bool IsUpgradeWanted { get; set; }

    public static ArtistControl.Data? selectedArtistData { get; set; }

    public static CardItem? selectedCardItem { get; set; }

    public static CardItem? preSelectedCardItem { get; set; }

    public static CardItem? equippedCardItem { get; set; }

    public static List<CardItem>? materialCardItemList { get; set; }

    public static void SetSelectedSpecialTypeCard(int cardCode, CardGrade grade) => SelectedSpecialTypeCard = new(cardCode, grade);

    private static void ForgetSelection()
    {
        SelectedSpecialTypeCard = new(0, CardGrade.C);
        InventoryLastOpenCard = selectedCardItem = preSelectedCardItem = equippedCardItem = null;
        selectedArtistData = null;
        materialCardItemList = null;
        LastOpenCellIndex = LastOpenItemIndex = -1;
        LastScrollPosition = CardListPlace = 0;
        IsSelectTheme = IsOnInfo = IsEquip = IsIntensify = IsChangeSelectedCardItem = IsUpgradeWanted = false;
    }
}
