namespace Lumora;

/// <summary>Short notices over the menus. None is shown yet.</summary>
public static class LocalNoticeControl
{
    /// <summary>What a notice is about: the category of a mission, or one that has opened.</summary>
    public enum TitleType
    {
        NONE = -1,
        DayMission,
        WeeklyMission,
        EventMission,
        DayStarPassMission,
        WeeklyStarPassMission,
        NewbiEventMission,
        CombackEventMission,
        MusicContentMission,
        NewbiEventMissionOpen = 105,
        CombackEventMissionOpen,
    }

    /// <summary>Begins without notices.</summary>
    public static void Open() { }

    public static void AddLocalNotice(TitleType type, string content) { }
}
