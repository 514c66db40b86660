/*
 * Turns each row of the rhythm point table into a product paid in diamonds at the row's price.
 * Purchase counts are kept apart from other shops' in RythemCountMap, and the order names the
 * product by its code alone.
 */
namespace Lumora;

/// <summary>The rhythm points on sale.</summary>
public abstract class RhythmPointStoreControl : Catalogue<short, RhythmPointStoreData, RhythmPointStoreControl.Data>
{
    public sealed class Data : StoreProduct, IEntry<RhythmPointStoreData, Data>
    {
        private readonly RhythmPointStoreData model;

        private Data(RhythmPointStoreData model) : base(model, AssetPathControl.PATH_FOLDER_IMAGE_STORE_RHYTHM_POINT)
        {
            this.model = model;
            AddPictures();
        }

        public static Data Of(RhythmPointStoreData row) => new(row);

        /// <summary>
        /// Made from the amount, so the row's productName is not read here.
        /// </summary>
        public override string Name => RewardLook.NameOf(new(PaymentCategory.RHYTHM_POINT, Quantity));

        public override StoreBuyPopup.Price[] Prices => [new(PaymentCategory.DIAMOND, model.price)];

        protected override StoreBuyPopup.TYPE Type => StoreBuyPopup.TYPE.RhythmPoint;

        protected override Dictionary<short, long> Counts => StoreControl.RythemCountMap;

        protected override NetworkHandler Order() => Store.buyRhythmPoint(null, Code);
    }
}
