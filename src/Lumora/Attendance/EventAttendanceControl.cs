namespace Lumora;

/// <summary>The calendars of events, of new players and of those who come back, and how far the player is in them.</summary>
public abstract class EventAttendanceControl : Catalogue<short, EventAttendanceData, EventAttendanceControl.Data>
{
    public sealed class Data(EventAttendanceData model) : IEntry<EventAttendanceData, Data>
    {
        public static Data Of(EventAttendanceData row) => new(row);

        public int AttendanceGroup => model.attendanceGroup;

        public short Days => model.days;

        public Goods[] Rewards => model.rewards;

        public bool IsBox => model.headerIcon == GiftBoxCode;

        public bool IsPopupStore => model.popupStoreType;
    }

    /// <summary>The server counts a new day a little later than the clock.</summary>
    private static readonly TimeSpan DayBegins = TimeSpan.FromSeconds(5);

    /// <summary>By the codes of the calendars.</summary>
    private static readonly Dictionary<short, NewAndComebackStatus> Known = [];

    private static DateTime lastDay;

    /// <summary>The picture of a present.</summary>
    public static short GiftBoxCode { get; set; } = 1504;

    public static DateTime Today => TimeControl.IsSynced ? (TimeControl.CurrentTime - DayBegins).Date : default;

    /// <summary>Another day has begun since the server was asked.</summary>
    public static bool IsChangeDay => lastDay != Today;

    /// <summary>One of the calendars still runs.</summary>
    public static bool IsRunning
    {
        get
        {
            foreach ((_, NewAndComebackStatus status) in Known)
                if (status.endAt.MsToDateTime() > TimeControl.CurrentTime)
                    return true;
            return false;
        }
    }

    /// <summary>A present waits in one of them.</summary>
    public static bool IsNewMark
    {
        get
        {
            // The hub asks all the time, and leaves no garbage.
            foreach ((_, NewAndComebackStatus status) in Known)
                if (IsWaiting(status))
                    return true;
            return false;
        }
    }

    /// <summary>
    /// Those that the player can look at, their own before those for everybody. While presents wait only those that have one,
    /// and none whose presents are all taken beside others.
    /// </summary>
    public static AttendanceManagementControl.Data[] Calendars
    {
        get
        {
            AttendanceManagementControl.Data[] all = [.. Known.Keys.Select(AttendanceManagementControl.Find).OfType<AttendanceManagementControl.Data>()
                .OrderBy(static it => it.Type == AttendanceType.NONE)];
            AttendanceManagementControl.Data[] waiting = Array.FindAll(all, static it => IsWaiting(Known[it.Code]));
            AttendanceManagementControl.Data[] open = Array.FindAll(all, static it => Known[it.Code].taken.Take(Find(it).Length).Contains(false));
            return waiting.Length > 0 ? waiting : open.Length > 0 ? open : all;
        }
    }

    /// <summary>The player came on a day whose present is not taken yet.</summary>
    private static bool IsWaiting(NewAndComebackStatus status) => status.endAt.MsToDateTime() > TimeControl.CurrentTime
        && Array.IndexOf(status.taken, false) is >= 0 and var first && first < status.consecutiveCount;

    /// <summary>The days of a calendar.</summary>
    public static Data[] Find(AttendanceManagementControl.Data calendar) =>
        [.. Map.Values.Where(it => it.AttendanceGroup == calendar.AttendanceGroup).OrderBy(static it => it.Days)];

    /// <summary>Null while nothing is known of a calendar.</summary>
    public static NewAndComebackStatus? StatusOf(AttendanceManagementControl.Data calendar) => Known.GetValueOrDefault(calendar.Code);

    public static void ForgetPlayer()
    {
        Known.Clear();
        lastDay = default;
    }

    /// <summary>Asks for the calendars that are for this player alone; those of everybody for one who has none.</summary>
    public static void GetNewAndComebackAttendanceInfo(Action<int> callback) => GetStatuses((AttendanceType)UserControl.UserType, callback);

    /// <summary>Tells that the player is there today, and asks for the calendars of events.</summary>
    public static void CheckEventAttendanceInfo(Action<int> callback)
    {
        DateTime day = Today;
        Attendance.checkEventAttendanceInfo(call =>
        {
            if (call.isSucceed)
                GetStatuses(AttendanceType.NONE, code =>
                {
                    if (code == GameControl.Succeeded)
                        lastDay = day;
                    callback(code);
                });
            else
                callback(call.code);
        }, GroupsOf(AttendanceType.NONE)).setExternalOption(ApiExceptControl.FLAG_OPTIONAL);
    }

    /// <summary>All of them anew.</summary>
    public static void Renew(Action<int> callback) => GetNewAndComebackAttendanceInfo(_ =>
    {
        // The old ones end with the day on which the server no longer tells of them.
        foreach (short over in Known.Where(static it => it.Value.endAt.MsToDateTime() <= TimeControl.CurrentTime).Select(static it => it.Key).ToArray())
            Known.Remove(over);
        CheckEventAttendanceInfo(callback);
    });

    /// <summary>Asks for one calendar; a failure leaves what was known.</summary>
    public static NetworkHandler GetEventAttendanceInfo(AttendanceManagementControl.Data calendar) => Attendance.getEventAttendanceInfo((_, status) =>
    {
        if (status is not null)
            Set(status);
    }, calendar.Type, calendar.AttendanceGroup);

    /// <summary>Shows the offers that belong to today in a calendar, if there are some.</summary>
    public static void OpenPopupStore(Action<bool>? callback, AttendanceManagementControl.Data calendar)
    {
        int today = StatusOf(calendar)?.consecutiveCount ?? 0;
        if (Find(calendar).ElementAtOrDefault(today - 1) is { IsPopupStore: true })
            PopupListStoreAssist.Open(callback, notice: true, isConnect: true, isEndAttendance: true, calendar.Type);
        else
            callback?.Invoke(false);
    }

    internal static void Set(NewAndComebackStatus status) => Known[status.comebackAttendanceID] = status;

    private static void GetStatuses(AttendanceType type, Action<int> callback) => Attendance.getNewAndComebackAttendanceInfo((call, list) =>
    {
        foreach (NewAndComebackStatus status in list ?? [])
            Set(status);
        callback(call.code);
    }, type, GroupsOf(type)).setExternalOption(ApiExceptControl.FLAG_OPTIONAL);

    private static short[] GroupsOf(AttendanceType type) =>
        [.. AttendanceManagementControl.GetAttendanceList(type).Select(static it => (short)it.AttendanceGroup!.Value)];
}
