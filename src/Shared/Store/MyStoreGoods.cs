namespace Lumora;

/// <summary>What the player's own shop sells.</summary>
public enum MyStoreGoods : short
{
    None = -1,
    FixCard,
    ProvidableItem,
    RandomBox,
}
