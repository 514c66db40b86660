namespace Lumora;

/// <summary>A card that an upgrade uses up, with a mark for what it has brought.</summary>
public sealed class UsedCardView : View
{
    private const float WaitingAlpha = 0.45f;

    public CardSmallView card = null!;
    public SceneObject mark = null!;

    /// <summary>Of success and failure.</summary>
    public Graphic[] marks = [];

    private CanvasGroup? group;

    /// <param name="item">Null hides it.</param>
    public void Show(InventoryControl.CardItem? item)
    {
        Object.SetActive(item is not null);
        card.Refresh(ViewControl.GetSmallCardViewData(item));
        card.IsSelected = false;
        mark.SetActive(false);
        (group ??= Object.Get<CanvasGroup>()!).Alpha = WaitingAlpha;
    }

    /// <summary>It is its turn.</summary>
    public void Take()
    {
        group!.Alpha = 1;
        card.IsSelected = true;
    }

    /// <param name="isSuccess">What it has brought.</param>
    public void Mark(bool isSuccess)
    {
        card.IsSelected = false;
        mark.SetActive(true);
        marks[0].Object.SetActive(isSuccess);
        marks[1].Object.SetActive(!isSuccess);
    }
}
