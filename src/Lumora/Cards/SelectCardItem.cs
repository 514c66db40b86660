namespace Lumora;

/// <summary>A card to choose, with whose it is and the set that it belongs to.</summary>
public sealed class SelectCardItem : Component, ICell<CardControl.Data>
{
    public CardSmallView cardView = null!;
    public Text artist = null!, theme = null!;

    private CardControl.Data card = null!;

    private SelectCardPopup List => Object.GetInParents<SelectCardPopup>()!;

    public void Show(CardControl.Data item)
    {
        card = item;
        cardView.Refresh(ViewControl.SetCardSmall(item, List.Choice.grade, 1));
        cardView.IsSelected = List.Choice.chosen == item;
        artist.Value = item.Artist?.Name ?? "";
        theme.Value = item.Theme?.Name ?? "";
    }

    public void OnClickItem() => List.Choose(card);
}
