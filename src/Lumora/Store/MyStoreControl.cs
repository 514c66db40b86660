using System.Globalization;
using Lang = Lumora.Language;

namespace Lumora;

/// <summary>What may turn up in the player's own shop.</summary>
public abstract class MyStoreControl : Catalogue<short, MyStoreData, MyStoreControl.Data>
{
    public sealed class Data : IEntry<MyStoreData, Data>
    {
        private readonly MyStoreData model;

        private Data(MyStoreData model)
        {
            this.model = model;
            AssetControl.AddDownloadPath(ProductBgImage);
        }

        public static Data Of(MyStoreData row) => new(row);

        public MyStoreGoods GoodsType => model.goodsType;

        public int Quantity => model.quantity;

        /// <summary>That of a card.</summary>
        public CardGrade Grade => (CardGrade)(model.grade ?? (short)CardGrade.NON);

        public bool IsBest => model.bestProduct == 1;

        /// <summary>The text of cards has places for group, set, artist and grade.</summary>
        public string DescLocale => LocaleControl.GetString((int)model.descLocale);

        public StoreBuyPopup.Price Price => new(GoodsCodes.KindOfItem((int)model.paymentType), model.price);

        /// <summary>Items and boxes; a card has a picture of its own.</summary>
        public WWWFile.DownloadPath? ProductIcon => model.productIcon is { } icon ? ExtraResourceControl.Find(icon)?.DownloadPath : null;

        public WWWFile.DownloadPath? ProductBgImage
        {
            get
            {
                Lang language = LocaleControl.LanguageBuiltInType;
                return model.productBgImage.ElementAtOrDefault(language.GetIndex()) is { Length: > 0 } picture
                    ? AssetPathControl.ToImagePath(picture, AssetPathControl.PATH_FOLDER_IMAGE_MYSTORE_ITEM_BG,
                        model.code.ToString(CultureInfo.InvariantCulture), language.GetSuffix())
                    : null;
            }
        }
    }
}
