/*
 * Sells cards from the inventory, one at a time or as a bundle, in two coroutines that pause at
 * each question to the player. Both check on the client first, then ask, and only then hand the
 * cards to InventoryControl, which takes them away once the server has agreed. CanSell decides
 * what a bundle may contain.
 */
using System.Collections;
using CardItem = Lumora.InventoryControl.CardItem;

namespace Lumora;

// Cards are given away for rhythm points.
public partial class InventoryScene
{
    private const int CardIsLocked = 22, SureOfBundle = 58, BundleSold = 59, NothingToSell = 60;
    private const int LeaderStays = 40103741;

    /// <summary>The server takes no more at once.</summary>
    private const int MostInBundle = 100;

    private IEnumerator SellCard()
    {
        // The card is held in a local, so a selection that changes while the popup is open does
        // not change what is sold.
        if (selectedCardItem is not { } card)
            yield break;
        if (card.IsLock)
        {
            ViewControl.OpenLocalePopup(CardIsLocked, null);
            yield break;
        }
        if (card.ObjectID == UserControl.LeaderCard)
        {
            Toast.Show(LeaderStays);
            yield break;
        }
        PopupAnswer sure = ViewControl.Ask("Custom/Popup_Card_Sell",
            new CardSellPopup.Params { cardParam = ViewControl.GetLargeCardViewData(card), price = card.SellPrice });
        yield return sure;
        if (!sure.IsOk)
            yield break;
        yield return LoadingIndicator.While(Flow.Of<int>(done => InventoryControl.Sell(card, done)));
    }

    private IEnumerator SellCardBundle()
    {
        CardSellBundlePopup.Params choice = new();
        PopupAnswer answer = ViewControl.Ask("Custom/Popup_Card_Sell_Bundle", choice);
        yield return answer;
        if (!answer.IsOk)
            yield break;
        // The limits are read after the answer, because choice went into the popup. The order of
        // the display list decides who gets in: of 130 cards that pass, the first 100 are sold and
        // 30 stay.
        List<CardItem> cards = [.. displayCardList.Where(card => CanSell(card, choice)).Take(MostInBundle)];
        if (cards.Count == 0)
        {
            ViewControl.OpenLocalePopup(NothingToSell, null);
            yield break;
        }
        // Summed once, so that the player is asked about, credited with and told the same number.
        int price = cards.Sum(static card => card.SellPrice);
        PopupAnswer sure = ViewControl.Ask(SureOfBundle, cards.Count, price.ToCommaSeparatedStringI());
        yield return sure;
        if (!sure.IsOk)
            yield break;
        // Numbers and cards come from the same list and so agree in order and length, which
        // SellBundle relies on.
        Flow<int> selling = Flow.Of<int>(done => InventoryControl.SellBundle(cards, [.. cards.Select(static card => card.ObjectID)], price, done));
        yield return LoadingIndicator.While(selling);
        if (selling.Answer == GameControl.Succeeded)
            ViewControl.OpenLocalePopupMessageFormat(BundleSold, price.ToCommaSeparatedStringI(), null);
    }

    /// <summary>What plays, is locked or leads stays, and so does what only strengthens others.</summary>
    private static bool CanSell(CardItem card, CardSellBundlePopup.Params choice) =>
        card is { IsEquip: false, IsLock: false, IsMaterial: false, IsMaterialCard: false, IsUnAvailableCard: false } && card.ObjectID != UserControl.LeaderCard
        && card.Grade <= choice.maxGrade && card.Level <= choice.maxLevel && (choice.limitedTheme || card.Card?.Theme is { IsLimitedTheme: false });
}
