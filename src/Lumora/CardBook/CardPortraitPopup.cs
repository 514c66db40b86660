namespace Lumora;

/// <summary>A card that fills the screen. A touch anywhere closes it.</summary>
public sealed class CardPortraitPopup : Popup<CardPortraitPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public CardLargeView.Params? cardLargeParam;

        /// <summary>The picture that takes the place of the card, once it is there; null for none.</summary>
        public WWWFile.DownloadPath? secondImgPath;
    }

    public CardLargeView card = null!;
    public Image secondPhoto = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        card.Refresh(Given.cardLargeParam);
        DeliveredPicture.On(secondPhoto).Show(Given.secondImgPath);
    }
}
