namespace Lumora;

/// <summary>The place of a member in a deck.</summary>
public sealed class InvenGroupSlotView : Component
{
    /// <summary>A card is so much higher than wide.</summary>
    public const float CardShape = 1.413f;

    public CardSmallView card = null!;
    public Text artist = null!;

    /// <summary>Lights up when a card comes.</summary>
    public AnimationPlayer flash = null!;

    private InventoryControl.CardItem? item;
    private ArtistControl.Data? member;
    private int place;

    /// <param name="item">Null leaves the place free.</param>
    /// <param name="member">Whose place it is.</param>
    /// <param name="place">Its number.</param>
    /// <param name="width">Of the card.</param>
    public void Show(InventoryControl.CardItem? item, ArtistControl.Data? member, int place, float width)
    {
        if (item is not null && item != this.item && member == this.member)
            flash.ForcePlay(0);
        (this.item, this.member, this.place) = (item, member, place);
        CanvasNode!.SetSize(new(width, MathF.Round(width * CardShape)));
        card.CanvasNode!.Stretch();
        card.Refresh(ViewControl.GetSmallCardViewData(item, member));
        card.IsSelected = member is not null && member == Object.GetInParents<InvenGroupView>()!.Selected;
        artist.Value = member?.Name ?? "";
    }

    private void OnClick() => Object.GetInParents<InvenGroupView>()!.Press(Object.GetInParents<InvenGroupItemView>()!, place);
}
