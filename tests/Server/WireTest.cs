using System.Text.Json;

namespace Lumora.Tests.ServerSide;

public class WireTest : ServerTest
{
    [Fact]
    public async Task Calls_are_answered_by_the_method_of_their_name()
    {
        JsonElement answer = await Call("Platform.getRegion");
        Assert.Equal((1000, "KR"), (answer.GetProperty("code").GetInt32(), answer.GetProperty("result").GetProperty("region").GetString()));
        Assert.Equal(ResponseCode.BAD_REQUEST, (await Call("Platform.noSuchCall")).GetProperty("code").GetInt32());
        Assert.Equal(ResponseCode.BAD_REQUEST, (await Call("Platform.checkAssetBundle", "x")).GetProperty("code").GetInt32());
    }
}
