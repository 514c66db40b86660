namespace Lumora.Server;

/// <summary>What was bought in the shop, and what the player's own shop offers.</summary>
public sealed class ShopState
{
    public sealed class Sales
    {
        public int Count;

        /// <summary>When the last one was sold.</summary>
        public long Last;
    }

    /// <summary>By the products' <see cref="Product.Key"/>.</summary>
    public Dictionary<string, Sales> Sold = [];

    public Period<MyStoreInfo> Own = new();

    /// <summary>The number of the newest offer of the player's own shop.</summary>
    public long LastOffer;
}
