namespace Lumora.Server.Calls;

/// <summary>The shop.</summary>
public sealed class Store(Call call)
{
    public List<ConsumableItemCount> getConsumableItemCount() => call.Player.Things.Tickets;
}
