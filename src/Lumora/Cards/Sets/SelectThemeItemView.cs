namespace Lumora;

/// <summary>A card of a set; one that the player doesn't have is gray and says nothing.</summary>
public sealed class SelectThemeItemView : Component
{
    public CardSmallView card = null!;

    private InventoryControl.CardItem? owned;

    /// <param name="data">Null leaves the place free.</param>
    /// <param name="owned">The player's own one.</param>
    public void Show(CardControl.Data? data, InventoryControl.CardItem? owned)
    {
        this.owned = owned;
        card.Object.SetActive(data is not null);
        Object.Get<Button>()!.Interactable = owned is not null;
        if (data is null)
            return;
        CardSmallView.Params p = owned is null ? ViewControl.SetCardSmall(data, CardGrade.NON, 0) : ViewControl.GetSmallCardViewData(owned);
        p.isGray = owned is null;
        card.RefreshWithMark(p);
    }

    private void OnClick()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Object.GetInParents<SelectThemePopup>()!.OpenInfo(owned!);
    }
}
