using System.Globalization;

namespace Lumora;

/// <summary>One of the things that the player's own shop offers today.</summary>
public sealed class MyStoreOffer(MyStoreInfo.MyStore offer, MyStoreControl.Data product)
{
    private const int Positions = 10700001, Surprise = 181600044;
    private const int DetailsKind = 63201001, DetailsTitle = 63202001, DetailsConfirm = 63204001, Until = 181600008, TimeFormat = 181600006;

    /// <summary>They burst out of a box, whatever is really in it.</summary>
    private static readonly PaymentCategory[] InBoxes =
    [
        PaymentCategory.DIAMOND, PaymentCategory.CARD_PACK_PREMIUM, PaymentCategory.RHYTHM_POINT, PaymentCategory.HEADPHONE, PaymentCategory.VEXACOIN,
        PaymentCategory.MIC,
    ];

    /// <summary>Those that can be shown, in the order of the list.</summary>
    public static List<MyStoreOffer> All =>
    [
        .. from it in MyStoreInfoControl.Info?.storeList ?? []
           let product = MyStoreControl.Find(it.myStoreDataCode)
           where product is not null && (product.GoodsType != MyStoreGoods.FixCard || CardControl.Find(it.cardID ?? 0) is not null)
           select new MyStoreOffer(it, product),
    ];

    /// <summary>Of a box that was bought.</summary>
    internal static Popup.Params Opening => new CollectEventOpenPopup.Params { isPremium = true, recycle = false, items = InBoxes };

    public MyStoreControl.Data Product => product;

    /// <summary>Null for items and boxes.</summary>
    public CardControl.Data? Card { get; } = product.GoodsType == MyStoreGoods.FixCard ? CardControl.Find(offer.cardID ?? 0) : null;

    public bool IsSoldOut => offer.availableCount < 1;

    public bool IsBox => product.GoodsType == MyStoreGoods.RandomBox;

    /// <summary>Below the name of a box stands what may be in it.</summary>
    public string Name => Card is null ? product.DescLocale.Split('\n')[0] : Card.Artist?.Name ?? "";

    public string Detail => Card is null ? IsBox ? LocaleControl.GetString(Surprise) : "" : Card.Theme?.Name ?? "";

    private string Description => Card is null ? product.DescLocale[(IsBox ? Name.Length : 0)..].Trim()
        : string.Format(CultureInfo.CurrentCulture, product.DescLocale, Card.GroupName, Detail, Name, $"{Position}{product.Grade}");

    private string Position => Card?.Artist?.Position is { } position ? $"{LocaleControl.GetString(Positions + (int)position)} " : "";

    /// <summary>Tells more about it, of a box what may be in it, and how long it is there.</summary>
    public IOperation ShowDetails() => IsBox
        ? ViewControl.OpenStoreDetailPopup(new() { imagePath = product.ProductIcon, name = Name, message = Description, end = MyStoreInfoControl.RefreshTime })
        : ViewControl.Ask("System/Popup_RemainTime_Notice_1Btn", new RemainTimePopup.Param
        {
            icon = LocaleControl.GetString(DetailsKind),
            title = LocaleControl.GetString(DetailsTitle),
            messageList = ["", Description],
            remainTimeTitle = LocaleControl.GetString(Until),
            timeFormat = LocaleControl.GetString(TimeFormat),
            EndTime = MyStoreInfoControl.RefreshTime,
            btnOkText = LocaleControl.GetString(DetailsConfirm),
        });

    /// <returns>Answers as a <see cref="Purchase"/> does.</returns>
    public Flow<int> Buy() => new Purchase
    {
        Question = new()
        {
            type = Card is null ? StoreBuyPopup.TYPE.MyStore : StoreBuyPopup.TYPE.CardPack,
            productPath = Card?.SmallImagePath ?? product.ProductIcon,
            name = Name,
            detail = Detail,
            prices = [product.Price],
            detailClickedCallback = popup => popup.StepAside(ShowDetails()),
        },
        Cards = Card is null ? 0 : product.Quantity,
        Call = () => Store.buyMyStore(null, offer.objectID),
        Bought = _ => offer.availableCount--,
        Opening = IsBox ? static () => ViewControl.Ask("Custom/Popup_MyShop_Open", Opening) : null,
        Refused = static code => code switch
        {
            ResponseCode.NOT_AVAILABLE_MYSTORE or ResponseCode.EXCEED_MYSTORE_BUY_COUNT or ResponseCode.NOT_TODAY_PRODUCT
                => ViewControl.Ask(PopupCodes.STORE_MYSTORE_ITEM_BUY_FAIL),
            _ => null,
        },
    }.Make();
}
