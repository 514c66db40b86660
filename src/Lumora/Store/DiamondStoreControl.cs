/*
 * Shows each diamond row as a linked product, whose texts and pictures come from a running event
 * with its code, or else from the row itself.
 */
namespace Lumora;

/// <summary>Where diamonds come from. None is sold: each product leads to a place that gives some.</summary>
public abstract class DiamondStoreControl : Catalogue<short, DiamondStoreData, DiamondStoreControl.Data>
{
    public sealed class Data : LinkedProduct, IEntry<DiamondStoreData, Data>
    {
        private Data(DiamondStoreData model) : base(model, AssetPathControl.PATH_FOLDER_IMAGE_STORE_DIAMOND) => AddPictures();

        public static Data Of(DiamondStoreData row) => new(row);

        public override string Name => Event?.ProductName ?? base.Name;

        public override string Description => Event?.ProductDescription ?? base.Description;

        public override WWWFile.DownloadPath? ProductImagePath => Event?.ProductImagePath ?? base.ProductImagePath;

        public override WWWFile.DownloadPath? ProductBGImagePath => Event?.ProductBGImagePath ?? base.ProductBGImagePath;

        /// <summary>
        /// With 1 of 3 bought it gives 1/3; 3/3 does not appear, because Of no longer returns an
        /// event that is used up.
        /// </summary>
        public override string CountText => Event is { } running ? $"{running.PaymentCount}/{running.BuyCount}" : "";

        /// <summary>
        /// Looked up again on each read, so a change of PaymentCount shows without rebuilding the
        /// product.
        /// </summary>
        private CashPurchaseEventDataControl.Data? Event => CashPurchaseEventDataControl.Of(Code);
    }
}
