namespace Lumora;

/// <summary>Events of products on the diamond page.</summary>
public abstract class CashPurchaseEventDataControl : Catalogue<short, CashPurchaseEventData, CashPurchaseEventDataControl.Data>
{
    public sealed class Data : IEntry<CashPurchaseEventData, Data>
    {
        private readonly CashPurchaseEventData model;

        private Data(CashPurchaseEventData model)
        {
            this.model = model;
            AssetControl.AddDownloadPath(ProductImagePath);
            AssetControl.AddDownloadPath(ProductBGImagePath);
        }

        public static Data Of(CashPurchaseEventData row) => new(row);

        public short DiamondStoreCode => model.diamondStoreCode;

        public short BuyCount => model.buyCount;

        public string ProductName => LocaleControl.GetString(model.productName);

        public string ProductDescription => LocaleControl.GetString(model.productDescription);

        /// <summary>Null where the product keeps its own.</summary>
        public WWWFile.DownloadPath? ProductImagePath => PathOf(model.productImage, "");

        public WWWFile.DownloadPath? ProductBGImagePath => PathOf(model.productBgImage, "_s");

        /// <summary>The player's purchases, as the server counts them.</summary>
        public int PaymentCount { get; set; }

        private WWWFile.DownloadPath? PathOf(string[] pictures, string form) =>
            StoreProduct.PathOf(pictures, AssetPathControl.PATH_FOLDER_IMAGE_CASH_PURCHASE_EVENT, model.code, form);
    }

    /// <summary>The event that a product is in now; null for none, and when the player has bought all that it allows.</summary>
    public static Data? Of(short product) =>
        Current(TimeControl.CurrentTime).FirstOrDefault(it => it.DiamondStoreCode == product && it.PaymentCount < it.BuyCount);
}
