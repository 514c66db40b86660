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
    public static NetworkHandler selectItem(Action<NetworkHandler, List<RecentProvide>?>? callback, long ticket, int choice) => Call(callback, [ticket, choice]);
}
