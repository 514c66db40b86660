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
    /// <param name="Words">What it says, in the language of the moment when it is read.</param>
    /// <param name="Heading">Above it, where the type does not say it.</param>
    public readonly record struct Data(TitleType Type, Func<string> Words, Func<string>? Heading = null)
    {
        public string Content => Words();

        /// <summary>Something was achieved.</summary>
        public bool IsDone => Type is >= TitleType.DayMission and <= TitleType.MusicContentMission;

        public string Title => Type switch
        {
            TitleType.NewbiEventMissionOpen => LocaleControl.GetString(70005112),
            TitleType.CombackEventMissionOpen => LocaleControl.GetString(70005113),
            TitleType.NONE => Heading!(),
            _ => LocaleControl.GetString(TextCodes.MissionDone((MISSION_CATEGORY_TYPE)Type)),
        };
    }

    private static readonly List<Data> waiting = [];

    /// <summary>Something waits.</summary>
    public static bool IsLocalNotice => waiting.Count > 0;

    /// <summary>Those that have waited longest.</summary>
    public static Data[] Next(int most) => [.. waiting.Take(most)];

    public static void Close() => waiting.Clear();

    /// <summary>Whoever has switched them off misses it for good. What two season passes ask for is told once.</summary>
    public static void AddLocalNotice(TitleType type, Func<string> words, Func<string>? heading = null)
    {
        if (Setting.LocalNotice && !waiting.Exists(it => it.Type == type && it.Content == words()))
            waiting.Add(new(type, words, heading));
    }

    /// <summary>So many were told, and no longer wait.</summary>
    public static void Take(int count) => waiting.RemoveRange(0, Math.Min(count, waiting.Count));
}
