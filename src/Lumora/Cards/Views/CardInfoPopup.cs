namespace Lumora;

/// <summary>Tells of the artist of a card; the card itself leads to its largest view.</summary>
public sealed class CardInfoPopup : Popup<CardInfoPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public CardLargeView.Params? cardLargeParam;
        public ArtistControl.Data? artistData;

        /// <summary>The card has a movie, or a stage of its own.</summary>
        public bool videoOn, card3DOn;
    }

    public enum EVENT
    {
        ClickCard,
    }

    public CardLargeView card = null!;
    public Text artist = null!, birthday = null!, debutDay = null!, debutWork = null!;
    public SceneObject videoIcon = null!, cardI3Dcon = null!;

    /// <summary>Whoever opened the popup has bound what follows.</summary>
    public void OnClickCard() => DoEvent(EVENT.ClickCard, null);

    protected override void OnBuild()
    {
        base.OnBuild();
        card.Refresh(Given.cardLargeParam);
        artist.Value = Given.artistData?.Name ?? "";
        birthday.Value = Given.artistData?.Birthday ?? "";
        debutDay.Value = Given.artistData?.Debut ?? "";
        debutWork.Value = Given.artistData?.DebutAlbum ?? "";
        videoIcon.SetActive(Given.videoOn);
        cardI3Dcon.SetActive(Given.card3DOn);
    }
}
