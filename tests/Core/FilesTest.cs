/*
 * Checks file storage, CSV rows and gzip packing against real files in a temporary folder made for
 * each test. Storage calls report 0 or -1 to a callback rather than throwing, and results gathers
 * these codes in order. Dispose takes away the static logger and the folder.
 */
using ReadWriteCsv;
using FileStorage = Ext.IO.Storage;

namespace Lumora.Tests.Core;

public sealed class FilesTest : EngineTest
{
    private readonly string folder = Directory.CreateTempSubdirectory("lumora").FullName;
    private readonly List<int> results = [];

    public override void Dispose()
    {
        FileStorage.Logger = null;
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void Files_are_written_moved_and_read_and_failures_are_codes()
    {
        List<string> log = [];
        FileStorage.Logger = log.Add;
        string path = Path.Combine(folder, "a", "b", "text"), other = path + "2";

        // The folders a and b do not exist yet; writing creates them.
        FileStorage.WriteAllText(path, "hello", results.Add);
        FileStorage.Copy(path, other, results.Add);
        FileStorage.Copy(path, other, results.Add);
        FileStorage.Copy(path, other, true, results.Add);
        FileStorage.Move(path, other, results.Add);
        FileStorage.Delete(other, results.Add);
        FileStorage.Move(path, other, results.Add);
        FileStorage.WriteAllText(Path.Combine(other, "below a file"), "", results.Add);
        // The first -1 is a copy onto an existing file without leave to overwrite, the second a
        // move onto one. The last comes from using a file as a folder, which fails before anything
        // is written.
        Assert.Equal([0, 0, -1, 0, -1, 0, 0, -1], results);
        Assert.Contains("COMMENT:WriteAllText(__internal__checkDir)", log[^1]);

        FileStorage.ReadAllText(other, (result, text) => Assert.Equal((0, "hello"), (result, text)));
        // The file was moved away, so reading yields -1 and null.
        FileStorage.ReadAllBytes(path, (result, bytes) => Assert.Equal((-1, null), (result, bytes)));
        Assert.EndsWith($"COMMENT:ReadAllBytes, PATH_1:{path}, PATH_2:null", log[^1]);
    }

    [Fact]
    public void A_faulty_callback_does_not_make_a_written_file_a_failure()
    {
        FileStorage.WriteAllText(Path.Combine(folder, "x"), "", result =>
        {
            results.Add(result);
            throw new InvalidOperationException("in the callback");
        });
        // The callback is not called again with -1 after it threw; its exception goes to the error
        // log instead.
        Assert.Equal([0], results);
        Assert.Contains("in the callback", Assert.Single(Errors));
    }

    [Fact]
    public void A_file_can_be_written_on_a_thread_of_its_own()
    {
        using ManualResetEventSlim written = new();
        int thread = 0;
        // The thread is stored before the event is set, so it is there once the wait returns.
        FileStorage.WriteAllText(Path.Combine(folder, "x"), "", _ => { thread = Environment.CurrentManagedThreadId; written.Set(); }, sync: false);
        Assert.True(written.Wait(60_000, TestContext.Current.CancellationToken));
        Assert.NotEqual(Environment.CurrentManagedThreadId, thread);
    }

    /// <summary>
    /// Quotes count only at the very start of a field: after a space they are plain text. A doubled
    /// quote stands for one, text after the closing quote is dropped, and an unclosed quote runs to
    /// the end of the line, commas included.
    /// </summary>
    [Theory]
    [InlineData("a,b,c", "a|b|c")]
    [InlineData("a,,c", "a||c")]
    [InlineData("a,b,", "a|b|")]
    [InlineData(",", "|")]
    [InlineData("\"x,y\",z", "x,y|z")]
    [InlineData("\"say\"\"hi\"\"\"", "say\"hi\"")]
    [InlineData("\"open,end", "open,end")]
    [InlineData("\"a\"dropped,b", "a|b")]
    [InlineData(" \"a\", b ", " \"a\"| b ")]
    [InlineData("\"\",b", "|b")]
    [InlineData("\"", "")]
    public void Fields_are_read_from_lines(string line, string fields)
    {
        // The row starts with four old fields, so that any the reader fails to replace or remove
        // would show up.
        CsvRow row = ["1", "2", "3", "4"];
        using CsvFileReader reader = new(line.ToStream());
        Assert.True(reader.ReadRow(row));
        Assert.Equal(fields, string.Join('|', row));
        Assert.False(reader.ReadRow(row));
    }

    [Fact]
    public void Fields_are_quoted_where_they_must_be()
    {
        CsvRow row = ["a", "b,c", "say\"hi\""];
        using CsvFileWriter writer = new(Path.Combine(folder, "csv"));
        writer.WriteRow(row);
        // Only fields with a comma or a quote are quoted, and inner quotes are doubled.
        Assert.Equal("a,\"b,c\",\"say\"\"hi\"\"\"", row.LineText);
    }

    [Fact]
    public void Packed_text_comes_back_whole_or_not_at_all()
    {
        string text = string.Concat(Enumerable.Range(0, 5000));
        byte[] packed = GZipCompressor.Compress(text);
        GZipCompressor.Decompress(packed, out string unpacked);
        Assert.Equal(text, unpacked);
        GZipCompressor.Decompress(GZipCompressor.Compress(""), out unpacked);
        Assert.Equal("", unpacked);

        // A gzip stream ends in eight bytes of checksum and length, so cutting nine also takes a
        // byte of the data.
        Assert.Throws<InvalidDataException>(() => GZipCompressor.Decompress(packed[..^9], out string _));
        Assert.Throws<InvalidDataException>(() => GZipCompressor.Decompress(packed[..12], out string _));
        Assert.Throws<InvalidDataException>(() => GZipCompressor.Decompress("no gzip data at all"u8.ToArray(), out string _));
        // Changes one bit of the checksum while the packed data stays whole, so only comparing the
        // checksum can reveal it.
        packed[^6] ^= 1;
        Assert.Throws<InvalidDataException>(() => GZipCompressor.Decompress(packed, out string _));
    }
}
