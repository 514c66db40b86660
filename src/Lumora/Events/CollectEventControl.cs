namespace Lumora;

/// <summary>The event in which songs bring items, and what the player has in it.</summary>
public static class CollectEventControl
{
    /// <summary>What can be done with the premium box.</summary>
    public enum PremiumBox
    {
        Free,

        /// <summary>It costs something until the next one is free.</summary>
        Waiting,

        /// <summary>There is none until tomorrow.</summary>
        Done,
    }

    private static CollectEventInfo? eventData;
    private static DateTime lastRequestTime;

    /// <summary>How many notes bring an item, by difficulty.</summary>
    public static int[] NoteCount { get; } = new int[3];

    /// <summary>The event whose state is known; null while none is.</summary>
    public static CollectEventDataControl.Data? WrapperData { get; private set; }

    public static bool IsEvent => GetOpenCollectEventData() is not null;

    /// <summary>Another event or another day has begun since the state was fetched.</summary>
    public static bool IsOver =>
        GetOpenCollectEventData() is { } running && (running.Code != WrapperData?.Code || lastRequestTime.Date != TimeControl.CurrentTime.Date);

    /// <summary>The picture of an item.</summary>
    public static WWWFile.DownloadPath? IconPath => GetOpenCollectEventData()?.EventItemImagePath;

    /// <summary>The items that the player has.</summary>
    public static int TicketCount
    {
        get => eventData?.ticketCount ?? 0;
        set => (eventData ??= new()).ticketCount = value;
    }

    /// <summary>Those of today.</summary>
    public static int PremiumBoxOpenCount => eventData?.premiumBoxOpenCount ?? 0;

    public static PremiumBox Premium => WrapperData is not { } running || PremiumBoxOpenCount >= running.PremiumBoxOpenMaxCount ? PremiumBox.Done
        : GetPremiumBoxOpenAvailable() ? PremiumBox.Free
        : PremiumBox.Waiting;

    public static void Close() => (eventData, WrapperData, lastRequestTime) = (null, null, default);

    /// <summary>The event of this moment.</summary>
    public static CollectEventDataControl.Data? GetOpenCollectEventData() =>
        EventManagementControl.GetOpenCollect() is { } running ? CollectEventDataControl.Find(running.EventCode) : null;

    /// <summary>Songs bring items: not on the last day of the event, and not in a rehearsal.</summary>
    public static bool IsItemCollectTime() => IsEvent && TimeControl.CurrentTime < GetItemEndTime() && !GameControl.RehearsalModeState;

    public static DateTime GetEndTime() => EventManagementControl.GetOpenCollect()?.DisplayPeriodTerm?.EndAt ?? SystemExtension.DateNone;

    public static DateTime GetItemEndTime() => EventManagementControl.GetOpenCollect()?.ItemEndAt ?? SystemExtension.DateNone;

    public static DateTime GetPremiumBoxNextOpenTime() =>
        eventData?.premiumBoxLastOpenTime is { } last && WrapperData is { } running
            ? last.MsToDateTime().AddHours(running.PremiumBoxOpenCooltime) : SystemExtension.DateNone;

    /// <summary>A premium box costs nothing now.</summary>
    public static bool GetPremiumBoxOpenAvailable()
    {
        if (eventData is null || WrapperData is null)
            return false;
        DateTime now = TimeControl.CurrentTime;
        return eventData.premiumBoxLastOpenTime?.MsToDateTime().Day != now.Day
            || (now >= GetPremiumBoxNextOpenTime() && PremiumBoxOpenCount < WrapperData.PremiumBoxOpenMaxCount);
    }

    /// <summary>Fetches what the player has. A failure leaves everything as it was.</summary>
    public static void GetCollectEventInfo(Action<int>? callback)
    {
        if (GetOpenCollectEventData() is not { } running)
            callback?.Invoke(GameControl.Succeeded);
        else
            Promotion.getCollectEventInfo((handle, info) =>
            {
                SetData(info);
                callback?.Invoke(handle.code);
            }, (short)running.Code).setExternalOption(ApiExceptControl.FLAG_OPTIONAL);
    }

    public static void SetData(CollectEventInfo? info)
    {
        if (info is null)
            return;
        (eventData, WrapperData, lastRequestTime) = (info, GetOpenCollectEventData(), TimeControl.CurrentTime);
        EventManagementAssist.Announce();
    }

    /// <summary>The server has opened a box. Any premium box counts for the day, and the next one is free a while after it.</summary>
    /// <param name="type">What it was opened with.</param>
    /// <param name="left">The items that are left.</param>
    public static void Take(CollectEventBoxOpenType type, int left)
    {
        TicketCount = left;
        if (type == CollectEventBoxOpenType.GeneralBox)
            return;
        eventData!.premiumBoxOpenCount = Math.Min(PremiumBoxOpenCount + 1, WrapperData?.PremiumBoxOpenMaxCount ?? 0);
        eventData.premiumBoxLastOpenTime = TimeControl.CurrentTime.DateTimeToUnixTimeMs();
    }
}
