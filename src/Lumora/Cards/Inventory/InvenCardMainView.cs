/*
 * Fits the buttons under a card to its state on Refresh, and passes each press on as an event for
 * the owner to handle.
 */
namespace Lumora;

/// <summary>What can be done with the card above.</summary>
public sealed class InvenCardMainView : View
{
    public enum EVENT
    {
        Info,
        Change,
        Intensify,
        ExchangeTheme,
    }

    private const int Equip = 50404001, Unequip = 50404002;

    public InvenUpgradeButton upgrade = null!;
    public Button change = null!;
    public SceneObject sell = null!;

    /// <summary>How many sets can still be exchanged.</summary>
    public Badge exchangeCount = null!;

    public void Refresh(InventoryControl.CardItem item)
    {
        upgrade.Refresh(item);
        ((Text)change.Text!).Value = LocaleControl.GetString(item.IsEquip ? Unequip : Equip);
        // A card in use can't be sold from here; it has to be taken out first.
        sell.SetActive(!item.IsEquip);
        // Counts the player's changers, so it is the same for every card.
        exchangeCount.Show(UserControl.ThemeChanger);
    }

    private void OnPress(EVENT pressed) => DoEvent(pressed, null);
}
