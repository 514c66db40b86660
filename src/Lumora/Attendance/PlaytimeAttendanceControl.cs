namespace Lumora;

/// <summary>Counts the time played today, and knows what it brings.</summary>
public abstract class PlaytimeAttendanceControl : Catalogue<short, PlaytimeAttendanceData, PlaytimeAttendanceControl.Data>
{
    public sealed class Data(PlaytimeAttendanceData model) : IEntry<PlaytimeAttendanceData, Data>
    {
        public static Data Of(PlaytimeAttendanceData row) => new(row);

        public short Code => model.code;

        /// <summary>The fewest minutes first.</summary>
        public Step[] Steps { get; } = [.. model.minutes.OfType<short>().Zip(model.rewards, static (minutes, reward) => new Step(minutes, reward))];
    }

    public sealed record Step(int Minutes, Goods Reward)
    {
        public int Seconds => Minutes * 60;
    }

    private const int SecondsBetweenSaves = 60, CanBeTaken = 2;

    private static double played, saved;
    private static long day;

    /// <summary>The highest step that the server has heard of.</summary>
    private static int told;
    private static PlaytimeAttendance? info;

    // What is stored on this machine: the seconds played, and the day for which they count.
    private static string Key => LocalServer.KeyOf("PlaytimeAttendance");

    private static string DayKey => LocalServer.KeyOf("PlaytimeAttendanceDay");

    public static bool IsEnablePlaytimeIcon { get; set; }

    /// <summary>What today's time brings; null while nothing counts.</summary>
    public static Data? TodayPlaytimeData { get; private set; }

    public static int Seconds => (int)played;

    /// <summary>The highest step for which the time is enough; 0 for none.</summary>
    public static int Reached
    {
        get
        {
            Step[] steps = TodayPlaytimeData?.Steps ?? [];
            int reached = 0;
            while (reached < steps.Length && steps[reached].Seconds <= played)
                reached++;
            return reached;
        }
    }

    /// <summary>It is not known yet which of today's presents were taken.</summary>
    public static bool IsOver => TodayPlaytimeData is not null && info is null;

    /// <summary>A present waits.</summary>
    public static bool IsNewMark => info is not null && Array.IndexOf(info.taken, false) is >= 0 and var first && first < Reached;

    public static bool IsTaken(int step) => info?.taken[step - 1] ?? false;

    public static void Take(int step) => info!.taken[step - 1] = true;

    /// <summary>The login begins the day: with nothing when it is another one, and at least with what the server knows as reached.</summary>
    /// <param name="takeable">The highest step that was reached, from 1 on.</param>
    /// <param name="status">2 when it was.</param>
    public static void BeginDay(int takeable, int status)
    {
        int seconds = Prefs.GetInt(DayKey, 0) == TimeControl.CurrentDay ? Prefs.GetInt(Key, 0) : 0;
        if (status == CanBeTaken && FindToday()?.Steps.ElementAtOrDefault(takeable - 1) is { } reached)
            seconds = Math.Max(seconds, reached.Seconds);
        Store(seconds);
    }

    /// <summary>The first visit to the lobby starts the clock, which runs on in every scene.</summary>
    public static void Start()
    {
        if (TodayPlaytimeData is not null || !IsEnablePlaytimeIcon || !TimeControl.IsSynced)
            return;
        (TodayPlaytimeData, day) = (FindToday(), TimeControl.CurrentDay);
        played = saved = Prefs.GetInt(DayKey, 0) == day ? Prefs.GetInt(Key, 0) : 0;
    }

    /// <summary>With each frame.</summary>
    public static void Update()
    {
        if (TodayPlaytimeData is null)
            return;
        if (day != TimeControl.CurrentDay)
        {
            (TodayPlaytimeData, day, played, saved, told, info) = (FindToday(), TimeControl.CurrentDay, 0, 0, 0, null);
            return;
        }
        played += Clock.RealDelta;
        // A song is not to be disturbed.
        if (SceneControl.SceneId == SceneControl.SCENE_TYPE.Ingame)
            return;
        if (played - saved >= SecondsBetweenSaves)
            Save();
        if (Reached > told)
            Tell();
    }

    /// <summary>Tells the server how far the player is.</summary>
    public static void Tell()
    {
        told = Reached;
        Account.savePlayTime(told, CanBeTaken).setExternalOption(ApiExceptControl.FLAG_OPTIONAL);
    }

    public static void Save()
    {
        if (TodayPlaytimeData is null)
            return;
        saved = played;
        Store((int)played);
    }

    /// <summary>Asks which presents were taken. An answer about another day is none.</summary>
    public static NetworkHandler GetPlaytimeAttendanceInfo(Action<int>? callback = null) => Attendance.getPlayTimeAttendanceInfo((call, answer) =>
    {
        if (answer is not null && answer.createdAt.MsToDateTime().Date == TimeControl.CurrentTime.Date)
            info = answer;
        callback?.Invoke(call.code);
    }, TodayPlaytimeData!.Code);

    /// <summary>For samples and tests.</summary>
    internal static void Set(Data? running, int seconds, PlaytimeAttendance? known)
    {
        (TodayPlaytimeData, day, info) = (running, running is null ? 0 : TimeControl.CurrentDay, known);
        played = saved = seconds;
    }

    /// <summary>The clock stands still until the next visit to the lobby.</summary>
    public static void Stop()
    {
        Save();
        (TodayPlaytimeData, day, played, saved, told, info) = (null, 0, 0, 0, 0, null);
    }

    /// <summary>Another player begins with nothing.</summary>
    public static void Forget()
    {
        Stop();
        Store(0);
    }

    private static Data? FindToday() => AttendanceManagementControl.FindPlaytimeTodayData() is { PlaytimeAttendanceCode: { } code } ? Find(code) : null;

    private static void Store(int seconds)
    {
        Prefs.SetInt(Key, seconds);
        Prefs.SetInt(DayKey, (int)TimeControl.CurrentDay);
    }
}
