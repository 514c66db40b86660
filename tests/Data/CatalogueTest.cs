/*
 * Tests a catalogue that turns table rows into entries, keeps them in index order and tells which
 * are current at a moment. Rows go into static storage first and Open then builds the entries from
 * it, so the storage has to be filled before. Current and NextChange read those entries until
 * Close empties them.
 */
namespace Lumora.Tests.Data;

public sealed class CatalogueTest : EngineTest
{
    private sealed class Offer : IAsset, ISorted, ITiming
    {
        public short index { get; set; }
        public long? timeStartAt { get; set; }
        public long? timeEndAt { get; set; }
    }

    private abstract class OfferControl : Catalogue<short, Offer, OfferControl.Data>
    {
        public sealed class Data(Offer model) : IEntry<Offer, Data>
        {
            public short Code => model.code;

            public static Data Of(Offer row) => row.code < 0 ? throw new InvalidDataException("No such offer") : new(row);
        }
    }

    private const string Rows = """
        [{"code":1,"index":3}, {"code":2,"index":2,"timeStartAt":10000,"timeEndAt":20000}, {"code":3,"index":1,"timeEndAt":15000}, {"code":-4}]
        """;

    private static DateTime At(long ms) => ms.MsToDateTime();

    private static short[] Current(long ms, int inset = 0) => [.. OfferControl.Current(At(ms), inset).Select(static it => it.Code)];

    [Fact]
    public void A_control_finds_its_rows_and_knows_which_are_current()
    {
        AssetControl.OpenStorage<short, Offer>(Rows, static row => row.code);
        OfferControl.Open();
        Assert.Contains("Offer -4 is left out", Assert.Single(Errors));
        Assert.Equal<short>([1, 2, 3], OfferControl.Map.Keys);
        Assert.Equal((short)2, OfferControl.Find(2)?.Code);
        Assert.Null(OfferControl.Find(9));

        Assert.Equal([3, 1], Current(9_999));
        Assert.Equal([3, 2, 1], Current(10_000));
        // The inset counts in seconds: row 2 now starts at 10_000 + 5_000 = 15_000, so it is not
        // current yet.
        Assert.Equal([3, 1], Current(10_000, inset: 5));
        Assert.Equal([2, 1], Current(15_001));
        Assert.Equal(At(10_000), OfferControl.NextChange(At(0)));
        // Both ends of a window belong to it, so row 3 still counts at 15_000. The next change
        // must therefore lie after that moment, when only 2 and 1 are left.
        Assert.Equal([2, 1], OfferControl.Current(OfferControl.NextChange(At(10_000))).Select(static it => it.Code));
        Assert.Equal(At(15_000), OfferControl.NextChange(At(11_000), inset: 5));
        Assert.Equal(DateTime.MaxValue, OfferControl.NextChange(At(20_001)));

        // A second Open builds the entries anew; adding to the old ones would give six.
        OfferControl.Open();
        Assert.Equal(3, OfferControl.Ordered.Count());
        OfferControl.Close();
        Assert.Null(OfferControl.Find(2));
        Assert.Empty(Current(10_000));
    }
}
