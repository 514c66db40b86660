namespace Lumora.Server;

/// <summary>Sells all that stands on the shelves of the shop, and counts it.</summary>
public sealed class Till(Call call)
{
    /// <summary>Whoever counts what all players have bought together.</summary>
    private const long Everybody = 0;

    private IReadOnlyList<Product> Products => call.World.Rows<Product>();

    /// <summary>How often the caller has bought each product, as far as it counts now.</summary>
    public IEnumerable<(Product Product, int Count)> Bought =>
        from product in Products
        let count = Count(call.Player.Shop, product)
        where count > 0
        select (product, count);

    /// <summary>What is left of the products of which there are only so many.</summary>
    private IEnumerable<LimitedBuyCount> Stock => Products.Where(static it => it.Stock > 0)
        .Select(it => new LimitedBuyCount { code = it.Row.code, remainCount = LeftOf(it) });

    /// <exception cref="Refusal">It is not on sale now.</exception>
    public Product Find<Row>(int code) where Row : IOrderedStoreAsset =>
        Products.FirstOrDefault(it => it.Row is Row && it.Row.code == code) is { } product && call.Time.IsWithin(product.Row) ? product
        : throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);

    /// <param name="product">What the caller wants.</param>
    /// <param name="tag">What it is given for.</param>
    /// <exception cref="Refusal">It cannot be had, or there is no room or too little money for it.</exception>
    public RecentProvide[] Sell(Product product, string tag) => Sell(product, () => Sell(product.Goods, product.Prices, tag));

    /// <summary>The same for a present, which waits in the mailbox of another player.</summary>
    /// <param name="product">What the caller pays for.</param>
    /// <param name="receiver">Who gets it.</param>
    /// <param name="words">What goes with it.</param>
    public RecentProvide[] Send(Product product, long receiver, string words) => Sell(product, () =>
    {
        foreach (Goods price in product.Prices)
            call.Charge(price.Kind, price.Quantity);
        new Presents(call).Send(product.Goods, receiver, words);
        return [];
    });

    private RecentProvide[] Sell(Product product, Func<RecentProvide[]> give)
    {
        bool isSoldOut = product.Row.buyCount > 0 && Count(call.Player.Shop, product) >= product.Row.buyCount;
        bool isTooEarly = product.After.Length > 0 && !product.After.Any(it => Count(call.Player.Shop, it) > 0);
        if (product.Prices.Length == 0 || isSoldOut || isTooEarly || (product.Stock > 0 && LeftOf(product) < 1))
            throw new Refusal(ResponseCode.NOT_AVAILABLE_PRODUCT);
        RecentProvide[] given = give();
        Add(call.Player.Shop, product);
        if (product.Stock > 0)
        {
            Add(call.Find(Everybody).Shop, product);
            TellStock();
        }
        return given;
    }

    /// <summary>The same for what stands in no table.</summary>
    public RecentProvide[] Sell(Goods[] goods, Goods[] prices, string tag)
    {
        new Grants(call).CheckRoom(goods);
        foreach (Goods price in prices)
            call.Charge(price.Kind, price.Quantity);
        // As a reward they are single cards, and so is one that the player has chosen.
        if (goods.Any(static it => it is { Kind: PaymentCategory.CARD_PACK_MATERIAL, Code: 0 }))
            call.Did(Deed.PackOpened);
        return call.Grant(tag, goods);
    }

    /// <summary>The game forgets what it knew: it hears of all of them.</summary>
    public void TellStock() => call.Push("limitedRecommendStore", [.. Stock]);

    private int LeftOf(Product product) => Math.Max(product.Stock - Count(call.Find(Everybody).Shop, product), 0);

    /// <summary>What was bought when the product was last on offer counts no more, and a membership counts as long as it runs.</summary>
    private int Count(ShopState shop, Product product)
    {
        if (product.Goods is [{ Kind: PaymentCategory.MEMBERSHIP, Code: var code }])
            return call.Player.Things.Memberships.Count(it => it.product == $"{code}");
        long since = Math.Max(product.Row.timeStartAt ?? 0, product.IsDaily ? ServerTime.Start(call.Time.Today) : 0);
        return shop.Sold.TryGetValue(product.Key, out ShopState.Sales? sales) && call.Time.Past(sales.Last) >= since ? sales.Count : 0;
    }

    private void Add(ShopState shop, Product product) => shop.Sold[product.Key] = new() { Count = Count(shop, product) + 1, Last = call.Time.Now };
}
