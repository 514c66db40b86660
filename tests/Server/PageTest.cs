/*
 * Fetches over HTTP the pages whose addresses the built-in texts name, once for each language.
 */
namespace Lumora.Tests.ServerSide;

public class PageTest : ServerTest
{
    /// <summary>What a new player agrees to, the chances, and questions.</summary>
    [Theory]
    [InlineData(200103005)]
    [InlineData(200103009)]
    [InlineData(200103010)]
    [InlineData(200103011)]
    [InlineData(100000000)]
    [InlineData(99999997)]
    public async Task Everybody_can_read_in_their_language_what_they_agree_to(int address)
    {
        using HttpClient http = new();
        LocaleControl.Open();
        // A set, so that languages sharing a page count once; three different pages must remain.
        HashSet<string> pages = [];
        // GetStringAsync throws on an error status, so a missing page fails here.
        foreach (Language language in Enum.GetValues<Language>())
            pages.Add(await http.GetStringAsync(Url + LocaleControl.GetString_BuiltIn(address, (short)language), TestContext.Current.CancellationToken));
        LocaleControl.Close();
        Assert.Equal(3, pages.Count);
        Assert.All(pages, static page => Assert.Matches("<h1>.+</h1><p>.+</p>", page));
        // The slash is encoded so that the client does not resolve the dots itself; the server has
        // to refuse a path that leads out of the page folder.
        Assert.Equal(404, (int)(await http.GetAsync(Url + "page/..%2Fstyle", TestContext.Current.CancellationToken)).StatusCode);
    }
}
