namespace Lumora;

/// <summary>The server's commands about the shop and what is bought there.</summary>
public sealed class Store : ICommand<Store>
{
    public static NetworkHandler getConsumableItemCount(Action<NetworkHandler, List<ConsumableItemCount>?>? callback) => Call(callback);

    /// <summary>Buys a background of the lobby by the code of its offer.</summary>
    public static NetworkHandler buyLobbyBgItem(Action<NetworkHandler>? callback, short code) => Call(callback, [code]);
}
