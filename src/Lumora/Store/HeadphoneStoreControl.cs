/*
 * Sells headphones and microphones for diamonds, naming each product after its category and
 * quantity. Check adds a limit for microphones alone: with 8 held, a maximum of 10 and a quantity
 * of 3, it opens a popup and answers false once that closes, whereas a quantity of 2 still fits
 * and gives null.
 */
namespace Lumora;

/// <summary>The headphones and microphones on sale.</summary>
public abstract class HeadphoneStoreControl : Catalogue<short, HeadphoneStoreData, HeadphoneStoreControl.Data>
{
    public sealed class Data : StoreProduct, IEntry<HeadphoneStoreData, Data>
    {
        private readonly HeadphoneStoreData model;

        private Data(HeadphoneStoreData model) : base(model, AssetPathControl.PATH_FOLDER_IMAGE_STORE_HEADPHONE)
        {
            // The base constructor has already run by now, with model still null; Name and Prices
            // read it, so it is set before AddPictures.
            this.model = model;
            AddPictures();
        }

        public static Data Of(HeadphoneStoreData row) => new(row);

        public override string Name => RewardLook.NameOf(new(model.itemCategory, Quantity));

        public override StoreBuyPopup.Price[] Prices => [new(PaymentCategory.DIAMOND, model.price)];

        protected override StoreBuyPopup.TYPE Type => StoreBuyPopup.TYPE.Headphone;

        protected override Dictionary<short, long> Counts => StoreControl.HeadPhoneCountMap;

        protected override NetworkHandler Order() => Store.buyHeadphone(null, Code);

        /// <summary>Nobody can hold more microphones than so many.</summary>
        protected override Flow<bool>? Check() => model.itemCategory != PaymentCategory.MIC || UserControl.Mic + Quantity <= UserControl.MaxMicCount
            ? null
            : Flow.Of<bool>(static done => ViewControl.OpenLimitMicPopup(() => done(false)));
    }
}
