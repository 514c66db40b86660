using System.Collections;

namespace Lumora;

/// <summary>How often the player has bought what the shop sells, and what else the server keeps of the shop for them.</summary>
public static class StoreControl
{
    /// <summary>The packs that are gifts.</summary>
    public const int FreeNormalCardPackCode = 900, FreePremiumCardPackCode = 901;

    // Purchases by the product's code.
    public static Dictionary<short, long> CountMap { get; } = [];

    public static Dictionary<short, long> CardPackCountMap { get; } = [];

    public static Dictionary<short, long> RythemCountMap { get; } = [];

    public static Dictionary<short, long> HeadPhoneCountMap { get; } = [];

    public static Dictionary<short, long> DiamondCountMap { get; } = [];

    public static Dictionary<short, long> SpecialUserBuyCountMap { get; } = [];

    /// <summary>What is left of those of which there are only so many for all players together.</summary>
    public static Dictionary<short, long> LimitedCountMap { get; } = [];

    /// <summary>When the server last told what is left.</summary>
    public static DateTime LastCallTime { get; private set; }

    /// <summary>The day on which purchases were last fetched; some count for a day only.</summary>
    private static DateTime countedDay;

    public static void Close()
    {
        foreach (Dictionary<short, long> counts in new[] { CountMap, CardPackCountMap, RythemCountMap, HeadPhoneCountMap, DiamondCountMap,
            SpecialUserBuyCountMap, LimitedCountMap })
            counts.Clear();
        (LastCallTime, countedDay) = (default, default);
    }

    /// <summary>The server tells of all limited products at once.</summary>
    public static void SetLimitedCounts(IEnumerable<LimitedBuyCount> products)
    {
        LastCallTime = TimeControl.CurrentTime;
        LimitedCountMap.Clear();
        foreach (LimitedBuyCount product in products)
            LimitedCountMap[product.code] = product.remainCount;
    }

    /// <summary>Fetches what has changed by itself: what is left of limited products, and on another day what was bought on it.</summary>
    public static IEnumerator RefreshCounts()
    {
        const int Seconds = 60;
        if (TimeControl.CurrentTime - LastCallTime >= TimeSpan.FromSeconds(Seconds))
            yield return LoadingIndicator.While(Store.getLimitedBuyCount(null));
        if (TimeControl.CurrentTime.Date == countedDay)
            yield break;
        yield return LoadingIndicator.While(Flow.Of<int>(GetBuyCount));
        if (PopupListStoreControl.Map.Count > 0)
            yield return LoadingIndicator.While(PopupListStoreControl.Refresh());
    }

    /// <summary>Fetches how many purchases count for the events of products.</summary>
    public static void GetPurchaseEvent(Action<int>? callback) => Store.getPurchaseEvent((handle, events) =>
    {
        foreach (PurchaseEventStatus status in events ?? [])
            CashPurchaseEventDataControl.Find(status.code)?.PaymentCount = status.count;
        callback?.Invoke(handle.code);
    });

    /// <summary>Fetches how often each product was bought.</summary>
    public static void GetBuyCount(Action<int>? callback) => Store.getBuyCount((handle, purchases) =>
    {
        if (purchases is not null)
        {
            countedDay = TimeControl.CurrentTime.Date;
            Fill(CountMap, static it => it.recommendcode);
            Fill(CardPackCountMap, static it => it.cardpackcode);
            Fill(RythemCountMap, static it => it.rythemcode);
            Fill(HeadPhoneCountMap, static it => it.headphonecode);
            Fill(DiamondCountMap, static it => it.diamondcode);
            Fill(SpecialUserBuyCountMap, static it => it.specialcode);
        }
        callback?.Invoke(handle.code);

        void Fill(Dictionary<short, long> counts, Func<BuyCount, short> codeOf)
        {
            counts.Clear();
            foreach (BuyCount purchase in purchases.Where(it => codeOf(it) >= 0))
                counts.TryAdd(codeOf(purchase), purchase.buyCount);
        }
    });

    /// <summary>Fetches the tickets with which cards can be chosen.</summary>
    public static void GetConsumableItemCount(Action<int>? callback) => Store.getConsumableItemCount((handle, tickets) =>
    {
        if (tickets is not null)
            UserControl.SetTickets(tickets);
        callback?.Invoke(handle.code);
    });

    /// <summary>Fetches the memberships that run. The first time on a day that sends their gifts.</summary>
    public static void GetMembership(Action<int>? callback) => Store.getMembership((handle, memberships) =>
    {
        if (memberships is not null)
            UserControl.SetMembershipRewards(memberships);
        callback?.Invoke(handle.code);
    });

    /// <summary>Fetches the points that bought packs have brought.</summary>
    /// <param name="callback">Told how it went.</param>
    /// <param name="loginState">It is part of a login.</param>
    public static NetworkHandler GetPointRewardInfo(Action<int>? callback, bool loginState) => Store.getStoreCardPackPoint((handle, points) =>
    {
        if (points is not null)
            PointRewardControl.SetPointRewardInfo(points);
        callback?.Invoke(handle.code);
    }, loginState);
}
