using System.Globalization;

namespace Lumora;

/// <summary>More places for cards, step by step: each one is there once the one before it was bought.</summary>
public abstract class CardInvenExpandStoreControl : Catalogue<short, CardInvenExpandStoreData, CardInvenExpandStoreControl.Data>
{
    /// <summary>The player can have more places than now.</summary>
    public static bool HasMore => Map.Values.Any(static it => !it.IsSoldout);

    public sealed class Data : StoreProduct, IEntry<CardInvenExpandStoreData, Data>
    {
        private const int Change = 127223102, AllBought = 60103001;

        private readonly CardInvenExpandStoreData model;

        private Data(CardInvenExpandStoreData model) : base(model, AssetPathControl.PATH_FOLDER_IMAGE_STORE_CARD_INVEN_EXPAND)
        {
            this.model = model;
            AddPictures();
        }

        public static Data Of(CardInvenExpandStoreData row) => new(row);

        /// <summary>The last one stays, to say that there is no more.</summary>
        public override bool IsAvailable =>
            model.currentExpandCount == Math.Min(UserControl.CardInvenExpandCount, Map.Values.Max(static it => it.model.currentExpandCount));

        public override bool IsSoldout => model.currentExpandCount < UserControl.CardInvenExpandCount;

        public override string Description => IsSoldout ? LocaleControl.GetString(AllBought) : base.Description;

        /// <summary>The places as they are and as they will be.</summary>
        public override string CountText => IsSoldout ? "" :
            string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Change), UserControl.CardInvenMaxCount, UserControl.CardInvenMaxCount + Quantity);

        protected override string QuestionDetail => CountText;

        public override StoreBuyPopup.Price[] Prices => [new(PaymentCategory.DIAMOND, model.price)];

        protected override StoreBuyPopup.TYPE Type => StoreBuyPopup.TYPE.InvenExpand;

        /// <summary>The player's own count says how far they have come.</summary>
        protected override Dictionary<short, long> Counts { get; } = [];

        protected override NetworkHandler Order() => Store.buyInvenExpand(null);

        protected override void Take()
        {
            UserControl.CardInvenExpandCount += Quantity;
            UserControl.CardInvenMaxCount += Quantity;
            TrackingBusinessControl.SendInvenExpand();
        }
    }
}
