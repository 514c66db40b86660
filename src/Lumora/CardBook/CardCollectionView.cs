using System.Collections;

namespace Lumora;

/// <summary>The place of a card in a popup of the card book. A card that nobody has had yet leads to the shop.</summary>
public sealed class CardCollectionView : Component
{
    public CardSmallView card = null!;
    public Button body = null!;

    // Not where only the cards count.
    [LayoutField(Optional = true)] private Text? artist;
    [LayoutField(Optional = true)] private SceneObject? newMark;

    private CardBookControl.CardItem? slot;

    /// <param name="slot">Null leaves the place free.</param>
    /// <param name="canLook">A card that is there shows more of itself.</param>
    public void Show(CardBookControl.CardItem? slot, bool canLook)
    {
        this.slot = slot;
        body.Object.SetActive(slot is not null);
        if (slot is null)
            return;
        CardSmallView.Params p = ViewControl.SetCardSmall(slot.Data, slot.Grade, 0);
        p.isGray = !slot.IsVaild;
        card.Refresh(p);
        body.Interactable = canLook || !slot.IsVaild;
        artist?.Value = slot.Data.Artist?.Name ?? "";
        newMark?.SetActive(slot is { IsNew: true, IsVaild: true });
    }

    public void OnClickCard()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Popup popup = Object.GetInParents<Popup>()!;
        popup.StartTask(Go(popup));
    }

    private IEnumerator Go(Popup popup)
    {
        if (slot!.IsVaild)
            yield return ((CardBookDetailPopup)popup).OpenInfo(slot);
        else
            yield return popup.StepAside(CardBookScene.OpenStore);
        popup.Refresh();
    }
}
