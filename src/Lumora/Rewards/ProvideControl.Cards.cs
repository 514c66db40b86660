namespace Lumora;

// Cards go into the inventory. A pack with a picture is torn open, other cards of a kind are shown all together.
public static partial class ProvideControl
{
    /// <summary>The cards in what was given, all of them new. Nobody owns them yet.</summary>
    public static InventoryControl.CardItem[] CollectCards(Data data)
    {
        // A choice of cards is no card yet.
        bool areCards = PaymentCategoryControl.PaymentCard.IsPaymentTypeCardPack(data.PaymentCat) && data.PaymentCat != PaymentCategory.LIMITED_CARD_SELECT;
        return areCards && data.ToCard() is { } cards ? [.. cards.Select(static card => new InventoryControl.CardItem(card) { IsNew = true })] : [];
    }

    public static void AddCardPack_Normal(Data data, string? tag) => AddPack(data, tag, static it => it.NormalCardSheet, "Normal");

    public static void AddCardPack_Premium(Data data, string? tag) => AddPack(data, tag, static it => it.PremiumCardSheet, "Premium");

    public static void AddCardPack_VIP(Data data, string? tag) =>
        AddPack(data, tag, static it => it.PremiumCardSheet, "VIP", GoodsCodes.PackSizes.Contains(data.Quantity));

    public static void AddCardPack_Year(Data data, string? tag)
    {
        int year = data.PaymentCat <= PaymentCategory.CARD_PACK_YEAR_2018
            ? 2015 + (data.PaymentCat - PaymentCategory.CARD_PACK_YEAR_2015) : Math.Min(2019 + (data.PaymentCat - PaymentCategory.CARD_PACK_YEAR_2019), 2020);
        AddCards(data, tag, static it => it.PremiumCardSheet, $"Year{year}", CardPackYearControl.FindCategoryIconPath(data.PaymentCat, data.Quantity));
    }

    public static void AddCardPack_Special(Data data, string? tag)
    {
        string grade = data.ToCard() is [{ grade: >= CardGrade.C and <= CardGrade.R } card, ..] ? $"_{card.grade}" : "";
        AddCards(data, tag, static it => it.SpecialCardSheet, $"Card_1{grade}", iconPath: null);
    }

    public static void AddCardPack_Material(Data data, string? tag)
    {
        Provide provide = At(data, tag);
        InventoryControl.CardItem[] cards = CollectCards(data);
        if (cards.Length == 0)
            return;
        InventoryControl.AddCardList(cards);
        MaterialCardRaw? held = provide.MaterialCardSheet.Find(it => it.Card.CardID == cards[0].CardID);
        if (held is null)
            provide.MaterialCardSheet.Add(held = new(cards[0]));
        held.Count += data.Quantity;
    }

    /// <summary>A pack of another size looks like the smallest.</summary>
    private static void AddPack(Data data, string? tag, Func<Provide, List<CardRaw>> sheet, string kind, bool hasPicture = true) => AddCards(data, tag, sheet,
        GoodsCodes.PackSizes.Contains(data.Quantity) ? $"{kind}{data.Quantity}" : kind,
        hasPicture ? ExtraResourceControl.FindPath(GoodsCodes.PictureOf(data.PaymentCat, data.Quantity)) : null);

    /// <param name="data">What was given.</param>
    /// <param name="tag">Its tag.</param>
    /// <param name="sheet">Where the cards go when no pack is torn open.</param>
    /// <param name="name">Kind and size.</param>
    /// <param name="iconPath">The pack.</param>
    private static void AddCards(Data data, string? tag, Func<Provide, List<CardRaw>> sheet, string name, WWWFile.DownloadPath? iconPath)
    {
        Provide provide = At(data, tag);
        InventoryControl.CardItem[] cards = CollectCards(data);
        if (cards.Length == 0)
            return;
        InventoryControl.AddCardList(cards);
        CardRaw pack = new(cards, data.PaymentCat, iconPath, name);
        List<CardRaw> shownTogether = sheet(provide);
        if (iconPath is not null)
            provide.CardPack.Add(pack);
        else if (shownTogether is [{ } first])
            shownTogether[0] = first with { CardItems = [.. first.CardItems, .. cards] };
        else
            shownTogether.Add(pack);
    }
}
