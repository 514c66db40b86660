/*
 * Tests the static tables that hold the rows of a type by key, and the time window Term. Each pair
 * of key and row type has one shared table, which Open fills, a tag or a new Open replaces or
 * closes, and which can also be read from JSON. Reading a row from a closed table throws, while
 * its count and values are just empty.
 */
namespace Lumora.Tests.Data;

public sealed class StorageTest : EngineTest
{
    private sealed class Row : IAsset32
    {
        public string? name;
    }

    private static Row Make(int code, string name) => new() { code32 = code, name = name };

    private static int Key(Row row) => row.code32;

    [Fact]
    public void Rows_keep_their_order_and_a_repeated_key_is_left_out()
    {
        // The first row of a key wins. The repeated one and the null are left out, with one error
        // each.
        Storage<int, Row>.Open([Make(3, "c"), Make(1, "a"), Make(3, "again"), null!, Make(2, "b")], Key);
        Assert.Equal(["c", "a", "b"], Storage<int, Row>.Values.Select(static row => row.name));
        Assert.Contains("DUPLICATE:3", Errors.First());
        Assert.Equal(2, Errors.Count());

        Assert.True(Storage<int, Row>.Remove(3));
        Assert.False(Storage<int, Row>.Remove(3));
        // A row that is removed and added again goes to the end, so the order is now 1, 2, 3.
        Storage<int, Row>.Add(3, Make(3, "c"));
        Assert.Equal([1, 2, 3], Storage<int, Row>.Keys);
        Assert.Equal("a", Storage<int, Row>.Find(1)?.name);
        Assert.Null(Storage<int, Row>.Find(9));
        Assert.Equal(2, Storage<int, Row>.First!.Next!.Value.Key);
        // Add throws on a key that is taken, unlike Open, which logs it and goes on.
        Assert.Throws<InvalidOperationException>(() => Storage<int, Row>.Add(3, Make(3, "c")));
        Assert.Equal(3, Storage<int, Row>.Count);
    }

    [Fact]
    public void A_tag_closes_its_tables_and_closed_ones_cannot_be_read()
    {
        // Taken before the table is open, and worked out anew each time it is read: one row after
        // the second Open, none after the close.
        IEnumerable<Row> later = Storage<int, Row>.Values;
        Storage<int, Row>.Open(null, Key, "One");
        Storage<int, Row>.Open([Make(1, "a")], Key, "Two");
        Assert.Single(later);
        // The second Open has handed the table to "Two", so closing "One" succeeds but must leave
        // it open.
        Assert.True(DisposeMap.DisposeAllByTag("One"));
        Assert.True(Storage<int, Row>.IsOpened);
        Assert.True(DisposeMap.DisposeAllByTag("Two"));
        Assert.False(DisposeMap.DisposeAllByTag("Two"));

        Assert.Empty(later);
        Assert.Equal(0, Storage<int, Row>.Count);
        // Clearing a closed table is allowed; finding a row in it is not.
        Storage<int, Row>.Clear();
        Assert.Equal("Storage<Int32, Row>.Find(7) FAILED: NOT OPENED", Assert.Throws<InvalidOperationException>(() => Storage<int, Row>.Find(7)).Message);
    }

    [Fact]
    public void A_table_is_read_from_json_or_stays_empty()
    {
        Assert.True(AssetControl.OpenStorage<int, Row>("""[{"code":5,"name":"e","unknown":[1]}]""", Key));
        Assert.Equal("e", Storage<int, Row>.Find(5)?.name);
        // Broken JSON gives false and an error, and the row from the call before is gone.
        Assert.False(AssetControl.OpenStorage<int, Row>("""[{"code":""", Key));
        Assert.Equal(0, Storage<int, Row>.Count);
        Assert.Contains("Row", Assert.Single(Errors));
    }

    [Fact]
    public void A_window_includes_its_shifted_ends()
    {
        DateTime day = new(2024, 5, 1);
        // The shifts are in seconds and move the ends inwards, to 10:00:05 and 11:59:55. Both of
        // these moments still belong to the window.
        Term term = new(day.AddHours(10), day.AddHours(12), 5, -5);
        Assert.True(term.IsFuture(day.AddHours(10).AddSeconds(4)));
        Assert.True(term.Contains(day.AddHours(10).AddSeconds(5)));
        Assert.True(term.Contains(day.AddHours(12).AddSeconds(-5)));
        Assert.True(term.IsOld(day.AddHours(12).AddSeconds(-4)));

        // Without ends the window is not valid, yet it contains every moment, and the shifts must
        // not push its limits out of range.
        Term open = new((long?)null, null, 5, -5);
        Assert.False(open.IsValid);
        Assert.True(open.Contains(DateTime.MinValue) && open.Contains(DateTime.MaxValue));
        // Zero milliseconds is nine o'clock, not midnight, as the conversion gives a time nine
        // hours ahead of UTC.
        Assert.Equal(new(1970, 1, 1, 9, 0, 5), new Term((long?)0, null, 5, 0).StartAt);
        // Adding five seconds to the largest date would overflow, so it stays as it is.
        Assert.Equal(DateTime.MaxValue, new Term(day, DateTime.MaxValue, 0, 5).EndAt);
    }
}
