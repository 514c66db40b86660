/*
 * Makes two things of each row of the source "own-shop": the MyStoreData that goes into the table,
 * and an OwnShop.Offer that joins the same row object with its goods, price and draws. A row with
 * a picture of its own also adds an ExtraResourceData.
 */
namespace Lumora.Server;

/// <summary>What may turn up in the player's own shop.</summary>
public static class OwnShopTables
{
    /// <summary>The game knows their pictures as extra resources, from this number on.</summary>
    private const short FirstPicture = 3000;

    public static void Make(WorldDraft world)
    {
        foreach ((short code, SourceRow source) in SourceTable.ReadBy<short>("own-shop", "code"))
        {
            Goods[] goods = source.AllGoods("goods");
            Goods price = source.Goods("price");
            // A grade decides the goodsType before draws do. Several goods together have no single
            // kind, so productType is 0 and quantity 1.
            MyStoreData row = new()
            {
                code = code,
                price = price.Quantity,
                paymentType = GoodsCodes.ItemOf(price.Kind),
                icon = price.Picture,
                descLocale = world.Texts.Add(source.Text("text")),
                productBgImage = world.Addresses.InAllLanguages($"tile-wide/{source.Text("ground")}"),
                goodsType = source.Has("grade") ? MyStoreGoods.FixCard : source.Has("draws") ? MyStoreGoods.RandomBox : MyStoreGoods.ProvidableItem,
                productType = goods.Length == 1 ? GoodsCodes.ItemOf(goods[0].Kind) : 0,
                bestProduct = source.Number<short>("best", 0),
                quantity = goods.Length == 1 ? goods[0].Quantity : 1,
                grade = source.Has("grade") ? (short)source.Choice<CardGrade>("grade") : null,
            };
            if (source.Has("picture"))
            {
                // Offer 12 gets picture 3012. Popup help puts its pictures into the same table
                // from 2000 on, ten to a popup, so popup codes have to stay below 100.
                row.productIcon = (short)(FirstPicture + code);
                world.Add(new ExtraResourceData { code = row.productIcon.Value, url = world.Addresses.Picture(source.Text("picture").TrimStart('/')) });
            }
            world.Add(row);
            world.Add(new OwnShop.Offer(row, goods, price, source.Number("draws", 0)));
        }
    }
}
