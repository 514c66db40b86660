namespace Lumora;

/// <summary>Calls back after a time, also while the game stands still, and keeps the player's fingers off the screen until then if asked to.</summary>
public sealed class Wait : View
{
    /// <summary>Told on the bus of locks while fingers are kept off.</summary>
    public const int SCREEN_LOCK = 7774;

    public delegate void OnProgressCallback(Data handle);

    /// <summary>One running wait.</summary>
    public sealed class Data(float l, bool usingLock, bool usingProgress, OnProgressCallback? c)
    {
        /// <summary>In seconds of real time.</summary>
        public double TimeStart { get; } = Clock.RealTime;

        public float TimeLength { get; } = l;

        public bool IsUsingLock { get; } = usingLock;

        /// <summary>Calls back every frame.</summary>
        public bool IsUsingProgress { get; } = usingProgress;

        public OnProgressCallback? Callback { get; } = c;

        /// <summary>0 to 1.</summary>
        public float Progress { get; internal set; }
    }

    /// <summary>Takes every touch while it is there.</summary>
    public SceneObject lockObject = null!;

    private readonly List<Data> walk = [];
    private int lockCount, framesToHide;

    public static Wait? Instance { get; private set; }

    public static bool IsActive => Instance is { WaitList.Count: > 0 };

    /// <summary>In the order in which they were started.</summary>
    public List<Data> WaitList { get; } = [];

    /// <summary>Null without the overlay; nothing is called back then.</summary>
    public static Data? Active(float timeLength, bool isUsingLock, OnProgressCallback? callback)
        => Instance?.Begin(new(timeLength, isUsingLock, usingProgress: false, callback));

    /// <summary>Calls back every frame, and a last time with a progress of 1.</summary>
    public static Data? ActiveWithProgress(float timeLength, bool isUsingLock, OnProgressCallback? callback)
        => Instance?.Begin(new(timeLength, isUsingLock, usingProgress: true, callback));

    /// <summary>Ends a wait without calling back; false when it had ended.</summary>
    public static bool Stop(Data? handle) => handle is not null && Instance is { } instance && instance.Remove(handle);

    /// <summary>Ends a wait now and calls back; false when it had ended.</summary>
    public static bool Complete(Data? handle)
    {
        if (!Stop(handle))
            return false;
        handle!.Progress = 1;
        handle.Callback?.Invoke(handle);
        return true;
    }

    public static void StopAll()
    {
        while (IsActive)
            Stop(Instance!.WaitList[^1]);
    }

    /// <summary>Ends the waits that there are; those that their callbacks start run on.</summary>
    public static void CompleteAll()
    {
        if (Instance is { } instance)
            foreach (Data handle in instance.WaitList.ToArray())
                Complete(handle);
    }

    public static void Purge() => Instance = null;

    protected override void Awake()
    {
        Instance = this;
        lockObject.SetActive(false);
        Object.SetActive(false);
    }

    protected override void OnDestroy()
    {
        if (Instance == this)
            Instance = null;
    }

    protected override void Update()
    {
        // A callback may end the waits behind it.
        walk.Clear();
        walk.AddRange(WaitList);
        foreach (Data handle in walk)
            if (WaitList.Contains(handle))
                Go(handle);
    }

    protected override void LateUpdate()
    {
        if (framesToHide > 0 && --framesToHide == 0)
            Object.SetActive(false);
    }

    private static void Go(Data handle)
    {
        handle.Progress = Elapsed.RealTime(handle.TimeStart, handle.TimeLength);
        if (handle.Progress >= 1)
            Complete(handle);
        else if (handle.IsUsingProgress)
            handle.Callback?.Invoke(handle);
    }

    private Data Begin(Data handle)
    {
        Object.SetActive(true);
        framesToHide = 0;
        WaitList.Add(handle);
        if (handle.IsUsingLock && lockCount++ == 0)
            SetLocked(true);
        return handle;
    }

    private bool Remove(Data handle)
    {
        if (!WaitList.Remove(handle))
            return false;
        if (handle.IsUsingLock && --lockCount == 0)
            SetLocked(false);
        // Not at once: one wait after another must not make the lock blink.
        if (WaitList.Count == 0)
            framesToHide = 2;
        return true;
    }

    private void SetLocked(bool locked)
    {
        lockObject.SetActive(locked);
        BroadcastTunnel<int, bool>.Notify(SCREEN_LOCK, locked);
    }
}
