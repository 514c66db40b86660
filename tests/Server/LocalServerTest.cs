namespace Lumora.Tests.ServerSide;

public class LocalServerTest : EngineTest
{
    [Fact]
    public async Task The_server_comes_again_at_its_address_and_ends_with_the_game()
    {
        using HttpClient http = new();
        LocalServer.Start();
        string url = LocalServer.Url;
        Assert.Contains("ServerUrl", await Get("version/3.4.4.txt"));
        LocalServer.Stop();
        await Assert.ThrowsAsync<HttpRequestException>(() => Get("game"));

        LocalServer.Start();
        Assert.Equal(url, LocalServer.Url);
        LocalServer.Stop();

        Task<string> Get(string address) => http.GetStringAsync(url + address, TestContext.Current.CancellationToken);
    }
}
