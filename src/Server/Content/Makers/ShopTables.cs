namespace Lumora.Server;

/// <summary>What the shop sells: each kind of goods has a table of its own.</summary>
public static class ShopTables
{
    private const short DiamondIcon = 222, RhythmPointIcon = 223;

    /// <summary>The tab of the packs that cost rhythm points.</summary>
    private const short StandardPacks = 2001;

    public static void Make(WorldDraft world)
    {
        foreach ((int place, SourceRow row) in SourceTable.Read("goods").Index())
        {
            PaymentCategory item = row.Goods("goods").Kind;
            switch (item)
            {
                case PaymentCategory.DIAMOND:
                    world.Add(Fill(new DiamondStoreData { price = row.Number<double>("price"), currencyCode = "JPY", sku = $"diamond.{row.Text("code")}", targetDevice = Channel.COMMON }, world, row, place));
                    break;
                case PaymentCategory.RHYTHM_POINT:
                    world.Add(Fill(new RhythmPointStoreData { price = row.Number<int>("price"), paymentIcon = DiamondIcon }, world, row, place));
                    break;
                case PaymentCategory.HEADPHONE or PaymentCategory.MIC:
                    world.Add(Fill(new HeadphoneStoreData { price = row.Number<int>("price"), paymentIcon = DiamondIcon, itemCategory = item }, world, row, place));
                    break;
                case PaymentCategory.CARD_INVENTORY_EXPAND:
                    world.Add(Room(world, row));
                    break;
                default:
                    bool isStandard = row.Number<short>("menu") == StandardPacks;
                    CardStoreData pack = Fill(new CardStoreData { price = row.Number<int>("price"), paymentIcon = isStandard ? RhythmPointIcon : DiamondIcon, paymentCategory = item }, world, row, place);
                    pack.paymentType = (int)(isStandard ? PaymentCategory.RHYTHM_POINT : PaymentCategory.DIAMOND);
                    pack.description = pack.productDescription ?? 0;
                    world.Add(pack);
                    break;
            }
        }
    }

    private static Row Fill<Row>(Row goods, WorldDraft world, SourceRow source, int place) where Row : IOrderedStoreAsset
    {
        goods.code = source.Number<short>("code");
        goods.index = (short)place;
        goods.quantity = source.Goods("goods").Quantity;
        goods.bonusQuantity = source.Number("bonus", 0);
        goods.storeMenuID = source.Number<short>("menu");
        goods.productName = world.Texts.Add(source.Text("name"));
        goods.productDescription = source.Has("description") ? world.Texts.Add(source.Text("description")) : null;
        goods.productImage = InAllLanguages(world.Addresses.Picture(source.Text("picture").TrimStart('/')));
        goods.productBgImage = InAllLanguages(world.Addresses.Picture($"tile/{source.Text("ground")}"));
        goods.buyCount = source.Number<short>("limit", 0);
        goods.badgeIconType = source.Has("badge") ? source.Number<short>("badge") : null;
        goods.analyticsData = $"goods-{goods.code}";
        return goods;
    }

    /// <summary>A row for each time that a player can buy more.</summary>
    private static IEnumerable<CardInvenExpandStoreData> Room(WorldDraft world, SourceRow source)
    {
        Formula price = SourceTable.Read("rules").Single(static it => it.Text("name") == "room").Formula("formula");
        int most = world.Rows<GameConfigData>().Single(static it => it.code32 == (int)GameConfig.MAX_EXPAND_CARD_INVENTORY).integerValue!.Value;
        for (int step = 0; step < most / source.Goods("goods").Quantity; step++)
        {
            CardInvenExpandStoreData room = Fill(new CardInvenExpandStoreData { currentExpandCount = step, paymentCategory = PaymentCategory.CARD_INVENTORY_EXPAND, paymentIcon = DiamondIcon }, world, source, step);
            room.code += (short)step;
            room.price = (int)price.Of(("step", step));
            room.productSmallImage = room.productImage;
            yield return room;
        }
    }

    private static string[] InAllLanguages(string picture) => [picture, picture, picture];
}
