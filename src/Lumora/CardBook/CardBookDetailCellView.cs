namespace Lumora;

/// <summary>A set of cards in the book of a group.</summary>
public sealed class CardBookDetailCellView : Component, ICell<CardBookControl.ThemeItem>
{
    public Text themeName = null!, count = null!, points = null!;
    public SceneObject complete = null!, badgeLeaderTheme = null!;
    public CardPlaces cards = null!;
    public Button[] badgeButtons = [];
    public Image[] badges = [];

    public void Show(CardBookControl.ThemeItem item)
    {
        themeName.Value = item.Data.Name;
        count.Value = CardBookControl.CountOf(item.Count, item.Cards.Count());
        points.Value = item.ThemeGradePoint > 0 ? $"+{item.ThemeGradePoint} pt" : "";
        complete.SetActive(item.Count == item.Cards.Count());
        badgeLeaderTheme.SetActive(UserControl.LeaderTheme == item.Data.Code);
        for (int i = 0; i < badges.Length; i++)
        {
            badgeButtons[i].Object.SetActive(i < item.Data.CardBookMarkList.Count);
            badgeButtons[i].Interactable = item.Data.CardBookGoList.ElementAtOrDefault(i);
            DeliveredPicture.On(badges[i]).Show(item.Data.CardBookMarkList.ElementAtOrDefault(i));
        }
        cards.Show([.. item.CardList.Select(it => it is null || item.IsLeftOut(it) ? null : it)], canLook: true);
    }

    /// <summary>Called by the layout.</summary>
    public void OnClickBadge() => Object.GetInParents<Popup>()!.StepAside(CardBookScene.OpenStore);
}
