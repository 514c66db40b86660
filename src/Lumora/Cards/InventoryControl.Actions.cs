/*
 * Carries out equipping, selling, locking and exchanging of cards through requests to
 * CardInventory. The change to cards, decks and points is usually wrapped by Then, which runs it
 * after a success and calls the callback last. Changes to several cards are made quietly and
 * followed by a Notify for the whole lot, so listeners see the finished state. ThemeExchange
 * handles its answer itself, because it receives a new card.
 */
namespace Lumora;

// What players do with their cards. The server is asked first; cards and decks change when it has agreed. Each callback
// gets 1000 or why not.
public static partial class InventoryControl
{
    /// <summary>
    /// Stands in for the server's own code when locking fails, and for an exchange that succeeded
    /// but brought no card.
    /// </summary>
    private const int Failed = -1000;

    /// <param name="isEnterImmediately">Makes no difference.</param>
    /// <param name="beforeCardItem">The card that makes room, if there is one.</param>
    /// <param name="cardItem">The card that comes.</param>
    /// <param name="callback">Told after everybody else.</param>
    public static void Equip(bool isEnterImmediately, CardItem? beforeCardItem, CardItem? cardItem, Action<int>? callback)
    {
        // Without a new card nothing is asked of the server, and beforeCardItem stays where it is.
        if (cardItem is null)
            callback?.Invoke(GameControl.Succeeded);
        else
            CardInventory.equip(Then(callback, () =>
            {
                // The old card leaves quietly and the new one is announced, so listeners hear of
                // the swap once, when both steps are done.
                DeckOf(beforeCardItem)?.UnequipCard(beforeCardItem!, isNotifyEvent: false);
                DeckOf(cardItem)?.EquipCard(cardItem, isNotify: true);
            }), cardItem.ObjectID);
    }

    public static void MulitEquip(CardItem[]? cardItems, Action<int>? callback)
    {
        if (cardItems is null or [])
            callback?.Invoke(GameControl.Succeeded);
        else
            CardInventory.multiEquip(Then(callback, () =>
            {
                // Each card goes to the deck of its own group, so the array may span several
                // decks. Seven cards cause one notification, not seven.
                foreach (CardItem card in cardItems)
                    DeckOf(card)?.EquipCard(card, isNotify: false);
                Notify(EquipKey);
            }), IdsOf(cardItems));
    }

    public static void Unequip(CardItem? cardItem, Action<int>? callback)
    {
        // No card counts as done: the callback gets its success at once, before this method
        // returns.
        if (cardItem is null)
            callback?.Invoke(GameControl.Succeeded);
        else
            CardInventory.unequip(Then(callback, () => DeckOf(cardItem)?.UnequipCard(cardItem, isNotifyEvent: true)), cardItem.ObjectID);
    }

    public static void MulitUnequip(CardItem[]? cardItems, Action<int>? callback)
    {
        if (cardItems is null or [])
            callback?.Invoke(GameControl.Succeeded);
        else
            CardInventory.multiUnequip(Then(callback, () =>
            {
                // Quiet for the same reason as in MulitEquip; the single Notify below speaks for
                // all the cards.
                foreach (CardItem card in cardItems)
                    DeckOf(card)?.UnequipCard(card, isNotifyEvent: false);
                Notify(UnequipKey);
            }), IdsOf(cardItems));
    }

    /// <summary>
    /// Hands over a copy, so the caller may change its array while the request is under way. The
    /// array itself must not be null.
    /// </summary>
    public static void AllUnequipCard(CardItem[] cardItems, Action<int>? callback) => MulitUnequip([.. cardItems], callback);

    /// <summary>Equips the best of these cards for every artist whose present card is weaker.</summary>
    public static void AutoEquipCard(CardItem[] cardItems, Action? callback)
    {
        // Cards without an artist drop out, then the highest StatSummary per artist is compared
        // with the card in the deck. Against 900 in the deck, a best of 950 goes in, while another
        // 900 does not, since a tie keeps the present card. An empty place counts as -1, so even a
        // sum of 0 fills it.
        CardItem[] best = [.. cardItems.Where(static card => card.Card?.Artist is not null).GroupBy(static card => card.Card!.ArtistCode)
            .Select(static it => it.MaxBy(static card => card.StatSummary)!).Where(IsBetterCard)];
        // The code is dropped, so the callback also runs after a failure. If no card is better,
        // MulitEquip ends the flow at once without a request.
        Flow<int> equipping = new(_ => callback?.Invoke());
        MulitEquip(best, equipping.End);
        LoadingIndicator.While(equipping);
    }

    /// <summary>Null for an empty place.</summary>
    public static CardItem? GetEquippedCard(int artistCode) =>
        ArtistControl.Find(artistCode) is { } artist ? FindToGroupItem(artist.GroupCode)?.CardItemList.ElementAtOrDefault(artist.Index) : null;

    /// <summary>It is stronger than the card that its artist has in the deck.</summary>
    public static bool IsBetterCard(CardItem card) => card.Card is { } data && (GetEquippedCard(data.ArtistCode)?.StatSummary ?? -1) < card.StatSummary;

    public static void Sell(CardItem? cardItem, Action<int>? callback)
    {
        if (cardItem is null)
            callback?.Invoke(GameControl.Succeeded);
        else
            CardInventory.sell(Then(callback, () => TakeSold([cardItem], cardItem.SellPrice)), cardItem.ObjectID);
    }

    /// <param name="sellList">The cards.</param>
    /// <param name="sellArray">Their numbers.</param>
    /// <param name="totalPrice">What they bring, as the player was told.</param>
    /// <param name="callback">Told after everybody else.</param>
    public static void SellBundle(List<CardItem>? sellList, long[] sellArray, int totalPrice, Action<int>? callback)
    {
        // The cards are gone through only when the answer comes, so the list must stay unchanged
        // until then. As many leave as numbers were sent: with 5 cards and 3 numbers the first 3
        // go, yet totalPrice is credited in full. Both lists therefore need the same order and
        // length.
        if (sellList is null or [])
            callback?.Invoke(GameControl.Succeeded);
        else
            CardInventory.sellBundle(Then(callback, () => TakeSold(sellList.Take(sellArray.Length), totalPrice)), sellArray);
    }

    /// <summary>
    /// Whatever code a failure has, the callback gets -1000. The lock is set on the card only after
    /// a success, and no Notify follows, so the caller has to refresh what it shows.
    /// </summary>
    public static void LockCard(Action<int>? callback, CardItem cardItem, bool isLock) =>
        LoadingIndicator.While(CardInventory.lockCard(Then(code => callback?.Invoke(code == GameControl.Succeeded ? code : Failed),
            () => cardItem.IsLock = isLock), cardItem.ObjectID, isLock));

    public static void MultiLock(CardItem[] cardItems, bool isLock, Action<int>? callback) =>
        CardInventory.multiLock(Then(code => callback?.Invoke(code == GameControl.Succeeded ? code : Failed), () =>
        {
            // All cards are changed before AllLockKey goes out, so no listener sees half of them
            // locked.
            foreach (CardItem card in cardItems)
                card.IsLock = isLock;
            Notify(AllLockKey);
        }), IdsOf(cardItems), isLock);

    /// <summary>Exchanges the card for the artist's card of another set.</summary>
    public static void ThemeExchange(CardItem targetCardItem, Action<int, CardItem?>? callback) => CardInventory.changeTheme((handle, card) =>
    {
        // The card decides, not the code alone: a success without a card is reported as -1000, a
        // failure with its own code. Neither changes anything here.
        if (card is null)
        {
            callback?.Invoke(handle.isSucceed ? Failed : handle.code, null);
            return;
        }
        CardItem got = new(card);
        UserControl.ThemeChanger--;
        // Noted before the old card leaves the map, because the new one is to take its place in
        // the deck.
        bool wasEquipped = targetCardItem.IsEquip;
        CardMap.Remove(targetCardItem.ObjectID);
        AddCard(got);
        if (wasEquipped)
            DeckOf(got)?.EquipCard(got, isNotify: false);
        Notify(GetKey);
        Notify(CountKey);
        // The callback waits for the card book and gets the code of that step. A card that is not
        // null thus means the exchange itself is done, whatever the code.
        CardBookControl.RegistWithCardItemMap(new() { [got.ObjectID] = got }, code => callback?.Invoke(code, got), ignoreGradeup: false);
    }, targetCardItem.ObjectID);

    /// <summary>
    /// Runs after the server's agreement. The price is added once for the whole lot and not worked
    /// out from the cards, so the caller must pass the sum.
    /// </summary>
    private static void TakeSold(IEnumerable<CardItem> cards, int price)
    {
        UserControl.FreeRhythmPoint += price;
        foreach (CardItem card in cards)
        {
            CardMap.Remove(card.ObjectID);
            TrackingBusinessControl.SendCardSell(card);
        }
        // Points and map are both up to date by now, so listeners can read either.
        Notify(SellKey);
        Notify(CountKey);
    }

    /// <summary>
    /// Makes the handler for a request. The change comes before the callback, which can therefore
    /// rely on the new state. The code passed on tells only what the server answered: 1000 for a
    /// success, else the server's code, with change skipped.
    /// </summary>
    private static Action<NetworkHandler> Then(Action<int>? callback, Action change) => handle =>
    {
        try
        {
            if (handle.isSucceed)
                change();
        }
        finally
        {
            // Whoever waits must go on, whatever went wrong here.
            callback?.Invoke(handle.isSucceed ? GameControl.Succeeded : handle.code);
        }
    };

    /// <summary>
    /// A missing card, or one without a table row, is looked up as group 0. Callers use ?. on the
    /// result, so a card without a deck is passed over.
    /// </summary>
    private static GroupItem? DeckOf(CardItem? card) => FindToGroupItem(card?.Card?.GroupCode ?? 0);

    /// <summary>
    /// Keeps order and length. It needs a real array, which is why the equip methods turn null away
    /// first.
    /// </summary>
    private static long[] IdsOf(CardItem[] cards) => Array.ConvertAll(cards, static card => card.ObjectID);
}
