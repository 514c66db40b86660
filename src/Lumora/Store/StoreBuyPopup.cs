using Cash = Lumora.PaymentCategoryControl.PaymentCash.TYPE;

namespace Lumora;

/// <summary>Asks before something is bought, and shows what the player will have left. Who cannot pay is told so instead.</summary>
public sealed class StoreBuyPopup : Popup<StoreBuyPopup.Params>
{
    /// <summary>The page from which something comes.</summary>
    public enum TYPE
    {
        NONE = -1,
        RhythmPoint = 1,
        Headphone,
        CardPack,
        InvenExpand,
        Recommend,
        Special,
        MyLobby = 8,
        MyStore,
        ArtistPack,
        Profile,
    }

    public readonly record struct Price(PaymentCategory Currency, int Amount)
    {
        public Price(Goods fee) : this(fee.Kind, fee.Quantity) { }

        public Cash Kind => PaymentCategoryControl.PaymentCash.GetPaymentCashType(Currency);

        public bool IsCovered => PaymentCategoryControl.PaymentCash.CashCountCheck(Kind, Amount);
    }

    public new sealed class Params : Popup.Params
    {
        public TYPE type = TYPE.NONE;

        public WWWFile.DownloadPath? productPath;

        public string name = "";

        /// <summary>A line below the name.</summary>
        public string detail = "";

        /// <summary>One currency or two.</summary>
        public Price[] prices = [];

        /// <summary>Runs for the sign on the picture, which is there only with it; the popup stays open.</summary>
        public Action<Popup>? detailClickedCallback;

        public bool IsPayShortage => Array.Exists(prices, static it => !it.IsCovered);
    }

    /// <summary>The places of pictures: of a pack, a background, room for cards, a face, and anything else.</summary>
    public SceneObject[] pictures = [];

    public Text? productName, detail;

    /// <summary>One for each currency.</summary>
    public PriceView[] prices = [], balances = [];

    public ButtonCache btnDetail = null!;

    public void OnClickDetail() => Given.detailClickedCallback?.Invoke(this);

    protected override void OnBuild()
    {
        base.OnBuild();
        int place = Given.type switch { TYPE.CardPack => 0, TYPE.MyLobby => 1, TYPE.InvenExpand => 2, TYPE.Profile => 3, _ => 4 };
        for (int i = 0; i < pictures.Length; i++)
            pictures[i].SetActive(i == place);
        if (pictures[place].GetInChildren<Image>() is { } image)
            DeliveredPicture.On(image).Show(Given.productPath);
        productName?.Value = Given.name;
        detail?.Value = Given.detail;
        detail?.Object.SetActive(Given.detail != "");
        for (int i = 0; i < prices.Length; i++)
        {
            Price? price = i < Given.prices.Length ? Given.prices[i] : null;
            prices[i].Show(price);
            balances[i].Show(price);
        }
        btnDetail.gameObject!.SetActive(Given.detailClickedCallback is not null);
        if (Given.IsPayShortage)
            MessageString = PaymentCategoryControl.PaymentCash.GetPayShortageMsg(Given.prices is [var only] ? only.Kind : Cash.NONE);
    }
}
