namespace Lumora;

/// <summary>The player's missions of events, of the first days and of those after a long time away.</summary>
public static class EventMissionControl
{
    private static Dictionary<short, List<PlayerMission>> events = [];
    private static bool isChanged;
    private static DateTime refreshTime;

    public static bool IsOpened { get; private set; }

    /// <summary>Other events or another day of missions have begun since these were fetched, or the server speaks of one that is not among them.</summary>
    public static bool IsOver => isChanged || TimeControl.CurrentTime >= refreshTime;

    public static void Close()
    {
        IsOpened = isChanged = false;
        events = [];
        refreshTime = default;
    }

    /// <summary>In the order of the groups; null for an event without missions.</summary>
    public static List<PlayerMission>? GetDisplayList(short eventCode) => events.GetValueOrDefault(eventCode);

    /// <summary>When the missions of an event run for this player; null when there are none.</summary>
    public static Term? TermOf(short eventCode) => GetDisplayList(eventCode) is not [var first, ..] ? null
        : new(first.info.startedAt.MsToDateTime(), first.info.endedAt == 0 ? DateTime.MaxValue : first.info.endedAt.MsToDateTime(), 0, 0);

    /// <summary>All rewards have been claimed.</summary>
    public static bool MissionAllClear(short eventCode) =>
        GetDisplayList(eventCode)?.TrueForAll(static it => it.Status == MISSION_RESULT_TPYE.Complete) ?? true;

    /// <summary>There is something to claim.</summary>
    /// <param name="eventCode">The event.</param>
    /// <param name="group">0 for any.</param>
    public static bool IsNew(short eventCode, int group = 0) =>
        GetDisplayList(eventCode)?.Exists(it => it.Status == MISSION_RESULT_TPYE.ActiveReward && (group == 0 || it.info.groupCode == group)) ?? false;

    /// <summary>The groups that are open.</summary>
    public static HashSet<int> GetMissionGroupProgress(short eventCode) =>
        [.. GetDisplayList(eventCode)?.Where(static it => it.Status != MISSION_RESULT_TPYE.Lock).Select(static it => (int)it.info.groupCode) ?? []];

    /// <summary>The mission to think of next: one to claim, or else the first that goes on; null for none.</summary>
    public static PlayerMission? GetSpecialEvent(short eventCode) => GetDisplayList(eventCode) is not { } missions ? null
        : missions.Find(static it => it.Status == MISSION_RESULT_TPYE.ActiveReward) ?? missions.Find(static it => it.Status == MISSION_RESULT_TPYE.Progress);

    public static void GetEventMissionList(Action<int>? callback) => MissionAssist.Load(Mission.getEventMissionList, Take, callback);

    /// <summary>Takes a mission's progress, and gives its name.</summary>
    public static Func<string>? GetTitleAndRefreshMissionInfo(MissionInfo info)
    {
        ChangeMissionInfo(info);
        return EventMissionDataControl.Find(info.code) is { } row ? () => row.Name : null;
    }

    public static void ChangeMissionInfo(MissionInfo info)
    {
        if (GetDisplayList(info.eventCode)?.Find(it => it.info.progressId == info.progressId) is { } mission)
            mission.info = info;
        else
            isChanged = true;
        MissionAssist.Announce();
    }

    internal static void Take(IEnumerable<MissionInfo> list)
    {
        events = list.Select(Wrap).OfType<PlayerMission>().OrderBy(static it => it.info.groupCode).ThenBy(static it => it.assetData.Index)
            .GroupBy(static it => it.info.eventCode).ToDictionary(static it => it.Key, static it => it.ToList());
        DateTime now = TimeControl.CurrentTime;
        // The first days of a player end at an hour of their own.
        refreshTime = events.Keys.Select(static it => TermOf(it)!.EndAt).Append(EventManagementControl.NextChange(now)).Append(MissionControl.EndOfDay(now))
            .Where(it => it > now).Min();
        (IsOpened, isChanged) = (true, false);
        MissionAssist.Announce();
    }

    private static PlayerMission? Wrap(MissionInfo info)
    {
        if (EventMissionDataControl.Find(info.code) is { } row)
            return new(info, row);
        DebugX.LogWarning($"No table has the mission {info.code}");
        return null;
    }
}
