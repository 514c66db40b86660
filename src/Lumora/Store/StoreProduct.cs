using System.Globalization;
using Lang = Lumora.Language;

namespace Lumora;

/// <summary>
/// Something that a page of the shop sells. The kinds differ in what they cost, in the call that buys them and in how
/// often they were bought; the tile and the way through the purchase are the same for all.
/// </summary>
public abstract class StoreProduct(IOrderedStoreAsset row, string folder)
{
    private const int Left = 63215002, BoughtToday = 40103081, Unlimited = 40103066;

    public short Code => row.code;

    /// <summary>The menu on whose page it stands.</summary>
    public short StoreMenuID => row.storeMenuID;

    public virtual string Name => LocaleControl.GetString(row.productName ?? 0);

    public virtual string Description => row.productDescription is { } text ? LocaleControl.GetString(text) : "";

    public virtual WWWFile.DownloadPath? ProductImagePath => PathOf(row.productImage, folder, Code, "");

    public virtual WWWFile.DownloadPath? ProductBGImagePath => PathOf(row.productBgImage, folder, Code, "_s");

    /// <summary>With what comes on top.</summary>
    public int Quantity => row.quantity + row.bonusQuantity;

    /// <summary>It takes the height of the page; two others share it.</summary>
    public bool IsLarge => row.sizeType != 2;

    public short BadgeIconType => row.badgeIconType ?? 0;

    /// <summary>How often it can be bought; 0 for any number.</summary>
    public short BuyCount => row.buyCount;

    /// <summary>The limit is that of a day.</summary>
    public virtual bool IsOneDaySell => false;

    /// <summary>There is nothing in it that the player lacks.</summary>
    public virtual bool IsAllHave => false;

    public virtual bool IsSoldout => BuyCount > 0 && Count >= BuyCount;

    public virtual string CountText => BuyCount == 0 ? LocaleControl.GetString(Unlimited)
        : IsOneDaySell ? string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(BoughtToday), Count, BuyCount)
        : string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Left), Math.Max(BuyCount - Count, 0));

    /// <summary>Stands on the button of what has no price.</summary>
    public virtual string CallText => "";

    public virtual bool IsAvailable => true;

    public DateTime? StartAt => row.timeStartAt?.MsToDateTime();

    /// <summary>When the sale ends, or the day of one that is sold by the day.</summary>
    public virtual DateTime? EndAt
    {
        get
        {
            DateTime? end = row.timeEndAt?.MsToDateTime(), midnight = IsOneDaySell ? TimeControl.CurrentTime.Date.AddDays(1) : null;
            return end is null || midnight < end ? midnight : end;
        }
    }

    public abstract StoreBuyPopup.Price[] Prices { get; }

    protected abstract StoreBuyPopup.TYPE Type { get; }

    /// <summary>How often the player has bought the products of this kind.</summary>
    protected abstract Dictionary<short, long> Counts { get; }

    protected long Count => Counts.GetValueOrDefault(Code);

    /// <summary>Cards that need room.</summary>
    protected virtual int Cards => IsPack ? Quantity : 0;

    /// <summary>What is sold, where its cards can be looked at or it can be used.</summary>
    public virtual PaymentCategory Category => PaymentCategory.NONE;

    /// <summary>It holds cards that can be looked at.</summary>
    public bool IsPack => CardPackPreviewAssist.IsKnown(Category);

    /// <summary>Stands below the name when the player is asked.</summary>
    protected virtual string QuestionDetail => Description;

    /// <summary>What there is to know before it is bought; empty for nothing.</summary>
    public virtual string Details => "";

    public bool HasDetails => IsPack || Details != "";

    /// <summary>Tells more about it, and of a pack which cards can come out.</summary>
    /// <param name="isForSale">A pack can be bought there: the answer is a yes then.</param>
    public PopupAnswer ShowDetails(bool isForSale) => IsPack
        ? CardPackPreviewAssist.Open(Category, Description, isForSale)
        : ViewControl.OpenStoreDetailPopup(new() { imagePath = ProductImagePath, name = Name, message = Details });

    /// <summary>Asks the server for it.</summary>
    protected abstract NetworkHandler Order();

    /// <summary>Asked when the player has confirmed; false ends the purchase.</summary>
    protected virtual Flow<bool>? Check() => null;

    /// <summary>What is not granted by the reward road becomes the player's here.</summary>
    protected virtual void Take() { }

    /// <summary>Shows what came; null for the common way.</summary>
    protected virtual Func<NetworkHandler, IOperation?>? Show => null;

    /// <returns>Answers as a <see cref="Purchase"/> does.</returns>
    public virtual Flow<int> Buy() => new Purchase
    {
        Question = new()
        {
            type = Type,
            productPath = ProductImagePath,
            name = Name,
            detail = QuestionDetail,
            prices = Prices,
            detailClickedCallback = HasDetails ? popup => popup.StepAside(ShowDetails(isForSale: false)) : null,
        },
        Cards = Cards,
        Check = Check,
        Call = Order,
        Bought = _ =>
        {
            Counts[Code] = Count + 1;
            Take();
        },
        Show = Show,
    }.Make();

    /// <summary>Its pictures come with the tables, so that no page waits for them.</summary>
    protected void AddPictures()
    {
        AssetControl.AddDownloadPath(ProductImagePath);
        AssetControl.AddDownloadPath(ProductBGImagePath);
    }

    /// <summary>The picture for the player's language; null where there is none.</summary>
    internal static WWWFile.DownloadPath? PathOf(string[] pictures, string folder, short code, string form)
    {
        Lang language = LocaleControl.LanguageBuiltInType;
        return pictures.ElementAtOrDefault(language.GetIndex()) is { Length: > 0 } picture
            ? AssetPathControl.ToImagePath(picture, folder, code.ToString(CultureInfo.InvariantCulture), language.GetSuffix() + form)
            : null;
    }
}
