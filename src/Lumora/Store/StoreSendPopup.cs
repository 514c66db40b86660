/*
 * Extends the input popup with a product and two inputs, the nickname at index 0 and the words at
 * index 1. StoreSendAssist reads the answers in that order. A valid nickname is what enables the
 * OK button, while the words are only masked.
 */
namespace Lumora;

/// <summary>Asks who gets a present, and for some words with it.</summary>
public sealed class StoreSendPopup : InputPopup
{
    private const int LongestMessage = 50;

    public new sealed class Params : InputPopup.Params
    {
        public StoreProduct product = null!;

        /// <summary>What was written before.</summary>
        public string receiver = "", words = "";
    }

    public Image picture = null!;
    public Text productName = null!;
    public PriceView price = null!;

    protected override void OnBuild()
    {
        Params p = (Params)Given;
        p.defaultInputValues = [new(NicknameInput.Longest, p.receiver, null), new(LongestMessage, p.words, null)];
        p.updateCallback = [static (popup, text) => popup.BtnOkEnable = NicknameInput.IsValid(text), static (popup, text) => Clean(popup, text)];
        // Inputs and callbacks have to be in p before the base builds from it.
        base.OnBuild();
        DeliveredPicture.On(picture).Show(p.product.ProductImagePath);
        productName.Value = p.product.Name;
        price.Show(p.product.Prices is [var first, ..] ? first : null);
        // Sets the button for the text that is there from the start, such as a name kept from an
        // earlier round.
        BtnOkEnable = NicknameInput.IsValid(InputString);
    }

    private static void Clean(InputPopup popup, string text)
    {
        // Writes back only when masking changed something, so an update caused by this very write
        // finds nothing left to do.
        if (WordFilterControl.Mask(text) is var clean && clean != text)
            popup.SetInputString(1, clean);
    }
}
