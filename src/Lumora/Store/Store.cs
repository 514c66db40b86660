namespace Lumora;

/// <summary>The server's commands about the shop and what is bought there.</summary>
public sealed class Store : ICommand<Store>
{
    public static NetworkHandler getConsumableItemCount(Action<NetworkHandler, List<ConsumableItemCount>?>? callback) => Call(callback);
}
