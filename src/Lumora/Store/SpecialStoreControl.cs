namespace Lumora;

/// <summary>The special offers, some of which have two prices.</summary>
public abstract class SpecialStoreControl : Catalogue<short, SpecialStoreData, SpecialStoreControl.Data>
{
    public sealed class Data : StoreProduct, IEntry<SpecialStoreData, Data>
    {
        private readonly SpecialStoreData model;

        private Data(SpecialStoreData model) : base(model, AssetPathControl.PATH_FOLDER_IMAGE_STORE_SPECIAL)
        {
            this.model = model;
            AddPictures();
        }

        public static Data Of(SpecialStoreData row) => new(row);

        /// <summary>What is sold, and which one of its kind.</summary>
        public override PaymentCategory Category => model.paymentCategory;

        public int ItemDetailCode => model.itemDetailCode ?? 0;

        /// <summary>How many the player has.</summary>
        public int Owned => Category switch
        {
            PaymentCategory.THEME_CHANGER => UserControl.ThemeChanger,
            PaymentCategory.CARD_PACK_MATERIAL => InventoryControl.GetMaterialCardCount(ItemDetailCode),
            PaymentCategory.JUMPUP_TICKET => (int)UserControl.FindJumpUpTicketCount(),
            _ => (int)UserControl.FindSelectCardCount(Category, ItemDetailCode),
        };

        /// <summary>The shop leads to where it is used; a class is only jumped over at the end of a week.</summary>
        public bool IsUsable => Category != PaymentCategory.JUMPUP_TICKET;

        /// <summary>
        /// Others stand below another offer, and not on the page. Who rises into the highest class, or is there, has none to jump into.
        /// </summary>
        public override bool IsAvailable => (model.parentsID ?? -1) == -1
            && (Category != PaymentCategory.JUMPUP_TICKET || LeagueControl.LeagueClass + 1 < LeagueWeeklyClass.CLASS_M3);

        public override bool IsOneDaySell => model.onedaySell ?? false;

        public override string Details => model.description is { } text ? LocaleControl.GetString(text) : "";

        public override StoreBuyPopup.Price[] Prices =>
            [.. Price(model.payment1, model.price1), .. Price(model.payment2, model.price2)];

        /// <summary>Chooses cards with a ticket; sets are changed and cards strengthened in the inventory.</summary>
        public Flow<bool> Use() => Category is PaymentCategory.THEME_CHANGER or PaymentCategory.CARD_PACK_MATERIAL
            ? ProvideControl.LeaveForInventory(isForUpgrade: Category == PaymentCategory.CARD_PACK_MATERIAL)
            : SelectCardTicketAssist.Open(Category, ItemDetailCode);

        protected override StoreBuyPopup.TYPE Type => StoreBuyPopup.TYPE.Special;

        protected override Dictionary<short, long> Counts => StoreControl.SpecialUserBuyCountMap;

        protected override int Cards => Category == PaymentCategory.CARD_PACK_MATERIAL ? Quantity : base.Cards;

        protected override NetworkHandler Order() => Store.buySpecialItem(null, Code);

        private static StoreBuyPopup.Price[] Price(PaymentCategory? currency, int? amount)
            => currency is { } kind && amount is { } price ? [new(kind, price)] : [];
    }
}
