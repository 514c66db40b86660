/*
 * Turns each line of the sources "goods" and "offers" into a row of the store table for its page,
 * and into a Product that ties this row to what is given and what it costs. The static Make
 * numbers both sources as one list and makes an instance for each line. The instance looks up the
 * line's menu, lets its storeType choose the page, fills what that page alone needs, and leaves
 * the common fields to Add. Menus, card packs and game settings are looked up in the world, so
 * they have to be there before.
 */
namespace Lumora.Server;

/// <summary>What the shop sells. Each of its pages has a table of its own; the tab of a product tells the page.</summary>
/// <param name="world">Gets the tables.</param>
/// <param name="source">One product.</param>
/// <param name="place">Among all of them.</param>
public sealed class ShopTables(WorldDraft world, SourceRow source, int place)
{
    /// <summary>As <see cref="StoreMenuData.storeType"/> numbers them.</summary>
    private enum Page : short
    {
        Recommended = 1,
        Diamonds,
        Packs,
        RhythmPoints,
        Headphones,
        Room,
        Special,
        Mics = 13,
    }

    /// <summary>A product fills a whole cell, or half of one.</summary>
    private const short Whole = 1, Half = 2;

    /// <summary>
    /// Goods must hold at least one entry, as First takes it unasked. Prices may be empty on pages
    /// that fall back to 0, but Recommended and Special read the first one directly.
    /// </summary>
    private readonly Goods[] goods = source.AllGoods("goods"), prices = source.AllGoods("price");

    /// <summary>
    /// Gives the row its kind and quantity. Further goods of the line reach the Product only.
    /// </summary>
    private Goods First => goods[0];

    public static void Make(WorldDraft world)
    {
        // The index runs on across both sources: after ten goods, the first offer has place 10.
        foreach ((int place, SourceRow source) in SourceTable.Read("goods").Concat(SourceTable.Read("offers")).Index())
            new ShopTables(world, source, place).Make();
    }

    private void Make()
    {
        StoreMenuData menu = world.Find<StoreMenuData>(source.Number<short>("menu")) ?? throw source.Wrong("menu", "which there is not");
        // A number that has no name in Page passes the cast and ends in the default case, which
        // stops with an error.
        switch ((Page)menu.storeType)
        {
            case Page.Recommended:
                Add(Recommended());
                break;
            case Page.Diamonds:
                Add(new DiamondStoreData { sku = source.Text("link"), targetDevice = Channel.COMMON });
                break;
            case Page.Packs:
                // A pack without a price costs 0 and counts as paid in diamonds. The card pack is
                // the first whose category equals the kind of the first good, or code 0 when there
                // is none.
                Add(new CardStoreData
                {
                    price = Price(0) ?? 0,
                    paymentCategory = First.Kind,
                    paymentType = (int)(prices.FirstOrDefault()?.Kind ?? PaymentCategory.DIAMOND),
                    cardPackCode = (short)(world.Rows<CardPackYearData>().FirstOrDefault(it => it.category == First.Kind)?.code32 ?? 0),
                    iconImage = First.Picture,
                    description = world.Texts.Add(source.Text("description")),
                });
                break;
            case Page.RhythmPoints:
                Add(new RhythmPointStoreData { price = Price(0) ?? 0 });
                break;
            // Both kinds share one table; itemCategory tells them apart.
            case Page.Headphones or Page.Mics:
                Add(new HeadphoneStoreData { price = Price(0) ?? 0, itemCategory = First.Kind });
                break;
            case Page.Room:
                AddRoom();
                break;
            case Page.Special:
                Add(Special());
                break;
            default:
                throw source.Wrong("menu", "whose page sells nothing");
        }
    }

    /// <summary>
    /// The optional columns decide between a value and its absence: "stock" makes the offer
    /// limited, and "reward" is read only where "points" is filled. The words 12 and 15 in "after"
    /// become the text "[12,15]".
    /// </summary>
    private RecommendStoreData Recommended() => new()
    {
        price = Price(0) ?? 0,
        paymentType = GoodsCodes.ItemOf(prices[0].Kind),
        targetDevice = Channel.COMMON,
        paymentCategory = First.Kind,
        product = First.Kind == PaymentCategory.MEMBERSHIP ? First.Code : null,
        sellType = source.Has("stock") ? RecommendStoreData.Limited : (short)0,
        totalBuyCount = source.Has("stock") ? source.Number<short>("stock") : null,
        linkData = source.Has("after") ? $"[{string.Join(',', source.Words("after"))}]" : "",
        pointReward = source.Has("points") ? source.Number<short>("reward") : null,
        getPoint = source.Has("points") ? source.Number<int>("points") : null,
        description = source.Has("description") ? world.Texts.Add(source.Text("description")) : 0,
        onedaySell = source.Has("daily"),
    };

    /// <summary>
    /// A second price is optional: without it payment2, price2 and paymentIcon2 are all null.
    /// </summary>
    private SpecialStoreData Special() => new()
    {
        paymentCategory = First.Kind,
        itemDetailCode = First.Code,
        description = world.Texts.Add(source.Text("description")),
        payment1 = prices[0].Kind,
        price1 = Price(0),
        paymentIcon1 = prices[0].Picture,
        payment2 = prices.ElementAtOrDefault(1)?.Kind,
        price2 = Price(1),
        paymentIcon2 = prices.ElementAtOrDefault(1)?.Picture,
        inventory = true,
        parentsID = -1,
        onedaySell = source.Has("daily"),
    };

    /// <summary>A row for each time that a player can buy more.</summary>
    private void AddRoom()
    {
        Formula price = SourceTable.Read("rules").Single(static it => it.Text("name") == "room").Formula("formula");
        int most = world.Rows<GameConfigData>().Single(static it => it.code32 == (int)GameConfig.MAX_EXPAND_CARD_INVENTORY).integerValue!.Value;
        // Whole steps only: with a most of 105 and a quantity of 10 there are ten rows, whose
        // currentExpandCount goes from 0 to 90. The quantity must not be zero.
        for (int step = 0; step < most / First.Quantity; step++)
        {
            CardInvenExpandStoreData room = new() { price = (int)price.Of(("step", step)), currentExpandCount = step * First.Quantity,
                paymentCategory = First.Kind };
            // The cost is the formula's result for this step, in diamonds; the line's own "price"
            // is not used.
            Add(room, step, [new(PaymentCategory.DIAMOND, room.price)]);
            // Has to follow Add, which is what fills productImage.
            room.productSmallImage = room.productImage;
        }
    }

    private void Add<Row>(Row row) where Row : IOrderedStoreAsset => Add(row, 0, prices);

    /// <summary>
    /// Fills what all store rows have in common, then adds the row and its Product. Step is 0
    /// except for room rows.
    /// </summary>
    private void Add<Row>(Row row, int step, Goods[] cost) where Row : IOrderedStoreAsset
    {
        // A room line with code 500 takes 500, 501, 502 and so on, one for each step, so these
        // codes must stay free in its table.
        row.code = (short)(source.Number<short>("code") + step);
        row.index = (short)(place + step);
        row.quantity = First.Quantity;
        row.bonusQuantity = source.Number("bonus", 0);
        (row.timeStartAt, row.timeEndAt) = source.Window(world);
        row.storeMenuID = source.Number<short>("menu");
        row.productName = world.Texts.Add(source.Text("name"));
        row.productDescription = source.Has("description") ? world.Texts.Add(source.Text("description")) : null;
        row.descriptionType = source.Has("description") ? (short)1 : null;
        row.productImage = world.Addresses.InAllLanguages(source.Text("picture").TrimStart('/'));
        row.productBgImage = world.Addresses.InAllLanguages($"tile/{source.Text("ground")}");
        row.paymentIcon = cost.FirstOrDefault()?.Picture;
        row.sizeType = source.OneOf("size", "", "whole") == "whole" ? Whole : Half;
        row.buyCount = source.Number<short>("limit", 0);
        row.badgeIconType = source.Has("badge") ? source.Number<short>("badge") : null;
        row.analyticsData = $"goods-{row.code}";
        world.Add(row);
        // The bonus is given as more of the first good: 100 with a bonus of 20 hands out 120,
        // while the row keeps the two numbers apart.
        Goods[] all = row.bonusQuantity == 0 ? goods : [First with { Quantity = First.Quantity + row.bonusQuantity }, .. goods[1..]];
        // Offers named in "after" are sought before this Product is added, so a line can name
        // neither itself nor a later one.
        world.Add(new Product(row, all, cost, source.Has("daily"), source.Number("stock", 0), [.. source.Words("after").Select(Earlier)]));
    }

    /// <summary>
    /// Codes are compared as text, so "07" does not find 7. The check of the type keeps out a
    /// product of another page with the same code.
    /// </summary>
    private Product Earlier(string code) => world.Rows<Product>().FirstOrDefault(it => it.Row is RecommendStoreData && $"{it.Row.code}" == code)
        ?? throw source.Wrong("after", "which no recommended offer above it is");

    private int? Price(int index) => prices.ElementAtOrDefault(index)?.Quantity;
}
