namespace Lumora;

/// <summary>The artist packs on sale. One pack may stand in several offers.</summary>
public abstract class ArtistStoreDataControl : Catalogue<short, ArtistStoreData, ArtistStoreDataControl.Data>
{
    public sealed class Data(ArtistStoreData model) : IEntry<ArtistStoreData, Data>
    {
        public static Data Of(ArtistStoreData row)
        {
            Data offer = new(row);
            AssetControl.AddDownloadPath(offer.ProductImagePath);
            AssetControl.AddDownloadPath(offer.DescriptionImagePath);
            return offer;
        }

        public short Code => model.code;

        /// <summary>The menu of the shop.</summary>
        public short StoreMenuID => model.storeMenuID;

        /// <summary>That of the artist.</summary>
        public int Group => model.group;

        /// <summary>The pack that it sells.</summary>
        public short ArtistPackID => model.artistPackID;

        public ArtistPackDataControl.Data? Pack => ArtistPackDataControl.Find(ArtistPackID);

        public string Name => LocaleControl.GetString(model.productName);

        public string Description => LocaleControl.GetString(model.description);

        public WWWFile.DownloadPath? ProductImagePath => PathOf(model.productImage, AssetPathControl.PATH_FOLDER_IMAGE_PRODUCT, "_p");

        /// <summary>The artist alone, for popups.</summary>
        public WWWFile.DownloadPath? DescriptionImagePath => PathOf(model.descriptionImage, AssetPathControl.PATH_FOLDER_IMAGE_DESC, "_d");

        /// <summary>The place of its badge, from 1 on; 0 for none.</summary>
        public short BadgeIconType => model.badgeIconType ?? 0;

        public bool IsFree => model.paymentType == ArtistStoreData.Free;

        /// <summary>It is shown, but nobody can buy it.</summary>
        public bool IsNonPurchasable => model.isNonPurchasable ?? false;

        public StoreBuyPopup.Price Price => new(GoodsCodes.KindOfItem(model.paymentType), (int)model.price);

        public DateTime? StartAt { get; } = TimeOf(model.timeStartAt);

        /// <summary>Null for an offer that stays.</summary>
        public DateTime? EndAt { get; } = TimeOf(model.timeEndAt);

        public bool HasBegun => StartAt is null || StartAt <= TimeControl.CurrentTime;

        /// <summary>What is not for sale has no end.</summary>
        public bool HasEnded => !IsNonPurchasable && EndAt <= TimeControl.CurrentTime;

        /// <summary>The player has the pack.</summary>
        public bool Purchased => Pack is { Purchased: true };

        public bool IsWorn => Purchased && UserControl.IsOpened && UserControl.ArtistPackCode == ArtistPackID;

        /// <summary>It can be bought now.</summary>
        public bool IsForSale => !(Purchased || IsFree || IsNonPurchasable || HasEnded);

        internal bool IsForThisDevice => model.targetDevice == Channel.COMMON || model.targetDevice == VersionControl.TargetDevice;

        private static DateTime? TimeOf(long? ms) => ms >= 1 ? ms.Value.MsToDateTime() : null;

        private WWWFile.DownloadPath? PathOf(string picture, string folder, string suffix) =>
            picture == "" ? null : AssetPathControl.ToImagePath(picture, folder, $"{Code}", suffix);
    }

    public static new void Open()
    {
        Catalogue<short, ArtistStoreData, Data>.Open();
        foreach (Data other in Map.Values.Where(static it => !it.IsForThisDevice).ToArray())
            Map.Remove(other.Code);
    }

    /// <summary>What a menu sells or has sold, in its order; nothing while packs are not in use.</summary>
    public static List<Data> OffersOf(short menu) =>
        ArtistPackDataControl.IsOnArtistPack ? [.. Ordered.Where(it => it.IsForThisDevice && it.StoreMenuID == menu && it.HasBegun)] : [];

    /// <summary>The first offer of a pack; null for one that nobody sells.</summary>
    public static Data? ArtistCodeFindData(short pack) => Map.Values.FirstOrDefault(it => it.ArtistPackID == pack);

    /// <summary>A sale of the menu has begun since then.</summary>
    public static bool HasNewItem(DateTime since, short menu) => OffersOf(menu).Exists(it => it.StartAt > since);
}
