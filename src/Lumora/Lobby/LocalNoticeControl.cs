namespace Lumora;

/// <summary>What has been achieved and waits to be told over the menus.</summary>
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

    /// <param name="Type">What it is about.</param>
    /// <param name="Content">What it says.</param>
    /// <param name="Heading">Above it, where the type does not say it.</param>
    public readonly record struct Data(TitleType Type, string Content, string Heading = "")
    {
        /// <summary>Something was achieved.</summary>
        public bool IsDone => Type is >= TitleType.DayMission and <= TitleType.MusicContentMission;

        public string Title => Type switch
        {
            TitleType.NewbiEventMissionOpen => LocaleControl.GetString(70005112),
            TitleType.CombackEventMissionOpen => LocaleControl.GetString(70005113),
            TitleType.NONE => Heading,
            _ => LocaleControl.GetString(TextCodes.MissionDone((MISSION_CATEGORY_TYPE)Type)),
        };
    }

    private static readonly Queue<Data> waiting = [];

    /// <summary>The one that has waited longest; null for none.</summary>
    public static Data? Next => waiting.TryPeek(out Data next) ? next : null;

    public static void Close() => waiting.Clear();

    /// <summary>Whoever has switched them off misses it for good. What two season passes ask for is told once.</summary>
    public static void AddLocalNotice(TitleType type, string content, string heading = "")
    {
        Data notice = new(type, content, heading);
        if (Setting.LocalNotice && !waiting.Contains(notice))
            waiting.Enqueue(notice);
    }

    /// <summary>It was told, and no longer waits.</summary>
    public static void Take() => waiting.TryDequeue(out _);
}
