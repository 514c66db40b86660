namespace Lumora;

/// <summary>The server's commands about the shop and what is bought there.</summary>
public sealed class Store : ICommand<Store>
{
    public static NetworkHandler getStoreCardPackPoint(Action<NetworkHandler, List<PointRewardInfo>?>? callback, bool isLogin) => Call(callback, [isLogin]);

    /// <param name="callback">Gets what was given.</param>
    /// <param name="code">The reward.</param>
    /// <param name="card">The one that was chosen; null for other rewards, or to choose it later.</param>
    public static NetworkHandler getPointReward(Action<NetworkHandler, List<RecentProvide>?>? callback, short code, int? card) => Call(callback, [code, card]);

    public static NetworkHandler getConsumableItemCount(Action<NetworkHandler, List<ConsumableItemCount>?>? callback) => Call(callback);

    /// <summary>Buys a background of the lobby by the code of its offer.</summary>
    public static NetworkHandler buyLobbyBgItem(Action<NetworkHandler>? callback, short code) => Call(callback, [code]);

    /// <summary>Uses a ticket for a card, or for cards of a group.</summary>
    /// <param name="ticket">Its row.</param>
    /// <param name="choice">The card or the group.</param>
    public static NetworkHandler selectItem(Action<NetworkHandler, List<RecentProvide>?>? callback, long ticket, int choice)
        => Call(callback, [ticket, choice]);

    public static NetworkHandler buyCardPack(Action<NetworkHandler, List<RecentProvide>?>? callback, short code) => Call(callback, [code], ignoreAsset: true);

    /// <summary>Also microphones.</summary>
    public static NetworkHandler buyHeadphone(Action<NetworkHandler, List<RecentProvide>?>? callback, short code) => Call(callback, [code]);

    public static NetworkHandler buyRhythmPoint(Action<NetworkHandler, List<RecentProvide>?>? callback, short code) => Call(callback, [code]);

    // The same as presents for another player.
    public static NetworkHandler buyCardPack(Action<NetworkHandler>? callback, short code, long receiver, string message)
        => Call(callback, [code, receiver, message]);

    public static NetworkHandler buyHeadphone(Action<NetworkHandler>? callback, short code, long receiver, string message)
        => Call(callback, [code, receiver, message]);

    public static NetworkHandler buyRhythmPoint(Action<NetworkHandler>? callback, short code, long receiver, string message)
        => Call(callback, [code, receiver, message]);

    public static NetworkHandler buySpecialItem(Action<NetworkHandler, List<RecentProvide>?>? callback, short code) => Call(callback, [code]);

    /// <param name="callback">Gets what was given.</param>
    /// <param name="code">The offer.</param>
    /// <param name="remaining">How many were left of it when the player decided.</param>
    public static NetworkHandler buyRecommendItem(Action<NetworkHandler, List<RecentProvide>?>? callback, short code, int remaining)
        => Call(callback, [code, remaining], ignoreAsset: true);

    /// <param name="callback">Gets what was given.</param>
    /// <param name="code">The offer.</param>
    public static NetworkHandler buyArtistPack(Action<NetworkHandler, List<RecentProvide>?>? callback, short code) => Call(callback, [code]);

    public static NetworkHandler getMyArtistPack(Action<NetworkHandler, List<ArtistPackContext>?>? callback) => Call(callback);

    /// <summary>Puts a pack on or takes it off.</summary>
    public static NetworkHandler equipArtistPack(Action<NetworkHandler>? callback, short pack, bool isEquip) => Call(callback, [pack, isEquip]);

    /// <summary>More room for cards.</summary>
    public static NetworkHandler buyInvenExpand(Action<NetworkHandler>? callback) => Call(callback, ignoreAsset: true);

    public static NetworkHandler getBuyCount(Action<NetworkHandler, List<BuyCount>?>? callback) => Call(callback);

    /// <summary>What is left of limited offers comes as a push, before the answer.</summary>
    public static NetworkHandler getLimitedBuyCount(Action<NetworkHandler>? callback) => Call(callback, isAnonymous: true);

    public static NetworkHandler getMembership(Action<NetworkHandler, List<MembershipReward>?>? callback) => Call(callback);

    public static NetworkHandler getPurchaseEvent(Action<NetworkHandler, List<PurchaseEventStatus>?>? callback) => Call(callback, ignoreAsset: true);

    /// <summary>Whether the player has something of an offer already.</summary>
    /// <param name="callback">Is called after a failure, too.</param>
    /// <param name="kind">6 for a recommended offer, 5 for one that shows itself.</param>
    /// <param name="code">The offer.</param>
    public static NetworkHandler checkDuplicateItem(Action<NetworkHandler, DuplicateItemCheck?>? callback, short kind, int code)
        => Call(callback, [kind, code], ignoreAsset: true);

    /// <summary>Answers for each of the offers, in their order.</summary>
    public static NetworkHandler isAvailablePopupStore(Action<NetworkHandler, List<AvailablePopupStore>?>? callback, IEnumerable<short> codes)
        => Call(callback, [Json.Write(codes)], ignoreAsset: true);

    public static NetworkHandler getMyStoreInfo(Action<NetworkHandler, MyStoreInfo?>? callback) => Call(callback);

    /// <param name="callback">Gets what was given.</param>
    /// <param name="offer">Its number in the player's list.</param>
    public static NetworkHandler buyMyStore(Action<NetworkHandler, List<RecentProvide>?>? callback, long offer) => Call(callback, [offer]);

    /// <summary>Takes a new list of offers.</summary>
    /// <param name="callback">Gets it.</param>
    /// <param name="resetCount">How many the player has taken until now.</param>
    public static NetworkHandler resetMyStoreList(Action<NetworkHandler, MyStoreInfo?>? callback, int resetCount) => Call(callback, [resetCount]);
}
