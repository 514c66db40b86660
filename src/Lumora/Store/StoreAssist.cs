namespace Lumora;

/// <summary>The shop. It is closed yet.</summary>
public sealed class StoreAssist
{
    public static StoreAssist? Instance { get; private set; }

    public static bool IsViewingStore => false;

    /// <param name="type">The page.</param>
    /// <param name="callback">Runs when the shop closes.</param>
    /// <param name="loadedCallback">Runs when it is on the screen.</param>
    /// <param name="category">The only kind of things that is shown; MAX for all.</param>
    /// <param name="code">The menu; a negative one stands for the first of the page.</param>
    public static void Open(StorePopup.TYPE type, Action? callback, Action? loadedCallback, PaymentCategory category, int code)
        => ViewControl.OpenLocalePopup(PopupCodes.NOT_OPEN_YET, _ => callback?.Invoke());

    /// <summary>Leads a player who has too little to where there is more.</summary>
    public static Flow<bool> GetMore(PaymentCategoryControl.PaymentCash.TYPE currency) => Visit(PageOf(currency));

    public static StorePopup.TYPE PageOf(PaymentCategoryControl.PaymentCash.TYPE currency) => currency switch
    {
        PaymentCategoryControl.PaymentCash.TYPE.Diamond => StorePopup.TYPE.Diamond,
        PaymentCategoryControl.PaymentCash.TYPE.RhythmPoint => StorePopup.TYPE.RhythmPoint,
        PaymentCategoryControl.PaymentCash.TYPE.Headphone => StorePopup.TYPE.Headphone,
        PaymentCategoryControl.PaymentCash.TYPE.Mic => StorePopup.TYPE.Mic,
        _ => StorePopup.TYPE.Special,
    };

    /// <summary>Opens the shop on a page until the player leaves it.</summary>
    public static Flow<bool> Visit(StorePopup.TYPE page) => Flow.Of(done => Open(page, done, null, PaymentCategory.MAX, -1));

    public void ResetAudio() { }
}
