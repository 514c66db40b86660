/*
 * Checks packed table files and the JSON row reader with data made in memory. One AES object with
 * a fixed key serves the packing test, which sends text through TableFile.Pack and Unpack and then
 * feeds Unpack damaged input. The other tests compare the table list with JsonRecords, read rows
 * with bad cells, and look for names or files used twice.
 */
using System.Security.Cryptography;
using System.Text;

namespace Lumora.Tests.Data;

public sealed class TableFileTest
{
    private sealed class Row : IAsset, ITiming
    {
        public string text = "";
        public Dictionary<string, string>? texts;
        public Difficult? choice;
        public long? timeStartAt { get; set; }
        public long? timeEndAt { get; set; }
    }

    private readonly Aes aes = PayloadAes.Create(CipherMode.ECB, "0123456789abcdef0123456789abcdef");

    [Fact]
    public void What_was_packed_comes_out_again_and_nothing_else_does()
    {
        // Pack encrypts, writes Base64 and then gzips: two bytes of text fill one 16-byte block,
        // hence 24 characters, the same in each run because key and mode are fixed.
        byte[] file = TableFile.Pack("[]", aes.CreateEncryptor());
        GZipCompressor.Decompress(file, out string base64);
        Assert.Equal("TfE7cAHN4KXOOw1H64GgOQ==", base64);

        string text = Json.Write(Enumerable.Range(0, 500).Select(static code => new Row { code = (short)code, text = $"色 {code}" }));
        file = TableFile.Pack(text, aes.CreateEncryptor());
        Assert.Equal(text, TableFile.Unpack(file, aes.CreateDecryptor()));

        using Aes other = PayloadAes.Create(CipherMode.ECB, new string('x', 32));
        // The last one has the right key and whole layers but no table text, so Unpack has to look
        // at what it decrypted as well.
        foreach (byte[] damaged in new[] { file[..^20], Encoding.UTF8.GetBytes(text), GZipCompressor.Compress("no Base64"),
            TableFile.Pack(text, other.CreateEncryptor()), TableFile.Pack("as with a wrong key", aes.CreateEncryptor()) })
            Assert.Throws<InvalidDataException>(() => TableFile.Unpack(damaged, aes.CreateDecryptor()));
    }

    [Fact]
    public void The_start_waits_for_no_table_without_code_of_its_own()
    {
        string[] known = [.. typeof(JsonRecords).GetProperties().Select(static it => it.Name)];
        Assert.All(DataTables.All, table => Assert.True(known.Contains(table.Name), $"JsonRecords needs a line for {table.Name}"));
    }

    [Fact]
    public void A_wrong_cell_costs_its_row_alone()
    {
        List<string> faults = [];
        Row[] rows = Json.ReadRows<Row>("""
            [{"code":1,"text":12.50,"texts":{"a":7}}, {"code":"2","text":null,"choice":1}, {"code":3,"choice":"high"}, null, {"code":70000},
             {"code":4,"text":["x"]}, {"code":5,"text":true}]
            """, faults.Add);
        // Lost are 3 with an unknown choice, the null, 70000 which is beyond a short's 32767, and
        // 4 with a list for its text: four faults. Rows count from 0 in the messages, so code 3 is
        // row 2.
        Assert.Equal([1, 2, 5], rows.Select(static row => row.code));
        Assert.Equal(["12.50", null, "true"], rows.Select(static row => row.text));
        Assert.Equal("7", rows[0].texts!["a"]);
        Assert.Equal(4, faults.Count);
        Assert.StartsWith("Row, row 2, $.choice is unreadable", faults[0]);
    }

    [Fact]
    public void Every_table_has_a_name_and_a_file_of_its_own()
    {
        Assert.Distinct(DataTables.All.Select(static table => table.Name));
        Assert.Distinct(DataTables.All.Select(static table => table.File));
    }
}
