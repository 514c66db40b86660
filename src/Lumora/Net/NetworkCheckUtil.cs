using System.Collections;
using static Ext.NetworkStatusCheck;

namespace Lumora;

/// <summary>
/// Asked before a web page opens. The answer is what the machine says; besides, each question tries the game server, whose
/// silence shows in <see cref="state"/> until the next one.
/// </summary>
public static class NetworkCheckUtil
{
    private const int TestSeconds = 3;

    public static NETWORK_STATUS_TYPE state { get; private set; }

    public static bool CheckStatus() => GetNetworkType() != NETWORK_STATUS_TYPE.NOT_CONNECT;

    public static NETWORK_STATUS_TYPE GetNetworkType()
    {
        state = NetworkStatusCheck.GetNetworkType();
        if (state != NETWORK_STATUS_TYPE.NOT_CONNECT && NetworkControl.Manifest.ServerUrl is { Length: > 0 } server)
            CoroutineTaskManager.AddTask(NetworkTest(server));
        return state;
    }

    private static IEnumerator NetworkTest(string server)
    {
        using HttpRequest request = new(server) { TimeoutSeconds = TestSeconds };
        yield return request.Send();
        if (!request.IsSucceeded)
            state = NETWORK_STATUS_TYPE.NOT_CONNECT;
    }
}
