namespace Lumora;

/// <summary>A card that the player has chosen to use up, or room for one.</summary>
public sealed class InvenMaterialView : Component
{
    private const float OffAlpha = 0.35f;

    public CardSmallView card = null!;
    public Text artist = null!;

    /// <param name="item">Null leaves the place free.</param>
    /// <param name="isEnabled">A card may come here.</param>
    public void Show(InventoryControl.CardItem? item, bool isEnabled)
    {
        card.Refresh(ViewControl.GetSmallCardViewData(item));
        artist.Value = item?.Card?.Artist?.Name ?? "";
        Object.Get<CanvasGroup>()!.Alpha = isEnabled ? 1 : OffAlpha;
    }

    private void OnClick()
    {
        InvenCardIntensifyView view = Object.GetInParents<InvenCardIntensifyView>()!;
        view.DoEvent(InvenCardIntensifyView.EVENT.Material, Array.IndexOf(view.materials, this));
    }
}
