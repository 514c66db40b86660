namespace Lumora;

/// <summary>An artist pack on the shop's page: it can be heard, bought, put on and taken off.</summary>
public sealed class ArtistPackItem : Component, ICell<ArtistPackItem.Params>
{
    /// <param name="Offer">What is shown.</param>
    /// <param name="IsUrgent">No other offer ends as soon.</param>
    /// <param name="IsHeard">Its artist is speaking.</param>
    public sealed record Params(ArtistStoreDataControl.Data Offer, bool IsUrgent, bool IsHeard);

    private const int Ended = 181600005, Free = 181500006;
    private const float Faded = 0.45f;

    public Image productImage = null!;
    public Text productName = null!, groupName = null!;
    public Emblem emblem = null!;
    public SceneObject voiceIcon = null!, signIcon = null!, lockIcon = null!;

    /// <summary>The badges that an offer can have, in their order.</summary>
    public SceneObject[] badgeIcon = [];

    /// <summary>How long it is on sale.</summary>
    public SceneObject timeLimit = null!;
    public Countdown periodText = null!;

    /// <summary>The signature, and the part of it that has been written.</summary>
    public RawImage signature = null!;
    public CanvasNode written = null!;

    /// <summary>Frame and badge of the one that is worn.</summary>
    public CanvasGroup worn = null!;
    public AnimationPlayer change = null!;

    /// <summary>Ticks that swing with the voice.</summary>
    public SceneObject ticks = null!;
    public SceneObject btnListen = null!, listen = null!, silence = null!;

    public ButtonCache btnBuy = null!;
    public SceneObject callBox = null!, btnEquip = null!, btnUnequip = null!;
    public PriceView[] prices = [];
    public Text priceText = null!;

    private bool wasWorn;

    public ArtistStoreDataControl.Data Offer { get; private set; } = null!;

    public void Show(Params item)
    {
        bool isOther = Offer != item.Offer;
        Offer = item.Offer;
        bool isOver = !Offer.Purchased && Offer.HasEnded;
        DeliveredPicture.On(productImage).Show(Offer.ProductImagePath);
        productImage.Color = Color.White with { A = isOver ? Faded : 1 };
        lockIcon.SetActive(isOver);
        productName.Value = Offer.Name;
        groupName.Value = GroupControl.Find(Offer.Group)?.ProfileGroupName ?? "";
        emblem.UpdateEmblem(GroupControl.Find(Offer.Group)?.EmblemImagePath);
        bool hasVoice = Offer.Pack is { VoiceUse: true };
        voiceIcon.SetActive(hasVoice);
        signIcon.SetActive(Offer.Pack is { SignatureUse: true });
        btnListen.SetActive(hasVoice);
        ticks.SetActive(item.IsHeard);
        listen.SetActive(!item.IsHeard);
        silence.SetActive(item.IsHeard);
        ShowBadge();
        ShowButton(isOver, item.IsUrgent);
        ShowWorn(isOther);
    }

    /// <summary>One at a time: the time that is left tells more than a word.</summary>
    private void ShowBadge()
    {
        DateTime? end = Offer.IsForSale ? Offer.EndAt : null;
        timeLimit.SetActive(end is not null);
        if (end is { } moment)
            periodText.Run(moment);
        for (int i = 0; i < badgeIcon.Length; i++)
            badgeIcon[i].SetActive(Offer.IsForSale && end is null && Offer.BadgeIconType == i + 1);
    }

    private void ShowButton(bool isOver, bool isUrgent)
    {
        btnEquip.SetActive(Offer is { Purchased: true, IsWorn: false });
        btnUnequip.SetActive(Offer.IsWorn);
        btnBuy.gameObject!.SetActive(!Offer.Purchased);
        btnBuy.Interactable = !isOver;
        callBox.SetActive(isUrgent);
        for (int i = 0; i < prices.Length; i++)
            prices[i].Show(i == 0 && Offer.IsForSale ? Offer.Price : null);
        priceText.Value = Offer.IsForSale ? "" : isOver ? LocaleControl.GetString(Ended) : Offer.IsFree ? LocaleControl.GetString(Free) : "-";
        priceText.Object.SetActive(priceText.Value != "");
    }

    private void ShowWorn(bool isOther)
    {
        bool isWorn = Offer.IsWorn;
        DeliveredPicture.On(signature).Show(Offer.Pack?.ArtistSignaturePathList[0]);
        if (isOther)
        {
            change.Stop();
            worn.Alpha = isWorn ? 1 : 0;
            written.SizeDelta = signature.CanvasNode!.Size;
        }
        else if (isWorn != wasWorn)
            change.Play(isWorn ? "PutOn" : "TakeOff");
        wasWorn = isWorn;
    }
}
