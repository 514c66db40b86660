namespace Lumora.Server.Calls;

/// <summary>The player's cards.</summary>
public sealed class CardInventory(Call call)
{
    public List<Card> getCardList() => call.Player.Cards.Owned;
}
