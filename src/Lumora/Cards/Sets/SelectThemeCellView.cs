namespace Lumora;

/// <summary>A set with its cards, and what can be done with all of them at once.</summary>
public sealed class SelectThemeCellView : Component, ICell<SelectThemeItem>
{
    public Text theme = null!, count = null!;

    /// <summary>The first; others are made like it.</summary>
    public SelectThemeItemView[] cards = [];
    public Toggle leaderThemeToggle = null!, toggleLock = null!;
    public Button equipButton = null!;

    /// <summary>Seen instead of the button when the deck is these cards.</summary>
    public SceneObject allEquip = null!;

    private SelectThemeItem item = null!;

    private SelectThemePopup Popup => Object.GetInParents<SelectThemePopup>()!;

    public void Show(SelectThemeItem item)
    {
        this.item = item;
        theme.Value = item.Set.Name;
        count.Value = CardBookControl.CountOf(item.OwnedCards.Length, item.Cards.Count(static it => it is not null));
        while (cards.Length < item.Cards.Length)
            cards = [.. cards, cards[0].Object.Clone(cards[0].Node.Parent).Get<SelectThemeItemView>()!];
        for (int i = 0; i < cards.Length; i++)
        {
            cards[i].Object.SetActive(i < item.Cards.Length);
            if (i < item.Cards.Length)
                cards[i].Show(item.Cards[i], item.Owned[i]);
        }
        bool hasCard = item.OwnedCards.Length > 0;
        toggleLock.Object.SetActive(hasCard);
        toggleLock.SetQuietly(item.IsLocked);
        leaderThemeToggle.SetQuietly(item.IsLeader);
        equipButton.Object.SetActive(hasCard && !item.IsEquipped);
        allEquip.SetActive(item.IsEquipped);
    }

    // Called by the layout.
    private void OnEquip() => Popup.Equip(item);

    private void OnLock(bool isOn) => Popup.Lock(item, isOn);

    private void OnLeader(bool isOn) => Popup.SetLeader(item, isOn);
}
