using System.Globalization;

namespace Lumora;

/// <summary>A product on a page of the shop. What a layout leaves out is passed over.</summary>
public sealed class StoreItem : Component, ICell<StoreProduct>
{
    private const int SoldOut = 40103079, Owned = 40103083, Free = 40103061, Next = 40103062, Held = 40103612;

    public Image ground = null!, picture = null!;
    public Text title = null!;
    public Text? description;

    /// <summary>How often it can still be bought.</summary>
    public Text count = null!;

    /// <summary>Takes its place where no details stand beside it.</summary>
    public Text? countAlone;
    public SceneObject? countBox;

    /// <summary>It has come since yesterday.</summary>
    public SceneObject newMark = null!;

    /// <summary>How long it is on sale.</summary>
    public SceneObject? timeLimit;

    /// <summary>Draws the eye to what will soon be gone.</summary>
    public SceneObject callBox = null!;
    public Countdown? timeLeft;

    /// <summary>What it adds to a point reward, in the reward's colour.</summary>
    public Graphic pointMark = null!;
    public Text pointValue = null!;

    public SceneObject? details;

    /// <summary>On packs whose cards can be looked at.</summary>
    public Image? previewSign;

    /// <summary>Uses what the player has of it, and how many that are.</summary>
    public SceneObject? btnUse;
    public Badge? owned;

    /// <summary>The same number for what is used elsewhere.</summary>
    public Text? held;
    public SceneObject? heldBox;

    public ButtonCache btnBuy = null!;

    /// <summary>One for each currency.</summary>
    public PriceView[] prices = [];

    /// <summary>Takes the place of the prices.</summary>
    public Text priceText = null!;
    public Countdown priceTime = null!;

    public StoreProduct Product { get; private set; } = null!;

    public void Show(StoreProduct product)
    {
        Product = product;
        DeliveredPicture.On(ground).Show(product.ProductBGImagePath);
        DeliveredPicture.On(picture).Show(product.ProductImagePath);
        title.Value = product.Name;
        description?.Value = product.Description;
        bool isAlone = countAlone is not null && !product.HasDetails;
        count.Value = isAlone ? "" : product.CountText;
        countAlone?.Value = isAlone ? product.CountText : "";
        countBox?.SetActive(count.Value != "");
        newMark.SetActive(product.StartAt?.AddDays(1) > TimeControl.CurrentTime.Date);
        details?.SetActive(product.HasDetails);
        if (previewSign is not null)
            DeliveredPicture.On(previewSign).Show(product.IsPack ? CardStoreControl.PreviewPath : null);
        ShowOwned(product as SpecialStoreControl.Data);
        ShowTime(product.EndAt);
        ShowPoints(product as RecommendStoreControl.Data);
        ShowPrice();
    }

    private void ShowOwned(SpecialStoreControl.Data? offer)
    {
        int count = offer?.Owned ?? 0;
        btnUse?.SetActive(count > 0 && offer!.IsUsable);
        owned?.Show(count);
        heldBox?.SetActive(count > 0 && !offer!.IsUsable);
        held?.Value = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Held), count);
    }

    private void ShowTime(DateTime? end)
    {
        timeLimit?.SetActive(end is not null);
        callBox.SetActive(timeLimit is not null && end is not null && !Product.IsSoldout);
        if (end is { } moment)
            timeLeft?.Run(moment);
    }

    private void ShowPoints(RecommendStoreControl.Data? offer)
    {
        PointRewardControl.Data? reward = offer?.PointReward;
        pointMark.Object.SetActive(reward is not null);
        if (reward is null)
            return;
        pointMark.Color = reward.PointColor;
        pointValue.Value = string.Create(CultureInfo.InvariantCulture, $"+{offer!.GetPoint}");
    }

    private void ShowPrice()
    {
        ADType gift = Product is CardStoreControl.Data pack ? pack.AdType : ADType.None;
        bool isFree = gift != ADType.None, isReady = isFree && ADControl.IsEnabled(gift);
        for (int i = 0; i < prices.Length; i++)
            prices[i].Show(!Product.IsSoldout && i < Product.Prices.Length ? Product.Prices[i] : null);
        picture.Color = Color.White with { A = Product.IsSoldout ? 0.45f : 1 };
        btnBuy.Interactable = !Product.IsSoldout && (!isFree || isReady);
        priceText.Value = Product.IsSoldout ? LocaleControl.GetString(Product.IsAllHave ? Owned : SoldOut)
            : isReady ? LocaleControl.GetString(Free)
            : isFree || Product.Prices.Length > 0 ? ""
            : Product.CallText;
        priceText.Object.SetActive(priceText.Value != "");
        priceTime.Object.SetActive(isFree && !isReady);
        if (!isFree || isReady)
            return;
        // Units in words are too long for the button.
        priceTime.Format = string.Format(CultureInfo.CurrentCulture, LocaleControl.GetString(Next), "{0}:{1:00}:{2:00}");
        priceTime.Run(ADControl.RemainingTime(gift), ShowPrice);
    }
}
