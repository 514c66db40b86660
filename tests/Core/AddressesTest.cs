/*
 * Checks the small parsers for links, file addresses, versions, scripts and server times. Each
 * test feeds literal text or numbers to static helpers and compares the result, mostly at the
 * edges: missing parts, repeated keys, foreign schemes and times before the epoch.
 */
namespace Lumora.Tests.Core;

public class AddressesTest
{
    [Fact]
    public void Query_keys_are_read_from_links()
    {
        Dictionary<string, string> keys = UriQuery.ExtractKeyValues("zr://popup?a=\"1\"&b=x%20y&c&d=1=2");
        // Quotes are stripped, escapes decoded, c is dropped for want of a value, and only the
        // first equals sign splits.
        Assert.Equal(["1", "x y", "1=2"], keys.Values);
        // Parse is stricter: it drops d for its second equals sign, and leaves escapes alone
        // unless told otherwise.
        Assert.Equal(["x%20y"], UriQuery.Parse("?b=x%20y&d=1=2").keyValues.Values);
        Assert.Equal("x+y", UriQuery.Parse("?b=x%2By", false).keyValues["b"]);
        Assert.Throws<ArgumentException>(() => UriQuery.ExtractKeyValues("?a=1&a=2"));
        // Null means there is no question mark, an empty text that nothing follows it.
        Assert.Null(UriQuery.ExtractQueryText("zr://host"));
        Assert.Equal("", UriQuery.ExtractQueryText("zr://host?"));
        Assert.Equal("zr://host", UriQuery.ExtractHeadText("zr://host?x"));
    }

    /// <summary>
    /// Text that already has a scheme stays as it is, whatever its case. A drive letter is no
    /// scheme, and a leading slash is not doubled.
    /// </summary>
    [Theory]
    [InlineData("/data/x", true, "file:///data/x")]
    [InlineData("data/x", true, "file:///data/x")]
    [InlineData("data/x", false, "file://data/x")]
    [InlineData("C:/x", true, "file:///C:/x")]
    [InlineData("/C:/x", true, "file:///C:/x")]
    [InlineData("C:\\x", true, "file:///C:\\x")]
    [InlineData("https://host/x", true, "https://host/x")]
    [InlineData("JAR:x", true, "JAR:x")]
    [InlineData("", true, "file:///")]
    public void Paths_become_file_addresses(string path, bool isRootSlash, string expected) => Assert.Equal(expected, MakeFileUri.Rebuild(path, isRootSlash));

    [Theory]
    [InlineData("/home/mio/1.ogg")]
    [InlineData("C:\\Users\\mio\\1.ogg")]
    public void File_addresses_lead_back_to_their_paths(string path) => Assert.Equal(path, MakeFileUri.ToPath(MakeFileUri.Rebuild(path, isRootSlash: true)));

    [Fact]
    public void Versions_and_scripts_pass_over_what_they_cannot_read()
    {
        // A part that is no number, or is missing, counts as 0.
        Assert.Equal([1, 20, 0], VersionParser.Parse("1.20.x"));
        Assert.Equal((20, 0, 0), (VersionParser.ParseMinor("1.20.3"), VersionParser.ParseMinor("7"), VersionParser.ParseAt("1.2.3", 3)));
        Assert.Equal([new("a", "1=2")], SimpleScriptParser.Parse("a=1=2\n\nnothing"));
    }

    [Fact]
    public void Server_times_are_wall_clock_times_of_the_game()
    {
        // The game's clock runs nine hours ahead of UTC, so one day after the epoch reads 9:00.
        Assert.Equal(new(1970, 1, 2, 9, 0, 0), 86_400_000L.MsToDateTime());
        Assert.Equal(1_700_000_000_123, 1_700_000_000_123L.MsToDateTime().DateTimeToUnixTimeMs());
        // Fractions are cut towards zero: half a second before the epoch gives 0, one and a half
        // give -1.
        Assert.Equal(0, new DateTime(1970, 1, 1, 8, 59, 59, 500).DateTimeToUnixTimeSec());
        Assert.Equal(-1, new DateTime(1970, 1, 1, 8, 59, 58, 500).DateTimeToUnixTimeSec());
    }
}
