/*
 * Tests what someone who edits sources relies on: Workshop, which makes products from files and
 * tidies up what it made before, and SongReader, which must point at the broken line. Source
 * writes a file into the test's folder, and Copy wraps it in a Product that copies it to made/
 * under the workshop's root. Make returns the names of the products it made, which is how the
 * tests see what was skipped.
 */
namespace Lumora.Tests.Studio;

using Lumora.Studio;

public sealed class WorkshopTest : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("lumora-workshop").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    private string Source(string name, string text)
    {
        string path = Path.Combine(folder, name);
        File.WriteAllText(path, text);
        return path;
    }

    /// <summary>
    /// Builds a new Product each time, so a workshop can't tell by the object what it has already
    /// made.
    /// </summary>
    private Product Copy(string source) =>
        new(Path.GetFileName(source), [source], it => it.Write($"made/{Path.GetFileName(source)}", File.ReadAllText(source)));

    [Fact]
    public void Makes_what_changed_and_removes_what_has_no_source_any_more()
    {
        string a = Source("a", "1"), b = Source("b", "1"), root = Path.Combine(folder, "out");
        Workshop workshop = new(root);
        Assert.Equal(["a", "b"], workshop.Make([Copy(a), Copy(b)]).Order());
        Assert.Empty(workshop.Make([Copy(a), Copy(b)]));

        // Product a is due because its source changed, b because its result is gone though its
        // source is the same.
        Source("a", "2");
        File.Delete(Path.Combine(root, "made", "b"));
        Assert.Equal(["a", "b"], workshop.Make([Copy(a), Copy(b)]).Order());
        Assert.Equal("2", File.ReadAllText(Path.Combine(root, "made", "a")));

        // No product in this list writes made/a any more, so the file has to go.
        workshop.Make([Copy(b)]);
        Assert.False(File.Exists(Path.Combine(root, "made", "a")));

        // The same product, under another name from now on.
        Source("b", "2");
        // Product b now writes c, so its earlier result made/b must disappear.
        workshop.Make([new Product("b", [b], it => it.Write("made/c", "2"))]);
        Assert.Equal(["c"], Directory.GetFiles(Path.Combine(root, "made")).Select(Path.GetFileName));
    }

    [Fact]
    public void A_failure_leaves_the_others_made_and_is_tried_again()
    {
        string good = Source("good", "1"), bad = Source("bad", "1"), root = Path.Combine(folder, "out");
        Product failing = new("bad", [bad], _ => throw new SourceException(bad, 7, "broken"));
        AggregateException fault = Assert.Throws<AggregateException>(() => new Workshop(root).Make([Copy(good), failing]));
        Assert.Equal($"{bad}(7): error SOURCE: broken", Assert.Single(fault.InnerExceptions).Message);
        // A new Workshop on the same root must not take the failed product for done.
        Assert.Throws<AggregateException>(() => new Workshop(root).Make([Copy(good), failing]));
        Assert.True(File.Exists(Path.Combine(root, "made", "good")));
    }

    [Theory]
    [InlineData("  melody lead 5 - - 3 - 2 1", "7 steps")]
    [InlineData("  melody lead 5 9 3 1", "\"9\" is no degree")]
    [InlineData("  melody led 5 - 3 1", "no track \"led\"")]
    [InlineData("  chords I | X", "\"X\" is no chord")]
    [InlineData("  beat lead x.y.", "\"y\" is no beat")]
    [InlineData("  melody lead @9 1", "\"@9\" is no bar")]
    [InlineData("  melody lead ~5 - - -", "needs a tone before it")]
    [InlineData("section b 4 like c", "no section \"c\"")]
    [InlineData("tempo fast", "should be a number")]
    [InlineData("track more piano", "no instrument \"piano\"")]
    public void A_broken_song_is_told_by_its_line(string line, string reason)
    {
        Dictionary<string, Instrument> band = Instrument.ReadAll(Source("band", "instrument beep\n  wave sine"));
        // The broken line is the fifth of the song, which the message must give as (5).
        string song = Source("x.song", $"track lead beep\nloop\nsection a 2 // two bars\n  melody lead 1 - - -\n{line}\n");
        SourceException fault = Assert.Throws<SourceException>(() => SongReader.Read(song, band));
        Assert.StartsWith($"{song}(5): error SOURCE: ", fault.Message);
        Assert.Contains(reason, fault.Message);
    }
}
