using CardKinds = Lumora.PaymentCategoryControl.PaymentCard;

namespace Lumora;

/// <summary>The card packs on sale.</summary>
public abstract class CardStoreControl : Catalogue<short, CardStoreData, CardStoreControl.Data>
{
    public sealed class Data : StoreProduct, IEntry<CardStoreData, Data>
    {
        private readonly CardStoreData model;

        private Data(CardStoreData model) : base(model, AssetPathControl.PATH_FOLDER_IMAGE_STORE_CARD)
        {
            this.model = model;
            AddPictures();
        }

        public static Data Of(CardStoreData row) => new(row);

        /// <summary>The free gift by which it comes.</summary>
        public ADType AdType => (int)Code switch
        {
            StoreControl.FreeNormalCardPackCode => ADType.NormalCardPack,
            StoreControl.FreePremiumCardPackCode => ADType.PremiumCardPack,
            _ => ADType.None,
        };

        public bool IsAD => AdType != ADType.None;

        /// <summary>A free pack is there while its gift is offered.</summary>
        public override bool IsAvailable => !IsAD || ADControl.IsOffered(AdType);

        /// <summary>Of a gift the price tells when there is another one.</summary>
        public override string CountText => IsAD ? "" : base.CountText;

        public override StoreBuyPopup.Price[] Prices => IsAD ? [] : [new(Currency, model.price)];

        private PaymentCategory Currency => CardKinds.IsCardPackPremium(Category) || CardKinds.IsCardPackYear(Category)
            ? PaymentCategory.DIAMOND : PaymentCategory.RHYTHM_POINT;

        protected override StoreBuyPopup.TYPE Type => StoreBuyPopup.TYPE.CardPack;

        protected override Dictionary<short, long> Counts => StoreControl.CardPackCountMap;

        public override PaymentCategory Category => model.paymentCategory;

        protected override int Cards => Quantity;

        protected override NetworkHandler Order() => Store.buyCardPack(null, Code);

        public override Flow<int> Buy() => IsAD ? Flow.Run<int>(_ => ADAssist.OfferInStore(AdType)) : base.Buy();
    }

    /// <summary>The text with the address of the sign on packs whose cards can be looked at.</summary>
    private const int PreviewSign = 100704011;

    public static WWWFile.DownloadPath PreviewPath =>
        AssetPathControl.ToImagePath(LocaleControl.GetString(PreviewSign), AssetPathControl.PATH_FOLDER_IMAGE_STORE, $"{PreviewSign}");

    public static new void Open()
    {
        Catalogue<short, CardStoreData, Data>.Open();
        AssetControl.AddDownloadPath(PreviewPath);
    }
}
