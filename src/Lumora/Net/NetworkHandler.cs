namespace Lumora;

/// <summary>One call to the game server.</summary>
public partial class NetworkHandler
{
    public enum STATUS
    {
        None,
        Succeed,
        FailedAPI,
        FailedHttp,
        FailedTimeout,
        FailedTimeoutAndDispose,
        HttpDataError,
        Canceled,
    }

    /// <summary>What the server answered.</summary>
    public sealed class Response
    {
        public int code;
        public object? result;
    }

    /// <summary>Names the last call for crash reports: class, method and a running number, never its parameters.</summary>
    public static string lastInstance { get; internal set; } = "";

    public STATUS status { get; internal set; }

    public Response? response { get; internal set; }

    public int code => response?.code ?? 0;

    public bool isDone => status != STATUS.None;

    public bool isSucceed => status == STATUS.Succeed;

    public NetworkHandler setTimer(float waitSec, float disposeSec) => this;

    public NetworkHandler setExternalOption(int externalOptionFlag) => this;
}
