namespace Lumora;

/// <summary>Cards of which the player takes one. The chosen one is seen large beside the others, and over the whole screen.</summary>
public sealed class SelectCardPopup : Popup<SelectCardPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public CardOffer offer = new([], CardGrade.C);

        /// <summary>What the player has chosen so far.</summary>
        public CardControl.Data? chosen;
    }

    public RecyclingList list = null!;

    /// <summary>Lies there until a card is chosen.</summary>
    public SceneObject nothing = null!;

    public CardLargeView card = null!;
    public Text artist = null!, theme = null!, description = null!;

    /// <summary>What the cells show.</summary>
    public Params Choice => Given;

    /// <summary>The codes of the cards that the player has.</summary>
    public HashSet<int> Owned { get; private set; } = [];

    public void Choose(CardControl.Data card)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Given.chosen = card;
        Show();
    }

    public void OnClickCard()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        StepAside(done => CardPortraitAssist.Open(Given.chosen!, LargeCard, done, isMe: false));
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        if (Given.offer.Name != "")
            TitleString = Given.offer.Name;
        description.Value = Given.offer.Description;
        Owned = [.. InventoryControl.CardMap.Values.Select(static it => it.CardID)];
        Show(toStart: true);
    }

    private CardLargeView.Params LargeCard => ViewControl.SetCardLarge(Given.chosen!, Given.offer.Grade, Given.offer.Level);

    private void Show(bool toStart = false)
    {
        list.Show(Given.offer.Cards, toStart);
        bool isChosen = Given.chosen is not null;
        btnOk!.Interactable = isChosen;
        nothing.SetActive(!isChosen);
        card.Object.SetActive(isChosen);
        if (isChosen)
            card.Refresh(LargeCard);
        artist.Value = Given.chosen?.Artist?.Name ?? "";
        theme.Value = Given.chosen?.Theme?.Name ?? "";
    }
}
