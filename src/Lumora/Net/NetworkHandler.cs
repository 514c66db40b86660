using System.Text.Json;

namespace Lumora;

/// <summary>
/// One call to the game server. A task can wait for it: it goes on when the call's callback has run, after whatever
/// was tried again, or when the call was cancelled.
/// </summary>
public sealed partial class NetworkHandler(Action<NetworkHandler>? callback, bool ignoreAsset, string clazz, string method, object?[] paramz) : IOperation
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

    private const float timeoutDefaultSec = 20, disposeDefaultSec = 120;

    private bool isAnswered;

    /// <summary>The code of the call that failed last.</summary>
    public static int lastErrorCode { get; private set; }

    public Request request { get; } = new() { clazz = clazz, method = method, paramz = paramz };

    public STATUS status { get; private set; }

    /// <summary>What the server answered, if it did.</summary>
    public Response? response { get; private set; }

    /// <summary>The HTTP status of a call that ended <see cref="STATUS.FailedHttp"/>.</summary>
    public string httpErrorStatus { get; private set; } = "";

    /// <summary>What the caller wants of <see cref="ApiExceptControl"/>.</summary>
    public int externalOptionFlag { get; private set; }

    public float waitTimeSec { get; private set; } = timeoutDefaultSec;

    public float disposeTimeSec { get; private set; } = disposeDefaultSec;

    /// <summary>1000 for success; negative for a failure, the server's own or that of the way there.</summary>
    public int code => status switch
    {
        STATUS.Succeed or STATUS.FailedAPI => response!.code,
        STATUS.FailedHttp => -32002,
        STATUS.FailedTimeout => -32003,
        STATUS.FailedTimeoutAndDispose => -32004,
        STATUS.HttpDataError => -30002,
        _ => 0,
    };

    public bool isDone => status != STATUS.None;

    public bool isSucceed => status == STATUS.Succeed;

    public bool isFailed => status >= STATUS.FailedAPI;

    public bool isCanceled => status == STATUS.Canceled;

    bool IOperation.IsDone => isAnswered || isCanceled;

    /// <param name="waitSec">How long to wait for the answer; 20 seconds when it is negative.</param>
    /// <param name="disposeSec">A failure after this time says that the call was given up; never less than the wait.</param>
    public NetworkHandler setTimer(float waitSec, float disposeSec)
    {
        waitTimeSec = waitSec < 0 ? timeoutDefaultSec : waitSec;
        disposeTimeSec = Math.Max(disposeSec, waitTimeSec);
        return this;
    }

    public NetworkHandler setExternalOption(int flags)
    {
        externalOptionFlag = flags;
        return this;
    }

    /// <summary>Nobody hears of the call any more, and one that still waits never leaves.</summary>
    public void cancel()
    {
        status = STATUS.Canceled;
        www?.Dispose();
        www = null;
    }

    /// <summary>The answer's result as a record; the type's default without one.</summary>
    public T? Result<T>()
    {
        try
        {
            return response?.result is JsonElement result ? Json.Read<T>(result) : default;
        }
        catch (JsonException fault)
        {
            // It must not pass for an empty answer of a call that succeeded.
            DebugX.LogError($"The result of {this} is no {typeof(T).Name}: {fault.Message}");
            status = STATUS.HttpDataError;
            return default;
        }
    }

    /// <summary>Answers the call without the server.</summary>
    public void doFake(Response answer)
    {
        setResponse(answer);
        Dispatch();
    }

    /// <summary>The player's token as it was when the call was made.</summary>
    internal string accessToken { get; private set; } = Client.accessToken;

    internal bool HasToken => accessToken.Length > 0 && paramz.Contains(accessToken);

    /// <summary>The token it was made with had run out.</summary>
    internal bool HasNewToken { get; private set; }

    internal void UseNewToken()
    {
        HasNewToken = true;
        paramz[Array.IndexOf(paramz, accessToken)] = accessToken = Client.accessToken;
    }

    /// <summary>For logs, which must never hold tokens and passwords.</summary>
    public override string ToString() => $"{clazz}.{method}";

    /// <summary>Gives the call back to its caller, whatever became of it.</summary>
    public void Answer()
    {
        Guard(() => callback?.Invoke(this));
        isAnswered = true;
    }

    // A fault in one feature must stop neither the queue nor the others.
    private void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception fault)
        {
            Log.Error($"The answer of {this}", fault);
        }
    }
}
