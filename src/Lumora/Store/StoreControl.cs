namespace Lumora;

/// <summary>What the player has bought and can still buy. The shop is closed yet.</summary>
public static class StoreControl
{
    /// <summary>Purchases left of each limited product; null while the shop is closed.</summary>
    public static Dictionary<short, long>? LimitedCountMap { get; set; }

    /// <summary>When they were last told.</summary>
    public static DateTime LastCallTime { get; set; }

    /// <summary>The server tells of all limited products at once; while the shop is closed nobody wants to know.</summary>
    public static void SetLimitedCounts(IEnumerable<LimitedBuyCount> products)
    {
        if (LimitedCountMap is null)
            return;
        LastCallTime = TimeControl.CurrentTime;
        LimitedCountMap.Clear();
        foreach (LimitedBuyCount product in products)
            LimitedCountMap[product.code] = product.remainCount;
    }

    /// <summary>Fetches how much was paid for the gifts that hang on it.</summary>
    public static void GetPurchaseEvent(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);

    /// <summary>Fetches how often each product was bought.</summary>
    public static void GetBuyCount(Action<int>? callback) => callback?.Invoke(GameControl.Succeeded);

    /// <summary>Fetches the tickets with which cards can be chosen.</summary>
    public static void GetConsumableItemCount(Action<int>? callback) => Store.getConsumableItemCount((handle, tickets) =>
    {
        if (tickets is not null)
            UserControl.SetTickets(tickets);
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
