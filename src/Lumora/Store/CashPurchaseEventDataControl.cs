namespace Lumora;

/// <summary>Events of products on the diamond page.</summary>
public abstract class CashPurchaseEventDataControl : Catalogue<short, CashPurchaseEventData, CashPurchaseEventDataControl.Data>
{
    public sealed class Data(CashPurchaseEventData model) : IEntry<CashPurchaseEventData, Data>
    {
        public static Data Of(CashPurchaseEventData row) => new(row);

        public short DiamondStoreCode => model.diamondStoreCode;

        public short BuyCount => model.buyCount;

        public string ProductName => LocaleControl.GetString(model.productName);

        public string ProductDescription => LocaleControl.GetString(model.productDescription);

        /// <summary>The player's purchases, as the server counts them.</summary>
        public int PaymentCount { get; set; }
    }

    /// <summary>The event that a product is in now; null for none, and when the player has bought all that it allows.</summary>
    public static Data? Of(short product) =>
        Current(TimeControl.CurrentTime).FirstOrDefault(it => it.DiamondStoreCode == product && it.PaymentCount < it.BuyCount);
}
