namespace Lumora;

/// <summary>Tells of the artist of a card; the card itself leads to its largest view.</summary>
public sealed class CardInfoPopup : Popup<CardInfoPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public CardLargeView.Params? cardLargeParam;
        public ArtistControl.Data? artistData;
        public string set = "";

        /// <summary>The card has a movie, or a stage of its own.</summary>
        public bool videoOn, card3DOn;
    }

    public enum EVENT
    {
        ClickCard,
    }

    public CardLargeView card = null!;
    public Text artist = null!, set = null!, birthday = null!, debutDay = null!, debutWork = null!;
    public SceneObject videoIcon = null!, cardI3Dcon = null!;

    /// <summary>Opens it; its card then leads on to the card as large as it can be.</summary>
    /// <param name="card">The card.</param>
    /// <param name="large">How it looks.</param>
    /// <param name="isMe">The player has it.</param>
    /// <param name="callback">Told when the popup has gone.</param>
    /// <param name="stage">Leads to the card's own stage instead, if it can be seen there.</param>
    public static void Open(CardControl.Data card, CardLargeView.Params large, bool isMe, Action? callback, Action? stage = null)
    {
        Params p = new()
        {
            cardLargeParam = large,
            artistData = card.Artist,
            set = card.Theme?.Name ?? "",
            videoOn = card.ZoomUpVideoOn,
            card3DOn = card.Theme is { IsSpecialType: true },
        };
        Popup? info = null;
        info = ViewControl.OpenPopup("Custom/Popup_Card_Info", p, (_, _) =>
        {
            info?.RemoveEvent(EVENT.ClickCard);
            callback?.Invoke();
        });
        info?.BindEvent(EVENT.ClickCard, (_, _) =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            if (stage is not null)
                info.StepAside(InstallSpecialTypeCardAssist.Open(card.Code, large.tier, isHere =>
                {
                    if (!isHere)
                        return;
                    info.Close();
                    stage();
                }));
            else
                info.StepAside(done => CardPortraitAssist.Open(card, large, done, isMe));
        });
    }

    /// <summary>Whoever opened the popup has bound what follows.</summary>
    public void OnClickCard() => DoEvent(EVENT.ClickCard, null);

    protected override void OnBuild()
    {
        base.OnBuild();
        card.Refresh(Given.cardLargeParam);
        artist.Value = Given.artistData?.Name ?? "";
        set.Value = Given.set;
        birthday.Value = Given.artistData?.DateOfBirth ?? "";
        debutDay.Value = Given.artistData?.Debut ?? "";
        debutWork.Value = Given.artistData?.DebutAlbum ?? "";
        videoIcon.SetActive(Given.videoOn);
        cardI3Dcon.SetActive(Given.card3DOn);
    }
}
