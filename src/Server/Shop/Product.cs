namespace Lumora.Server;

/// <summary>What the game's tables do not tell of something that the shop sells.</summary>
/// <param name="Row">How the game sees it.</param>
/// <param name="Goods">What a player gets.</param>
/// <param name="Prices">None for what nobody can buy.</param>
/// <param name="IsDaily">Its limit holds for a day.</param>
/// <param name="Stock">So many are there for all players together; 0 for any number.</param>
/// <param name="After">It is sold to those who have bought one of these.</param>
public sealed record Product(IOrderedStoreAsset Row, Goods[] Goods, Goods[] Prices, bool IsDaily = false, int Stock = 0, params Product[] After)
{
    public string Key => $"{Row.GetType().Name}/{Row.code}";
}
