/*
 * Checks that goods in table rows survive being written as JSON and read again. One test uses Row,
 * a small table with known numbers. The other sends the tables of a drafted world through
 * Promises, which pairs what a row held before with what is read back, and then compares kind,
 * quantity and picture.
 */
using System.Reflection;
using Lumora.Server;

namespace Lumora.Tests.ServerSide;

public class GoodsTest
{
    private sealed class Row
    {
        [Goods(Picture = "icon", Quantity = "quantity", Look = "iconType", Most = 4)] public Goods[] rewards = [];
        [Goods(Item = "itemType", Quantity = "value")] public Goods? prize;
        [Numbered("day", 3)] public bool[] days = new bool[3];
    }

    /// <summary>All that the rows of a table promise.</summary>
    private sealed class Promises(WorldDraft world) : DataTable.IUser<(string Table, Goods Given, Goods Read)[]>
    {
        /// <summary>
        /// Every table has its own key and row types, so it hands itself to this generic method,
        /// which finds the goods fields by their attribute and pairs rows and goods by position.
        /// </summary>
        public (string Table, Goods Given, Goods Read)[] Use<K, V>(DataTable<K, V> table) where K : notnull where V : class
        {
            FieldInfo[] fields = [.. typeof(V).GetFields().Where(static it => it.IsDefined(typeof(GoodsAttribute)))];
            V[] rows = [.. world.Rows<V>()], read = Json.Read<V[]>(Json.Write(rows))!;
            return [.. rows.Zip(read)
                .SelectMany(it => fields.SelectMany(field => Of(field, it.First).Zip(Of(field, it.Second), (given, read) => (table.Name, given, read))))];
        }

        /// <summary>
        /// Makes a single prize, a list and an empty field alike, so that the caller can treat them
        /// all as lists.
        /// </summary>
        private static Goods[] Of(FieldInfo field, object row) => field.GetValue(row) is Goods one ? [one] : field.GetValue(row) as Goods[] ?? [];
    }

    [Fact]
    public void Tables_hold_lists_member_by_member()
    {
        Row row = Json.Read<Row>("""
            {"icon1":222,"quantity1":"20","iconType1":0,"icon2":803,"quantity2":5,"icon3":223,"icon4":"224","quantity4":7,
             "itemType":4833,"value":3,"day2":true}
            """)!;
        // Numbers may come as text or as digits. The third place has a picture but no quantity and
        // is left out, so four places give three rewards.
        Assert.Equal([new(PaymentCategory.FREE_DIAMOND, 20), new(PaymentCategory.CARD_PACK_PREMIUM_5, 5), new(PaymentCategory.FREE_HEADPHONE, 7)], row.rewards);
        Assert.Equal(new(PaymentCategory.FREE_VEXACOIN, 3), row.prize);
        Assert.Equal([false, true, false], row.days);

        Dictionary<string, object> written = Json.Read<Dictionary<string, object>>(Json.Write(row))!;
        // Written again, the list closes up: 224 moves from the fourth place to the third, and the
        // fourth is not written at all.
        Assert.Equal(("224", "1", "4833", "True"), ($"{written["icon3"]}", $"{written["iconType2"]}", $"{written["itemType"]}", $"{written["day2"]}"));
        Assert.DoesNotContain("icon4", written.Keys);
    }

    /// <summary>Most tables tell the game nothing but a picture.</summary>
    [Fact]
    public void What_the_game_reads_in_a_table_is_what_the_server_gives()
    {
        WorldDraft world = GameWorld.Draft("http://here/", new DateOnly(2026, 12, 23));
        HashSet<short> pictures = [.. world.Rows<ExtraResourceData>().Select(static it => it.code)];
        (string Table, Goods Given, Goods Read)[] all = [.. DataTables.All.SelectMany(table => table.Give(new Promises(world)))];
        // Without this, an empty list would pass the check of all its members.
        Assert.True(all.Length > 30);
        Assert.All(all, it =>
        {
            Assert.Equal((it.Table, it.Given.Kind, it.Given.Quantity), (it.Table, it.Read.Kind, it.Read.Quantity));
            Assert.Contains(it.Read.Picture, pictures);
        });
    }
}
