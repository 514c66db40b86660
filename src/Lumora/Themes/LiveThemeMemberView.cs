namespace Lumora;

/// <summary>The place of a member in a deck, as it is seen in a play: with the card of a live theme, or else with the ordinary one.</summary>
public sealed class LiveThemeMemberView : Component
{
    public CardSmallView card = null!;
    public LiveThemeCardSmallView liveThemeCard = null!;

    /// <param name="deck">The deck of the group.</param>
    /// <param name="place">That of the member.</param>
    public void Show(InventoryControl.GroupItem deck, int place)
    {
        LiveThemeControl.ThemeCardItem? equipped = deck.GetLiveThemeCard(place);
        card.Object.SetActive(equipped is null);
        liveThemeCard.Object.SetActive(equipped is not null);
        if (equipped is not null)
            liveThemeCard.Refresh(ViewControl.GetSmallLiveThemeViewData(equipped));
        else
            card.Refresh(ViewControl.GetSmallCardViewData(deck.CardItemList[place], deck.Group?.ArtistList[place]));
    }
}
