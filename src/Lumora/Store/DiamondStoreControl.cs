namespace Lumora;

/// <summary>Where diamonds come from. None is sold: each product leads to a place that gives some.</summary>
public abstract class DiamondStoreControl : Catalogue<short, DiamondStoreData, DiamondStoreControl.Data>
{
    public sealed class Data : StoreProduct, IEntry<DiamondStoreData, Data>
    {
        private readonly DiamondStoreData model;

        private Data(DiamondStoreData model) : base(model, AssetPathControl.PATH_FOLDER_IMAGE_STORE_DIAMOND)
        {
            this.model = model;
            AddPictures();
        }

        public static Data Of(DiamondStoreData row) => new(row);

        /// <summary>The way there, which the game follows.</summary>
        public string Link => model.sku;

        public override StoreBuyPopup.Price[] Prices => [];

        protected override StoreBuyPopup.TYPE Kind => StoreBuyPopup.TYPE.NONE;

        protected override Dictionary<short, long> Counts => StoreControl.DiamondCountMap;

        protected override NetworkHandler Order() => throw new InvalidOperationException("Diamonds are not sold");
    }
}
