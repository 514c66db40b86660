/*
 * Turns banner rows into entries with a picture, a linked menu and an order for the shop's first
 * page. Of wraps a row and registers its picture for download; DisplayList takes the current
 * entries by OrderIndex, and StorePopup splits them into pages.
 */
using System.Globalization;

namespace Lumora;

/// <summary>The banners of the shop's first page.</summary>
public abstract class StoreNewsControl : Catalogue<short, StoreHomeData, StoreNewsControl.Data>
{
    public sealed class Data(StoreHomeData model) : IEntry<StoreHomeData, Data>
    {
        public static Data Of(StoreHomeData row)
        {
            Data banner = new(row);
            AssetControl.AddDownloadPath(banner.ProductImagePath);
            return banner;
        }

        public short OrderIndex => model.orderIndex;

        public DateTime? StartAt => model.timeStartAt?.MsToDateTime();

        /// <summary>The menu to which it leads; -1 for none.</summary>
        public short LinkedStore => model.LinkedStore ?? -1;

        public WWWFile.DownloadPath? ProductImagePath
        {
            // A language without a case of its own takes the JP picture and folder; an empty
            // picture name gives null instead of a path.
            get
            {
                (string picture, string folder) = LocaleControl.LanguageBuiltInType switch
                {
                    Language.koKR => (model.bannerContentsKR, AssetPathControl.PATH_FOLDER_IMAGE_STORE_BANNER_KR),
                    Language.zhTW => (model.bannerContentsTW, AssetPathControl.PATH_FOLDER_IMAGE_STORE_BANNER_TW),
                    _ => (model.bannerContentsJP, AssetPathControl.PATH_FOLDER_IMAGE_STORE_BANNER_JP),
                };
                return picture == "" ? null : AssetPathControl.ToImagePath(picture, folder, model.code.ToString(CultureInfo.InvariantCulture));
            }
        }
    }

    /// <summary>
    /// Built anew on each read, from the time at that moment; banners with equal OrderIndex keep
    /// the order in which Current gives them.
    /// </summary>
    public static List<Data> DisplayList => [.. Current(TimeControl.CurrentTime).OrderBy(static it => it.OrderIndex)];
}
