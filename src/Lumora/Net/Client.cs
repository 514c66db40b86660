using System.Collections;

namespace Lumora;

/// <summary>The one way to the game server: calls wait in a queue and travel one at a time.</summary>
public static partial class Client
{
    private static readonly LinkedList<NetworkHandler> handlerQueue = new();
    private static readonly ClientObserver<string, object?[]> invokeListener = new();
    private static readonly ClientObserverSimple<NetworkHandler> exceptionHandler = new();

    /// <summary>How much of a frame may pass in waiting for answers while <see cref="isHurried"/>; pictures still move then.</summary>
    private const double HurriedSeconds = 0.008;

    private static FrameTask? work;

    /// <summary>No call leaves: the player is asked what to do about one that failed.</summary>
    public static bool IsPaused { get; private set; }

    /// <summary>Calls wait or travel.</summary>
    public static bool IsBusy => work is { IsDone: false };

    /// <summary>The version of the server's commands that this program speaks.</summary>
    public static int apiVersion => 8;

    /// <summary>Where calls go; empty until the server is known.</summary>
    public static string endpoint { get; set; } = "";

    /// <summary>Answers come encrypted, as calls always go.</summary>
    public static bool isDecrypted { get; set; }

    /// <summary>
    /// Many calls follow each other while somebody waits: several go through in one frame, still one at a time. Never
    /// during a song, whose frames must come in time.
    /// </summary>
    public static bool isHurried { get; set; }

    /// <summary>The version of the data tables on this machine.</summary>
    public static int assetVersion
    {
        get => Prefs.GetInt("assetVersion");
        set => Prefs.SetInt("assetVersion", value);
    }

    /// <summary>Queues a call. With an empty queue it is on its way when this returns.</summary>
    /// <param name="callback">Gets the call when it has succeeded, or when its failure is the caller's to deal with.</param>
    /// <param name="ignoreAsset">The server answers also when the data tables of this machine are old.</param>
    /// <param name="clazz">The area of the server.</param>
    /// <param name="method">The command.</param>
    /// <param name="paramz">What it takes.</param>
    public static NetworkHandler request(Action<NetworkHandler>? callback, bool ignoreAsset, string clazz, string method, object?[] paramz)
    {
        NetworkHandler handle = new(callback, ignoreAsset, clazz, method, paramz);
        handlerQueue.AddLast(handle);
        startTask();
        return handle;
    }

    /// <summary>The same, before all calls that wait.</summary>
    public static NetworkHandler requestFront(Action<NetworkHandler>? callback, bool ignoreAsset, string clazz, string method, object?[] paramz)
    {
        NetworkHandler handle = new(callback, ignoreAsset, clazz, method, paramz);
        requestRetry(handle);
        return handle;
    }

    /// <summary>Sends failed calls once more in their order, before all others.</summary>
    public static void requestRetry(params ReadOnlySpan<NetworkHandler> handles)
    {
        for (int i = handles.Length; i-- > 0;)
            handlerQueue.AddFirst(handles[i]);
        startTask();
    }

    /// <summary>Answers at once as if the server had agreed, and sends nothing.</summary>
    public static NetworkHandler requestFake(Action<NetworkHandler>? callback, bool ignoreAsset, string clazz, string method, object?[] paramz)
    {
        NetworkHandler handle = new(callback, ignoreAsset, clazz, method, paramz);
        handle.doFake(new() { code = Response.Succeeded });
        return handle;
    }

    /// <summary>Cancels every call that waits. The one that travels comes to its end.</summary>
    public static void stopAll()
    {
        while (handlerQueue.First is { } first)
        {
            handlerQueue.RemoveFirst();
            first.Value.cancel();
        }
    }

    /// <summary>No further call leaves until the pause ends.</summary>
    public static void pause(bool flag) => IsPaused = flag;

    public static void registInvokeListener(string name, Action<object?[]> listener) => invokeListener.regist(name, listener);

    public static bool unregistInvokeListener(string name, Action<object?[]> listener) => invokeListener.unregist(name, listener);

    public static void ForgetInvokeListeners() => invokeListener.unregistAll();

    public static void notifyInvoke(string name, object?[] paramz) => invokeListener.notify(name, paramz);

    public static void registExceptionHandler(Action<NetworkHandler> listener) => exceptionHandler.regist(listener);

    public static bool unregistExceptionHandler(Action<NetworkHandler> listener) => exceptionHandler.unregist(listener);

    public static void notifyException(NetworkHandler handle) => exceptionHandler.notifyAll(handle);

    private static void startTask()
    {
        if (work is null or { IsDone: true })
            work = CoroutineTaskManager.AddTask(Work());
    }

    private static IEnumerator Work()
    {
        (long frame, double end) = (0, 0);
        while (handlerQueue.First is { } first)
        {
            if (IsPaused)
            {
                yield return Until.EndOfFrame;
                continue;
            }
            handlerQueue.RemoveFirst();
            NetworkHandler call = first.Value;
            if (!LocalServer.IsReady)
                yield return Background.Run(static () => LocalServer.Url);
            if (call.isCanceled)
                continue;
            call.Send();
            while (call.IsUnderWay)
            {
                if (Clock.Frame != frame)
                    (frame, end) = (Clock.Frame, Clock.Now + HurriedSeconds);
                if (isHurried && end > Clock.Now)
                    call.Wait(TimeSpan.FromSeconds(end - Clock.Now));
                if (call.IsUnderWay)
                    yield return Until.NextFrame;
            }
            if (!call.isCanceled)
                call.Receive();
        }
    }
}
