using CardKinds = Lumora.PaymentCategoryControl.PaymentCard;

namespace Lumora;

/// <summary>Shows which cards can come out of a pack.</summary>
public static class CardPackPreviewAssist
{
    /// <summary>It is a pack of such cards; materials only strengthen others.</summary>
    public static bool IsKnown(PaymentCategory kind) => kind != PaymentCategory.CARD_PACK_MATERIAL && CardKinds.IsPaymentTypeCardPack(kind);

    /// <param name="pack">The kind of pack.</param>
    /// <param name="description">What else there is to say about it.</param>
    /// <param name="isForSale">Off, it is only looked at.</param>
    /// <returns>Answers whether the player wants to buy it.</returns>
    public static PopupAnswer Open(PaymentCategory pack, string description, bool isForSale = true)
    {
        InventoryControl.UpdateDisplayGroupList(isForceSortAlphabet: true);
        return ViewControl.Ask("Custom/Popup_CardPack_Preview", new CardPackPreviewPopup.Params
        {
            cards = CardsOf(pack),
            message = description,
            btnOkText = isForSale ? null : "",
        });
    }

    /// <summary>By groups, sets and artists. Limited sets are only in better packs, and those of a year hold its own sets alone.</summary>
    public static CardControl.Data[] CardsOf(PaymentCategory pack)
    {
        bool isBetter = CardKinds.IsPaymentTypePremiumCardPack(pack);
        int[]? ofYear = CardPackYearControl.Map.Values.FirstOrDefault(it => it.Category == pack)?.ThemeList;
        return
        [
            .. from card in CardControl.Map.Values
               where card is { IsMaterial: false, Percentage: > 0, WithinPeriod: true, Theme: not null }
                   && (isBetter || !card.Theme.IsLimitedTheme) && (ofYear is null || ofYear.Contains(card.ThemeCode))
               orderby card.GroupIndex, card.GroupCode, card.ThemeCode, card.Artist?.Index ?? 0
               select card,
        ];
    }
}
