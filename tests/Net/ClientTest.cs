using com.vexmoor.project.app;
using com.vexmoor.project.app.view;
using com.vexmoor.project.app.view.popup;
using Kiln;
using Lumora.Tests.Views;

namespace Lumora.Tests.Net;

/// <summary>The road of a call to the game server and back.</summary>
public class ClientTest : ViewsTest
{
    private readonly GameServer server;

    /// <summary>Commands as features write them.</summary>
    private sealed class Box : ICommand<Box>
    {
        public static NetworkHandler open(Action<NetworkHandler>? callback = null) => Call(callback);

        public static NetworkHandler count(Action<NetworkHandler, int> callback, short code, string? name) => Call(callback, [code, name], "Chest.getCount", ignoreAsset: true);

        public static NetworkHandler getCards(Action<NetworkHandler, Card[]?> callback) => Call(callback, isAnonymous: true);

        public static NetworkHandler hurry() => Call(null, isFront: true);
    }

    public ClientTest()
    {
        ApiExceptControl.Open();
        server = new();
        (Client.userObjectID, Client.accessToken) = (12, "T0");
    }

    public override void Dispose()
    {
        server.Dispose();
        ApiExceptControl.Close();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    private static void Finish(IOperation call) => StepUntil(() => call.IsDone);

    [Fact]
    public void A_command_is_one_line_and_brings_its_record()
    {
        server.On("Chest.getCount", static p => int.Parse(p[2]!.ToString()!) * 2);
        server.On("Box.getCards", new[] { new Card { objectID = 7 } });
        List<object?> got = [];
        Box.count((_, it) => got.Add(it), 21, "a\"ü");
        Finish(Box.getCards((_, it) => got.Add(it![0].objectID)));

        Assert.Equal([42, 7L], got);
        Assert.Equal(["Chest.getCount", "Box.getCards"], server.Calls);
        Assert.Equal("[12,\"T0\",21,\"a\\\"ü\"]", server.Params("Chest.getCount"));
        Assert.Equal("[]", server.Params("Box.getCards"));
        string http = server.Received.First().Http;
        Assert.Matches("^[A-Z]{16}$", TestServer.Header(http, "X-Lumora-AES-IV"));
        Assert.Equal(("8", "0", "true", ""), (TestServer.Header(http, "X-Lumora-API-Version"), TestServer.Header(http, "X-Lumora-Asset-Version"),
            TestServer.Header(http, "X-Lumora-Asset-Ignore"), TestServer.Header(http, "Content-Type")));
    }
}
