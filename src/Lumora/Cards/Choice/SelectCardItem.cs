namespace Lumora;

/// <summary>A card to choose, with whose it is and the set that it belongs to. Some can be had only later.</summary>
public sealed class SelectCardItem : Component, ICell<CardControl.Data>
{
    public CardSmallView cardView = null!;
    public Text artist = null!, theme = null!;

    /// <summary>Lies over a card that is still to come, and counts the time until then.</summary>
    public SceneObject lockObject = null!;

    public Countdown remainText = null!;

    private CardControl.Data card = null!;

    private SelectCardPopup List => Object.GetInParents<SelectCardPopup>()!;

    public void Show(CardControl.Data item)
    {
        card = item;
        CardOffer offer = List.Choice.offer;
        CardSmallView.Params p = ViewControl.SetCardSmall(item, offer.Grade, offer.Level);
        p.isNew = !List.Owned.Contains(item.Code);
        cardView.RefreshWithMark(p);
        cardView.IsSelected = List.Choice.chosen == item;
        artist.Value = item.Artist?.Name ?? "";
        theme.Value = item.Theme?.Name ?? "";
        DateTime opening = item.OpeningTime.MsToDateTime();
        SetLocked(item.OpeningTime > 0 && opening > TimeControl.CurrentTime);
        if (lockObject.ActiveSelf)
            remainText.Run(opening, () => SetLocked(false));
        else
            remainText.Stop();
    }

    public void OnClickItem() => List.Choose(card);

    private void SetLocked(bool isLocked)
    {
        lockObject.SetActive(isLocked);
        Object.Get<Button>()!.Interactable = !isLocked;
    }
}
