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

    public STATUS status { get; internal set; }

    public bool isDone => status != STATUS.None;

    public bool isSucceed => status == STATUS.Succeed;

    public NetworkHandler setTimer(float waitSec, float disposeSec) => this;

    public NetworkHandler setExternalOption(int externalOptionFlag) => this;
}
