namespace Lumora;

internal static class StoreSamples
{
    [Sample("Custom/Popup_Store_Buy")]
    private static Popup.Params Room()
    {
        EnterPlayer();
        return new StoreBuyPopup.Params
        {
            type = StoreBuyPopup.TYPE.InvenExpand,
            name = "カード枠 +10",
            detail = "300枚 → 310枚",
            prices = [new(PaymentCategory.DIAMOND, 300)],
        };
    }

    [Sample("Custom/Popup_Store_Buy_Short")]
    private static Popup.Params Ticket()
    {
        EnterPlayer();
        return new StoreBuyPopup.Params
        {
            type = StoreBuyPopup.TYPE.Special,
            prices = [new(PaymentCategory.DIAMOND, 100), new(PaymentCategory.ARENACOIN, 60)],
            detailClickedCallback = static _ => { },
        };
    }

    private static void EnterPlayer() => UserControl.Open(new() { objectID = 1, freeDiamond = 1250, freeArenaCoin = 45, language = (Language)LocaleControl.LanguageCode });
}
