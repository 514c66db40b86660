/*
 * Fills one cell of the group popup's list with a set. Show writes each widget anew from the item,
 * so nothing of a set shown earlier stays behind.
 */
namespace Lumora;

/// <summary>A set of cards in the book of a group.</summary>
public sealed class CardBookDetailCellView : Component, ICell<CardBookControl.ThemeItem>
{
    public Text themeName = null!, count = null!, points = null!;
    public SceneObject complete = null!, badgeLeaderTheme = null!, updated = null!;

    /// <summary>Light that crosses the newest set.</summary>
    public AnimationPlayer themeUpdatedAni = null!;

    public CardPlaces cards = null!;
    public Button[] badgeButtons = [];
    public Image[] badges = [];

    public void Show(CardBookControl.ThemeItem item)
    {
        themeName.Value = item.Data.Name;
        // The maximum counts the places that hold a card, not the length of CardList, so a set
        // that lacks a card for some member can still be complete.
        count.Value = CardBookControl.CountOf(item.Count, item.Cards.Count());
        points.Object.SetActive(item is { HasPoints: true, ThemeGradePoint: > 0 });
        points.Value = $"+{item.ThemeGradePoint} pt";
        complete.SetActive(item.Count == item.Cards.Count());
        updated.SetActive(item.IsUpdated);
        themeUpdatedAni.Object.SetActive(item.IsUpdated);
        if (item.IsUpdated)
            themeUpdatedAni.ForcePlay(0);
        badgeLeaderTheme.SetActive(UserControl.LeaderTheme == item.Data.Code);
        for (int i = 0; i < badges.Length; i++)
        {
            // With three badges and one mark, the first is shown and the others are hidden. A mark
            // with no entry in the go list is shown but cannot be clicked.
            badgeButtons[i].Object.SetActive(i < item.Data.CardBookMarkList.Count);
            badgeButtons[i].Interactable = item.Data.CardBookGoList.ElementAtOrDefault(i);
            DeliveredPicture.On(badges[i]).Show(item.Data.CardBookMarkList.ElementAtOrDefault(i));
        }
        // A card left out becomes null instead of being dropped, so that later cards keep their
        // places.
        cards.Show([.. item.CardList.Select(it => it is null || item.IsLeftOut(it) ? null : it)], canLook: true);
    }

    /// <summary>Called by the layout.</summary>
    public void OnClickBadge() => Object.GetInParents<Popup>()!.StepAside(CardBookScene.OpenStore);
}
