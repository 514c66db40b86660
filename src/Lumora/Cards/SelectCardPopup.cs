namespace Lumora;

/// <summary>Cards of a group, of which the player takes one.</summary>
public sealed class SelectCardPopup : Popup<SelectCardPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public CardControl.Data[] cards = [];

        /// <summary>That of the card as the player gets it.</summary>
        public CardGrade grade;

        /// <summary>What the player has chosen so far.</summary>
        public CardControl.Data? chosen;
    }

    public RecyclingList list = null!;

    /// <summary>What the cells show.</summary>
    public Params Choice => Given;

    public void Choose(CardControl.Data card)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Given.chosen = card;
        Show();
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        Show(toStart: true);
    }

    private void Show(bool toStart = false)
    {
        list.Show(Given.cards, toStart);
        btnOk!.Interactable = Given.chosen is not null;
    }
}
