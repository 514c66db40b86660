/*
 * Shows the card about to be sold and the price it brings, both taken from the parameters that the
 * caller fills in.
 */
namespace Lumora;

/// <summary>Asks before a card is sold.</summary>
public sealed class CardSellPopup : Popup<CardSellPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public CardLargeView.Params? cardParam;
        public int price;
    }

    public CardLargeView card = null!;
    public Text price = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        card.Refresh(Given.cardParam);
        card.Frame.Flash();
        // The plus sign marks the price as a gain for the player.
        price.Value = $"+{Given.price.ToCommaSeparatedStringI()}";
    }
}
