namespace Lumora;

/// <summary>The player's missions of the day and of the week.</summary>
public static class MissionControl
{
    /// <summary>The lists of missions, as the popup has tabs for them.</summary>
    public enum EVENT_TYPE
    {
        Daily,
        Weekly,
    }

    /// <summary>The day of missions begins at two in the morning.</summary>
    private const int DayStart = 2;

    private static List<PlayerMission> missions = [];
    private static DateTime endOfDay;

    public static bool IsOpened { get; private set; }

    public static bool IsNew => missions.Exists(static it => it.Status == MISSION_RESULT_TPYE.ActiveReward);

    /// <summary>Another day has begun since the missions were fetched.</summary>
    public static bool IsOver => TimeControl.CurrentTime >= GetEndTime(EVENT_TYPE.Daily);

    public static void Close()
    {
        IsOpened = false;
        missions = [];
        endOfDay = default;
    }

    /// <summary>Those that are paid out stand last.</summary>
    public static List<PlayerMission> GetDisplayList(EVENT_TYPE type) =>
    [
        .. missions.Where(it => (int)it.info.category == (int)type).OrderBy(static it => it.Status == MISSION_RESULT_TPYE.Complete)
        .ThenBy(static it => it.assetData.Index),
    ];

    /// <summary>When others take the place of these; long ago while there are none.</summary>
    public static DateTime GetEndTime(EVENT_TYPE type) => type == EVENT_TYPE.Daily || !IsOpened ? endOfDay
        : endOfDay.AddDays((7 + (int)DayOfWeek.Monday - (int)endOfDay.DayOfWeek) % 7);

    /// <summary>When the day of missions ends that a moment belongs to.</summary>
    public static DateTime EndOfDay(DateTime moment) => moment.Date.AddDays(moment.Hour < DayStart ? 0 : 1).AddHours(DayStart);

    /// <summary>A tab has something to claim, besides what is given for the others in it.</summary>
    public static bool IsCompleted(EVENT_TYPE type, MISSION_RESULT_TPYE status) => missions.Exists(it =>
        (int)it.info.category == (int)type && it.Status == status && it.Type is not (MissionType.DAILY_MISSION_CLEAR or MissionType.WEEKLY_MISSION_CLEAR));

    public static void GetMissionList(Action<int>? callback) => MissionAssist.Load(Mission.getMissionList, Take, callback);

    /// <summary>Takes a mission's progress, and gives its name.</summary>
    public static Func<string>? GetTitleAndRefreshMissionInfo(MissionInfo info)
    {
        ChangeMissionInfo(info);
        return MissionDataControl.Find(info.code) is { } row ? () => row.Name : null;
    }

    public static void ChangeMissionInfo(MissionInfo info)
    {
        if (missions.Find(it => it.info.progressId == info.progressId) is not { } mission)
            return;
        mission.info = info;
        MissionAssist.Announce();
        Praise(mission);
    }

    /// <summary>An artist speaks when the goal of the week is reached, and again while its reward waits.</summary>
    public static void Praise() => missions.ForEach(Praise);

    private static void Praise(PlayerMission mission)
    {
        if (mission is { Status: MISSION_RESULT_TPYE.ActiveReward, Type: MissionType.WEEKLY_MISSION_CLEAR }
            && VoiceControl.IsVoiceUse(VoiceControl.VoiceType.WeeklyMissionClear))
            VoiceControl.PlayVoice(VoiceControl.VoiceType.WeeklyMissionClear);
    }

    internal static void Take(IEnumerable<MissionInfo> list)
    {
        endOfDay = EndOfDay(TimeControl.CurrentTime);
        missions = [.. list.Select(Wrap).OfType<PlayerMission>()];
        IsOpened = true;
        MissionAssist.Announce();
    }

    private static PlayerMission? Wrap(MissionInfo info)
    {
        if (MissionDataControl.Find(info.code) is { } row)
            return new(info, row);
        DebugX.LogWarning($"No table has the mission {info.code}");
        return null;
    }
}
