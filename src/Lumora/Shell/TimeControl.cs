namespace Lumora;

/// <summary>
/// The game's only "now": the server's time, carried on by the monotonic clock, so that nobody moves it by setting
/// the machine's. Calendar times are the wall clock of UTC+9. Until a sync has succeeded there is no time.
/// </summary>
public static partial class TimeControl
{
    private const float SyncSeconds = 15f;

    private static long baseCpuTimeMs;
    private static TimeSpan systemTimeTerm;
    private static int refreshGeneration;

    // What the "Current" readers give, the same throughout a frame.
    private static ulong cachedFrame;
    private static long cachedLocalTimeMs, cachedTimeMs;
    private static DateTime cachedTime;

    public static bool IsOpened { get; private set; }

    public static bool IsSynced { get; private set; }

    /// <summary>The server's time at the last sync, in milliseconds since 1970.</summary>
    public static long ServerRealTimeMs { get; private set; }

    public static DateTime ServerRealTime { get; private set; }

    public static ulong Frame { get; private set; }

    public static long NativeMonotonicTimeMs => Clock.MonotonicMs;

    public static void Open(Action<NetworkHandler>? callback)
    {
        Close();
        IsOpened = true;
        Refresh(callback, isNetworkTest: true);
    }

    public static void Close()
    {
        IsOpened = IsSynced = false;
        ServerRealTimeMs = baseCpuTimeMs = cachedLocalTimeMs = cachedTimeMs = 0;
        ServerRealTime = cachedTime = default;
        systemTimeTerm = default;
        cachedFrame = 0;
    }

    /// <summary>Once a frame.</summary>
    public static void Update() => Frame++;

    /// <summary>Asks the server for its time. Of several questions only the last one counts.</summary>
    /// <param name="callback">Told how it went, unless a newer question came meanwhile.</param>
    /// <param name="isNetworkTest">The caller deals with failures itself.</param>
    public static void Refresh(Action<NetworkHandler>? callback, bool isNetworkTest)
    {
        int generation = ++refreshGeneration;
        IsSynced = false;
        Platform.getTimestamp(OnAnswer, isNetworkTest).setTimer(SyncSeconds, -1).setExternalOption(isNetworkTest ? ApiExceptControl.FLAG_IGNORE : 0);

        void OnAnswer(NetworkHandler handler, long serverTimeMs)
        {
            if (generation != refreshGeneration)
                return;
            if (handler.isSucceed)
                Sync(serverTimeMs);
            callback?.Invoke(handler);
        }
    }

    internal static void Sync(long serverTimeMs)
    {
        ServerRealTimeMs = serverTimeMs;
        ServerRealTime = serverTimeMs.MsToDateTime();
        baseCpuTimeMs = NativeMonotonicTimeMs;
        systemTimeTerm = ServerRealTime - Clock.UtcNow;
        cachedFrame = ulong.MaxValue;
        IsSynced = true;
    }

    public static long CurrentTimeMs => UpdateCurrentTimes() ? cachedTimeMs : -1;

    public static long CurrentLocalTimeMs => UpdateCurrentTimes() ? cachedLocalTimeMs : -1;

    public static DateTime CurrentTime => UpdateCurrentTimes() ? cachedTime : DateTime.MinValue;

    /// <summary>Days since the year 1.</summary>
    public static long CurrentDay => CurrentTime.Ticks / TimeSpan.TicksPerDay;

    public static int CurrentDayOfMonth => IsSynced ? CurrentTime.Day : 0;

    public static int CurrentDayOfWeek => IsSynced ? (int)CurrentTime.DayOfWeek : 0;

    public static long CurrentTimeUnixMs => IsSynced ? CurrentTime.DateTimeToUnixTimeMs() : -1;

    /// <summary>The "Real" readers look at the clock at every call.</summary>
    public static long RealLocalTimeMs => IsSynced ? NativeMonotonicTimeMs - baseCpuTimeMs : -1;

    public static long RealTimeMs => IsSynced ? ServerRealTimeMs + RealLocalTimeMs : -1;

    public static DateTime RealTime => IsSynced ? RealTimeMs.MsToDateTime() : DateTime.MinValue;

    public static long RealDay => RealTime.Ticks / TimeSpan.TicksPerDay;

    public static int RealDayOfMonth => IsSynced ? RealTime.Day : 0;

    public static int RealDayOfWeek => IsSynced ? (int)RealTime.DayOfWeek : 0;

    /// <summary>The server's time as the machine's own clock would have it; the difference shows how far that was moved.</summary>
    public static DateTime RealTimeBySystem => IsSynced ? DateTime.SpecifyKind(Clock.UtcNow + systemTimeTerm, DateTimeKind.Unspecified) : DateTime.MinValue;

    public static DateTime UnixMsToDateTime(long unixMs) => unixMs.MsToDateTime();

    /// <summary>True between two server times; an end of 0 is none.</summary>
    public static bool WithinPeriod(long start, long end, ref TimeSpan remainTime)
    {
        if (end == 0)
            return true;
        remainTime = end.MsToDateTime() - CurrentTime;
        return CurrentTime > start.MsToDateTime() && remainTime > TimeSpan.Zero;
    }

    /// <summary>True when that time lies on the present day of the game.</summary>
    public static bool IsTodayLogIn(DateTime time) =>
        IsOpened && (CurrentTime.Year == 1 || time.Year == CurrentTime.Year) && time.DayOfYear == CurrentTime.DayOfYear;

    private static bool UpdateCurrentTimes()
    {
        if (!IsSynced)
            return false;
        if (cachedFrame == Frame)
            return true;
        cachedFrame = Frame;
        cachedLocalTimeMs = RealLocalTimeMs;
        cachedTimeMs = ServerRealTimeMs + cachedLocalTimeMs;
        cachedTime = cachedTimeMs.MsToDateTime();
        return true;
    }
}
